// Makes the field lists of records (see records.h). Include it in the source file that says DESCRIBED, not in headers.
#pragma once
#include "engine/base/geometry.h"
#include "engine/base/ordered_map.h"
#include "engine/base/records.h"

#include <map>
#include <memory>
#include <optional>
#include <type_traits>
#include <unordered_map>
#include <utility>

class DateTime;

/// A type that is read and written as if it were another one that stands at its beginning: Tracked<int> as int.
template <class T>
struct StoredAs {
    using Type = T;
};
/// For types with a form of their own: specialise it with `static ValueType Make()`.
template <class T>
struct CustomValue {};

template <class T>
const ValueType& TypeOf();

/// Registers the fields under the record's class.
class RecordRegistration {
public:
    RecordRegistration(const std::type_info& type, const RecordFields& (*fields)());
};

#define DESCRIBED_NAME2(line) recordRegistration##line
#define DESCRIBED_NAME(line) DESCRIBED_NAME2(line)
#define DESCRIBED(Record)                                                                                              \
    template const RecordFields& FieldsOf<Record>();                                                                   \
    static const RecordRegistration DESCRIBED_NAME(__COUNTER__)(typeid(Record), &FieldsOf<Record>);

/// Collects the fields while a record describes itself.
class FieldCollector {
public:
    FieldCollector(RecordFields& fields, const void* record)
        : _fields(fields), _record(static_cast<const std::byte*>(record)) {}

    template <class T>
    void operator()(const char* name, T& member, unsigned marks = Plain) {
        Add(name, &member, TypeOf<typename StoredAs<T>::Type>(), marks);
    }
    /// A list of objects whose class is chosen by a number that each element carries under `kindMember`:
    /// `make` gives a new object for the number, or none.
    template <class Base>
    void operator()(const char* name, std::vector<std::shared_ptr<Base>>& member, const char* kindMember,
                    std::shared_ptr<Base> (*make)(int64_t number), unsigned marks = Plain) {
        static std::shared_ptr<Base> (*makeOne)(int64_t) = nullptr;
        makeOne = make;
        static const ValueType element = [&] {
            ValueType type = TypeOf<std::shared_ptr<Base>>();
            type.KindMember = kindMember;
            type.MakeOfKind = [](void* value, int64_t number) {
                auto& object = *static_cast<std::shared_ptr<Base>*>(value);
                object = makeOne(number);
                return object != nullptr;
            };
            return type;
        }();
        static const ValueType list = [] {
            ValueType type = TypeOf<std::vector<std::shared_ptr<Base>>>();
            type.Element = []() -> const ValueType& { return element; };
            return type;
        }();
        Add(name, &member, list, marks);
    }

private:
    void Add(const char* name, const void* member, const ValueType& type, unsigned marks) {
        _fields.Add({name, static_cast<size_t>(static_cast<const std::byte*>(member) - _record), &type, marks});
    }
    RecordFields& _fields;
    const std::byte* _record;
};

template <class Record>
const RecordFields& FieldsOf() {
    static const RecordFields fields = [] {
        RecordFields list(typeid(Record));
        Record record{};
        FieldCollector collector(list, &record);
        record.Describe(collector);
        return list;
    }();
    return fields;
}

// ---- The description of each C++ type

template <class T>
concept HasCustomValue = requires { CustomValue<T>::Make(); };
template <class T>
concept DescribesItself = std::is_class_v<T> && requires(T& record, FieldCollector& field) { record.Describe(field); };

template <class T, template <class...> class Template>
constexpr bool IsA = false;
template <template <class...> class Template, class... Arguments>
constexpr bool IsA<Template<Arguments...>, Template> = true;

template <class T>
ValueType DescribeList() {
    ValueType type{ValueKind::List, &typeid(T), sizeof(T)};
    type.Element = &TypeOf<typename T::value_type>;
    type.Count = [](const void* value) { return static_cast<const T*>(value)->size(); };
    type.At = [](void* value, size_t index) -> void* { return &(*static_cast<T*>(value))[index]; };
    type.Add = [](void* value, const void*) -> void* { return &static_cast<T*>(value)->emplace_back(); };
    type.RemoveLast = [](void* value) { static_cast<T*>(value)->pop_back(); };
    type.Clear = [](void* value) { static_cast<T*>(value)->clear(); };
    return type;
}

template <class T>
ValueType DescribeMap() {
    ValueType type{ValueKind::Map, &typeid(T), sizeof(T)};
    type.Element = &TypeOf<typename T::mapped_type>;
    type.Key = &TypeOf<typename T::key_type>;
    type.Count = [](const void* value) {
        auto& map = *static_cast<const T*>(value);
        return static_cast<size_t>(std::distance(map.begin(), map.end()));
    };
    type.At = [](void* value, size_t index) -> void* {
        return &std::next(static_cast<T*>(value)->begin(), static_cast<std::ptrdiff_t>(index))->second;
    };
    type.KeyAt = [](const void* value, size_t index) -> const void* {
        return &std::next(static_cast<const T*>(value)->begin(), static_cast<std::ptrdiff_t>(index))->first;
    };
    type.Add = [](void* value, const void* key) -> void* {
        return &(*static_cast<T*>(value))[*static_cast<const typename T::key_type*>(key)];
    };
    type.Clear = [](void* value) { *static_cast<T*>(value) = T(); };
    return type;
}

template <class T>
ValueType DescribeOptional() {
    using Inside = typename T::value_type;
    ValueType type{ValueKind::Optional, &typeid(T), sizeof(T)};
    type.Element = &TypeOf<Inside>;
    type.Inside = [](void* value) -> void* {
        auto& optional = *static_cast<T*>(value);
        return optional ? &*optional : nullptr;
    };
    type.Make = [](void* value) -> void* { return &static_cast<T*>(value)->emplace(); };
    type.Clear = [](void* value) { static_cast<T*>(value)->reset(); };
    return type;
}

// A pointer to a record of its own, maybe of a derived class.
template <class T>
ValueType DescribeObject() {
    using Inside = typename T::element_type;
    ValueType type{ValueKind::Object, &typeid(T), sizeof(T)};
    if constexpr (!std::is_abstract_v<Inside>) {
        type.Element = &TypeOf<Inside>;
        type.Make = [](void* value) -> void* {
            static_cast<T*>(value)->reset(new Inside());
            return static_cast<T*>(value)->get();
        };
    }
    type.Inside = [](void* value) -> void* {
        Inside* object = static_cast<T*>(value)->get();
        if constexpr (std::is_polymorphic_v<Inside>)
            return object ? dynamic_cast<void*>(object) : nullptr;
        else
            return object;
    };
    type.ClassInside = [](const void* value) {
        const Inside& object = **static_cast<const T*>(value);
        return &typeid(object);
    };
    type.Clear = [](void* value) { static_cast<T*>(value)->reset(); };
    return type;
}

template <class T>
ValueType DescribeType() {
    auto plain = [](ValueKind kind) { return ValueType{kind, &typeid(T), sizeof(T), std::is_signed_v<T>}; };
    if constexpr (HasCustomValue<T>)
        return CustomValue<T>::Make();
    else if constexpr (std::is_same_v<T, bool>)
        return plain(ValueKind::Bool);
    else if constexpr (std::is_integral_v<T>)
        return plain(ValueKind::Whole);
    else if constexpr (std::is_floating_point_v<T>)
        return plain(ValueKind::Fraction);
    else if constexpr (std::is_same_v<T, std::string>)
        return plain(ValueKind::Text);
    else if constexpr (std::is_same_v<T, DateTime>)
        return plain(ValueKind::Date);
    else if constexpr (std::is_same_v<T, Vector2>)
        return plain(ValueKind::Vector2);
    else if constexpr (std::is_same_v<T, Vector3>)
        return plain(ValueKind::Vector3);
    else if constexpr (std::is_same_v<T, Color>)
        return plain(ValueKind::Color);
    else if constexpr (NamedEnum<T>) {
        ValueType type{ValueKind::Enumeration, &typeid(T), sizeof(T), std::is_signed_v<std::underlying_type_t<T>>};
        type.Names = []() -> const EnumNames& { return NamesOfEnum(T{}); };
        return type;
    } else if constexpr (IsA<T, std::vector>)
        return DescribeList<T>();
    else if constexpr (IsA<T, OrderedMap> || IsA<T, std::map> || IsA<T, std::unordered_map>)
        return DescribeMap<T>();
    else if constexpr (IsA<T, std::optional>)
        return DescribeOptional<T>();
    else if constexpr (IsA<T, std::shared_ptr> || IsA<T, std::unique_ptr>)
        return DescribeObject<T>();
    else {
        static_assert(DescribesItself<T>, "a field's type must be plain, a container, or a record with Describe");
        ValueType type{ValueKind::Record, &typeid(T), sizeof(T)};
        type.Fields = &FieldsOf<T>;
        return type;
    }
}

template <class T>
const ValueType& TypeOf() {
    static const ValueType type = [] {
        ValueType described = DescribeType<T>();
        if constexpr (std::is_copy_assignable_v<T>)
            described.Assign = [](void* value, const void* other) {
                *static_cast<T*>(value) = *static_cast<const T*>(other);
            };
        return described;
    }();
    return type;
}
