// Texts that come with links from outside. Anybody can make such a link, as long as he likes.
#pragma once
#include "engine/base/text.h"

inline std::string OutsideText(std::string_view text) {
    constexpr size_t MostCharacters = 500;
    return std::string(CutCharacters(text, 0, MostCharacters));
}
