/*
 * Finds a record's fields by its class, and moves whole numbers between int64_t and integers of
 * other sizes. Each RecordRegistration stores only a function, which FindFields calls when the
 * class is asked for. ReadNumber and WriteNumber choose the C++ type from Size and IsSigned and
 * leave the copying to Load and Store.
 */
#include "engine/base/records.h"

#include "engine/base/describe.h"
#include "engine/base/type_names.h"

#include <cstring>
#include <typeindex>
#include <unordered_map>

namespace {

using FieldsByType = std::unordered_map<std::type_index, const RecordFields& (*)()>;
FieldsByType& AllRecords() {
    // Made on first use, so a registration that runs during static initialisation finds the map
    // ready, whatever the order of the source files.
    static FieldsByType records;
    return records;
}

template <class Number>
bool Store(void* value, int64_t number) {
    auto narrow = static_cast<Number>(number);
    if constexpr (sizeof(Number) < sizeof(int64_t))
        if (static_cast<int64_t>(narrow) != number) return false;
    std::memcpy(value, &narrow, sizeof narrow);
    return true;
}

template <class Number>
int64_t Load(const void* value) {
    Number number;
    std::memcpy(&number, value, sizeof number);
    return static_cast<int64_t>(number);
}

} // namespace

const Field* RecordFields::Find(std::string_view name) const {
    for (const Field& field : _fields)
        if (name == field.Name) return &field;
    return nullptr;
}

const std::string& RecordFields::Name() const {
    // Worked out at the first request and then kept, hence the mutable member.
    if (_name.empty()) _name = TypeName(*Type);
    return _name;
}

void RecordFields::Add(Field field) {
    if (Find(field.Name)) throw std::logic_error(Name() + " describes its field " + field.Name + " twice");
    // May move the list, so pointers from an earlier Find end here.
    _fields.push_back(field);
}

RecordRegistration::RecordRegistration(const std::type_info& type, const RecordFields& (*fields)()) {
    AllRecords()[type] = fields;
}

const RecordFields* FindFields(const std::type_info& type) {
    auto found = AllRecords().find(type);
    return found == AllRecords().end() ? nullptr : &found->second();
}

int64_t ReadNumber(const ValueType& type, const void* value) {
    switch (type.Size) {
    case 1: return type.IsSigned ? Load<int8_t>(value) : Load<uint8_t>(value);
    case 2: return type.IsSigned ? Load<int16_t>(value) : Load<uint16_t>(value);
    case 4: return type.IsSigned ? Load<int32_t>(value) : Load<uint32_t>(value);
    default: return Load<int64_t>(value);
    }
}

bool WriteNumber(const ValueType& type, void* value, int64_t number) {
    switch (type.Size) {
    case 1: return type.IsSigned ? Store<int8_t>(value, number) : Store<uint8_t>(value, number);
    case 2: return type.IsSigned ? Store<int16_t>(value, number) : Store<uint16_t>(value, number);
    case 4: return type.IsSigned ? Store<int32_t>(value, number) : Store<uint32_t>(value, number);
    default: return Store<int64_t>(value, number);
    }
}
