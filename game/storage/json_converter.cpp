#include "game/storage/json_converter.h"

#include "engine/base/type_names.h"
#include "game/quests/quest_chain.h"

static std::vector<void (*)(JsonReader& reader)>& AddedReaders() {
    static std::vector<void (*)(JsonReader& reader)> added;
    return added;
}

StoredReader::StoredReader(void (*add)(JsonReader& reader)) { AddedReaders().push_back(add); }

/// Made when it is first needed: by then all classes have made themselves known.
static const JsonReader& Reader() {
    static const JsonReader reader = [] {
        JsonReader made;
        StoredReader::ReadObjectsOnly<MetaQuestDataModel>(made);
        StoredReader::ReadObjectsOnly<CharactersBehaviourTaskModel>(made);
        for (auto* add : AddedReaders()) add(made);
        return made;
    }();
    return reader;
}

bool KitchenJsonConverter::Deserialize(std::string_view json, const ValueType& type, void* object) const {
    JsonDocument document(json, TypeName(*type.Type));
    return document.Root() && Reader().ReadValue(document.Root(), type, object);
}

std::string KitchenJsonConverter::SerializeObject(const ValueType& type, const void* object) const {
    return WriteJson(type, object);
}
