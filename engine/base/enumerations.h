// Enumerations keep their numbers, and their names are data: JSON keys, log lines, analytics.
//
//     ENUM(KitchenNameType, None = 0, Pancakes = 1, Burgers = 2)
//     NameOf(kitchen)                               // "Pancakes"; a number without a name prints as a number
//     FromName<KitchenNameType>("Burgers")          // optional: none for an unknown name
//     ValuesOf<KitchenNameType>()                   // all values, ascending
//
// Values are plain numbers. Enumerations stand outside classes, since names are found by type.
#pragma once
#include <algorithm>
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>
#include <type_traits>
#include <vector>

struct EnumName {
    int64_t Value;
    std::string_view Name;
};

/// The names of one enumeration, read once from the text of its declaration.
class EnumNames {
public:
    /// Reads "None = 0, Pancakes = 1".
    explicit EnumNames(std::string_view declaration);

    /// In the order of their values, each value once (its first name).
    const std::vector<EnumName>& All() const { return _byValue; }
    /// The name, or the number as text when it has none.
    std::string NameOf(int64_t value) const;
    /// Empty when the number has no name.
    std::string_view Find(int64_t value) const;
    std::optional<int64_t> Find(std::string_view name) const;

private:
    std::vector<EnumName> _byValue;
    std::vector<EnumName> _byName;
};

#define ENUM_OF(Type, Number, ...)                                                                                     \
    enum class Type : Number { __VA_ARGS__ };                                                                          \
    inline const EnumNames& NamesOfEnum(Type) {                                                                        \
        static const EnumNames names(#__VA_ARGS__);                                                                    \
        return names;                                                                                                  \
    }
#define ENUM(Type, ...) ENUM_OF(Type, int, __VA_ARGS__)

template <class E>
concept NamedEnum = std::is_enum_v<E> && requires(E value) { NamesOfEnum(value); };

template <NamedEnum E>
std::string NameOf(E value) {
    return NamesOfEnum(value).NameOf(static_cast<int64_t>(value));
}
template <NamedEnum E>
std::optional<E> FromName(std::string_view name) {
    auto value = NamesOfEnum(E{}).Find(name);
    return value ? std::optional<E>(static_cast<E>(*value)) : std::nullopt;
}
/// Whether the number has a name. Numbers without one are legal and are kept.
template <NamedEnum E>
bool IsNamed(E value) {
    return !NamesOfEnum(value).Find(static_cast<int64_t>(value)).empty();
}
template <NamedEnum E>
std::vector<E> ValuesOf() {
    std::vector<E> values;
    for (const EnumName& one : NamesOfEnum(E{}).All()) values.push_back(static_cast<E>(one.Value));
    return values;
}
/// For lists that developers choose from: sorted as unsigned numbers, so 0, 10, -1.
template <NamedEnum E>
std::vector<E> ValuesForDevelopers() {
    std::vector<E> values = ValuesOf<E>();
    std::stable_sort(values.begin(), values.end(), [](E a, E b) {
        return static_cast<uint64_t>(static_cast<int64_t>(a)) < static_cast<uint64_t>(static_cast<int64_t>(b));
    });
    return values;
}

// Sets of flags: LoseCondition::SpoiledDish | LoseCondition::DisappointedVisitor
template <NamedEnum E>
constexpr E operator|(E a, E b) {
    using Number = std::underlying_type_t<E>;
    return static_cast<E>(static_cast<Number>(static_cast<Number>(a) | static_cast<Number>(b)));
}
template <NamedEnum E>
constexpr E operator&(E a, E b) {
    using Number = std::underlying_type_t<E>;
    return static_cast<E>(static_cast<Number>(static_cast<Number>(a) & static_cast<Number>(b)));
}
template <NamedEnum E>
constexpr E Without(E set, E flags) {
    using Number = std::underlying_type_t<E>;
    return static_cast<E>(static_cast<Number>(static_cast<Number>(set) & ~static_cast<Number>(flags)));
}
/// Whether all of `flags` are in the set.
template <NamedEnum E>
constexpr bool Has(E set, E flags) {
    return (set & flags) == flags;
}
/// The flags of a set, one by one.
template <NamedEnum E>
std::vector<E> ValuesIn(E set) {
    std::vector<E> values = ValuesOf<E>();
    std::erase_if(values, [set](E flags) { return !Has(set, flags); });
    return values;
}
