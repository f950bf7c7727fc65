#include "engine/base/value_map.h"

#include "engine/base/text.h"

MapValue::MapValue(ValueList list) : _value(std::make_shared<const ValueList>(std::move(list))) {}
MapValue::MapValue(ValueMap map) : _value(std::make_shared<const ValueMap>(std::move(map))) {}

bool MapValue::operator==(const MapValue& other) const {
    auto *list = As<ValueList>(), *otherList = other.As<ValueList>();
    if (list && otherList) return *list == *otherList;
    auto *map = As<ValueMap>(), *otherMap = other.As<ValueMap>();
    if (map && otherMap) return *map == *otherMap;
    return _value == other._value;
}

std::string MapValue::ToString() const {
    return std::visit(
        [](const auto& value) -> std::string {
            if constexpr (std::is_constructible_v<FormatArgument, decltype(value)>)
                return Format("{0}", value);
            else
                return {};
        },
        _value);
}
