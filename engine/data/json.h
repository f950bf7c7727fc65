// Records as JSON texts, and back. Everything that Describe lists is written and read; nobody writes a parser.
//
//     row.Json = ToJson(progress);
//     std::unique_ptr<LevelResult> result = FromJson<LevelResult>(row.Json, "level result");
//
// A stored text has no blanks, and its members stand in declared order. Enumerations are numbers, but names where they
// are keys. Reading ignores unknown members and keeps the constructor's value for missing ones. Whatever does not fit
// fails the whole read with a JsonError that names the place; there is never half a record. An empty text gives null.
//
// Files that people write are read more kindly and more strictly, by a reader of the Authored dialect: enumerations by
// their names, vectors as [x, y], colours as "#RRGGBB" or "#RRGGBBAA" or [r, g, b, a]; but a misspelt member is an
// error.
//
// A document that is no record but a list or a map needs engine/base/describe.h in the source file that reads it.
#pragma once
#include "engine/base/records.h"
#include "engine/data/json_document.h"

#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

template <class T>
const ValueType& TypeOf();

template <class T>
concept DescribedRecord = requires(T& record, int& field) { record.Describe(field); };

/// The description of what a whole document holds.
template <class T>
const ValueType& DocumentType() {
    if constexpr (DescribedRecord<T>) {
        static const ValueType type = [] {
            ValueType record{ValueKind::Record, &typeid(T), sizeof(T)};
            record.Fields = &FieldsOf<T>;
            return record;
        }();
        return type;
    } else {
        return TypeOf<T>();
    }
}

std::string WriteJson(const ValueType& type, const void* value);

template <class T>
std::string ToJson(const T& value) {
    return WriteJson(DocumentType<T>(), &value);
}

enum class JsonDialect { Stored, Authored };

class JsonReader {
public:
    explicit JsonReader(JsonDialect dialect = JsonDialect::Stored) : _dialect(dialect) {}

    /// Lets `read` fill values of exactly this type, not of derived ones. Special readers are asked in the order in
    /// which they were added. One that returns false has found no value: what can be none then is none.
    template <class T>
    void Add(std::function<bool(const JsonReader& reader, const JsonValue& json, T& value)> read) {
        _special.push_back({&typeid(T), [read = std::move(read)](auto& reader, auto& json, void* value) {
                                return read(reader, json, *static_cast<T*>(value));
                            }});
    }
    /// Lets `read` set fields that refer to scene objects. `value` is good only during the call.
    void OnReference(std::function<void(const JsonValue& json, const ValueType& type, void* value)> read) {
        _readReference = std::move(read);
    }

    /// Null for an empty text and for "null". `document` tells in error messages what is being read.
    template <class T>
    std::unique_ptr<T> Read(std::string_view text, std::string_view document, const JsonLimits& limits = {}) const {
        JsonDocument parsed(text, document, limits);
        auto value = std::make_unique<T>();
        if (!parsed.Root() || !ReadValue(parsed.Root(), DocumentType<T>(), value.get())) value.reset();
        return value;
    }
    /// Reads a part of a document into a value that exists. False when it is none.
    template <class T>
    bool ReadInto(const JsonValue& json, T& value) const {
        return ReadValue(json, DocumentType<T>(), &value);
    }
    /// One field of a record; a template sets them so. After an error the field may be half filled.
    void ReadField(const JsonValue& json, const Field& field, void* record) const;
    bool ReadValue(const JsonValue& json, const ValueType& type, void* value, unsigned marks = Plain) const;
    /// The members of a record, without asking its special reader: for that reader itself.
    void ReadMembers(const JsonValue& json, const RecordFields& fields, void* record) const;

private:
    struct SpecialReader {
        const std::type_info* Type;
        std::function<bool(const JsonReader&, const JsonValue&, void*)> Read;
    };

    bool IsAuthored() const { return _dialect == JsonDialect::Authored; }
    const SpecialReader* FindSpecial(const std::type_info& type) const;
    bool ReadRecord(const JsonValue& json, const RecordFields& fields, void* record) const;
    void RefuseRepeated(const JsonValue& member, const JsonValue& object) const;
    void ReadEnumeration(const JsonValue& json, const ValueType& type, void* value) const;
    void ReadParts(const JsonValue& json, std::string_view names, float* parts) const;
    void ReadColor(const JsonValue& json, void* value) const;
    void ReadList(const JsonValue& json, const ValueType& type, void* value) const;
    int64_t ReadKind(const JsonValue& json, const ValueType& type) const;
    void ReadMap(const JsonValue& json, const ValueType& type, void* value, bool hasNumberKeys) const;

    JsonDialect _dialect;
    std::vector<SpecialReader> _special;
    std::function<void(const JsonValue&, const ValueType&, void*)> _readReference;
};

template <class T>
std::unique_ptr<T> FromJson(std::string_view text, std::string_view document) {
    return JsonReader().Read<T>(text, document);
}
