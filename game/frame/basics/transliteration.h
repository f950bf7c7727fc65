// Writes Cyrillic texts with Latin letters, and back.
#pragma once
#include "engine/base/enumerations.h"

#include <string>
#include <string_view>

ENUM(TransliterationType, Gost = 0, ISO = 1)

class Transliteration {
public:
    /// Blanks become "-"; signs other than "_" and "-" are left out.
    static std::string Front(std::string_view text, TransliterationType type = TransliterationType::ISO);
    static std::string Back(std::string_view text, TransliterationType type = TransliterationType::ISO);
};
