// Puts the texts of many things together.
//
//     Join(levels, ", ", [](const Level& level) { return level.Name; })        // "Burgers_0007, Burgers_0008"
#pragma once
#include <string>
#include <string_view>

template <class TextOf>
std::string Join(const auto& items, std::string_view between, TextOf textOf) {
    std::string text;
    for (const auto& item : items) {
        if (!text.empty()) text += between;
        text += textOf(item);
    }
    return text;
}
