// The looks of texts, each known by its name: font, colour, a rim around the letters, and the same rim a little lower,
// which gives them depth. They stand in the data file config/text-styles.json, so a change there changes all windows.
//
//     "Title": { "Font": "Title", "Outline": 0.1, "OutlineColor": "#7a3b12", "Depth": 0.06 }
#pragma once
#include "engine/base/fields.h"
#include "engine/base/geometry.h"
#include "engine/base/records.h"

#include <string>
#include <string_view>

struct TextStyle {
    std::string Font = "Text";
    ::Color Color;
    ::Color OutlineColor{0, 0, 0, 1};
    float Outline = 0; // width of the rim, for a text of size 1
    float Depth = 0;   // how far it reaches down
    FIELDS(Font, Color, OutlineColor, Outline, Depth)

    /// It stays as long as the game runs. An unknown name gives a plain white text, and one line in the log.
    static const TextStyle& Get(std::string_view name);
};
