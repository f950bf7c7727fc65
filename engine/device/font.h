// Fonts and their letters. Letters are drawn once into an atlas at the exact size in which they are shown, so text is
// sharp at every scale and costs no more than a picture. Only while a text grows or shrinks are its letters stretched.
// Laying out lines is the business of engine/ui.
#pragma once
#include "engine/base/geometry.h"

#include <cstdint>
#include <string>
#include <string_view>

class Painter;

class Font {
public:
    /// "Title" (for titles and numbers) or "Text"; both hold Latin and Cyrillic. An unknown name gives "Text" and a
    /// warning.
    static Font& Get(std::string_view name);
    virtual ~Font() = default;

    virtual const std::string& Name() const = 0;
    // All lengths are for a font size of 1: multiply by the size of the text.
    virtual float Ascent() const = 0;
    virtual float Descent() const = 0; // a positive number
    virtual float LineHeight() const = 0;
    /// The way to the next letter; kerning with the letter that follows (0 for none) is included.
    virtual float Advance(char32_t letter, char32_t next) const = 0;
    /// Whether the font can draw it.
    virtual bool Has(char32_t letter) const = 0;

    /// Draws one letter with the beginning of its base line at `origin`. `outline` is the width of a rim around it, in
    /// the same unit as `size`; the rim is drawn without the letter's body, so that a text's rims can lie below all of
    /// its letters.
    virtual void Draw(Painter& painter, const Affine& place, Vector2 origin, char32_t letter, float size, float outline,
                      Color color) = 0;
};
