// Reads and writes all JSON texts that are stored: the player's documents, configuration, levels, kitchens and quests.
//
//     std::unique_ptr<MetaQuestDataModel> quest = _jsonConverter.Deserialize<MetaQuestDataModel>(row->QuestModelJson);
//     row.Json = _jsonConverter.SerializeObject(progress);
//
// The form of the texts is that of engine/data/json.h. Some records have readers of their own, because a part of what
// they need cannot be told by a list of fields. Such a reader makes itself known beside the record's class:
//
//     static const StoredReader reader([](JsonReader& json) { json.Add<OfferConfig>(...); });
#pragma once
#include "engine/data/json.h"

class IJsonConverter {
public:
    virtual ~IJsonConverter() = default;

    /// Null for "null" and for an empty text. What cannot be read is a JsonError; there is never half an object.
    template <class T>
    std::unique_ptr<T> Deserialize(std::string_view json) const {
        auto object = std::make_unique<T>();
        if (!Deserialize(json, DocumentType<T>(), object.get())) object.reset();
        return object;
    }
    template <class T>
    std::string SerializeObject(const T& object) const {
        return SerializeObject(DocumentType<T>(), &object);
    }

    // The same for those who know the type only as a description.

    virtual bool Deserialize(std::string_view json, const ValueType& type, void* object) const = 0;
    virtual std::string SerializeObject(const ValueType& type, const void* object) const = 0;
};

class StoredReader {
public:
    explicit StoredReader(void (*add)(JsonReader& reader));
    /// Anything but an object reads as none, not as an error.
    template <class T>
    static void ReadObjectsOnly(JsonReader& jsonReader) {
        jsonReader.Add<T>([](const JsonReader& reader, const JsonValue& json, T& record) {
            if (!json.Is(JsonKind::Object)) return false;
            reader.ReadMembers(json, FieldsOf<T>(), &record);
            return true;
        });
    }
};

class KitchenJsonConverter final : public IJsonConverter {
public:
    using IJsonConverter::Deserialize;
    using IJsonConverter::SerializeObject;
    bool Deserialize(std::string_view json, const ValueType& type, void* object) const override;
    std::string SerializeObject(const ValueType& type, const void* object) const override;
};
