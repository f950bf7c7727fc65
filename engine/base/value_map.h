// Maps of what analytics is told: texts, numbers, booleans, lists and further maps, in the order in which they were
// added.
//
//     ValueMap win{{"stars", 3}, {"time", 41.5f}, {"boosters", ValueList{"Freezing", "NiceMusic"}}};
//     analytics.SendEvent(AnalyticsEventType::Win, ValueMap{{levelName, ValueMap{{"win", win}}}});
//     if (const int* stars = win.At("stars").As<int>()) ...
#pragma once
#include "engine/base/ordered_map.h"

#include <concepts>
#include <memory>
#include <string>
#include <string_view>
#include <type_traits>
#include <utility>
#include <variant>
#include <vector>

class MapValue;
using ValueList = std::vector<MapValue>;
using ValueMap = OrderedMap<std::string, MapValue>;

class MapValue {
public:
    /// No value.
    MapValue() = default;
    MapValue(std::string text) : _value(std::move(text)) {}
    MapValue(std::string_view text) : _value(std::string(text)) {}
    MapValue(const char* text) : _value(std::string(text)) {}
    MapValue(int number) : _value(number) {}
    MapValue(float number) : _value(number) {}
    template <std::same_as<bool> Bool>
    MapValue(Bool value) : _value(value) {}
    MapValue(ValueList list);
    MapValue(ValueMap map);

    /// The value when it is of this type, else null: std::string, int, float, bool, ValueList or ValueMap.
    template <class T>
    const T* As() const {
        if constexpr (std::is_same_v<T, ValueList> || std::is_same_v<T, ValueMap>) {
            auto* shared = std::get_if<std::shared_ptr<const T>>(&_value);
            return shared ? shared->get() : nullptr;
        } else {
            return std::get_if<T>(&_value);
        }
    }
    /// Texts, numbers and booleans as text; empty for the others.
    std::string ToString() const;

    bool operator==(const MapValue& other) const;

private:
    // Copies share their lists and maps, which nobody can change any more.
    std::variant<std::monostate, std::string, int, float, bool, std::shared_ptr<const ValueList>,
                 std::shared_ptr<const ValueMap>>
        _value;
};
