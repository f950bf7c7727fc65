// Turns a text into letters and lays them out in lines. Tags change the look of a part, and may stand in each other:
//
//     "You get <color=#FFD24A>5</color> of <size=40><sprite="ui/icons/gem"></size>"
//
//     <color=red> or <color=#RRGGBB>      <size=40>      <font="Title" material="Price">  (font, and name of a style)
//     <sprite="ui/icons/gem">, <sprite="ui/icons/coin" index=2> (the picture ui/icons/coin-2;
//     index 0 is the picture itself)
//
// Anything else between < and > is text. What players have typed, or a server has sent, goes through Escape first.
#pragma once
#include "engine/base/geometry.h"
#include "engine/device/picture.h"
#include "engine/ui/text_style.h"

#include <optional>
#include <span>
#include <string>
#include <string_view>
#include <vector>

class Font;
class Painter;

/// The text as it stands, without any tags in it.
std::string Escape(std::string_view text);

class TextLayout {
public:
    struct Letter {
        char32_t Character;
        const TextStyle* Style;
        ::Font* Font;
        std::optional<::Color> Color; // none: that of the whole text
        float Size;
        float Width;
        PictureRef Picture; // in the place of a letter
        Vector2 Origin;     // beginning of its base line, from the upper left corner of the text; y runs up
        size_t Line = 0;
    };

    /// Reads the text with its tags and measures its letters.
    void Read(std::string_view text, const TextStyle& style, float size);

    struct Lines {
        float Width = 0; // longer ones are broken between two words; 0 = only where the text says so
        bool MayBreakWords = false;
        float Align = 0.5f; // the share of the free room that lies left of a line
        float Spacing = 1;
    };
    void Arrange(const Lines& lines);
    /// Makes the lines about equally long, where that needs no more of them: no word is left alone at the end.
    void Balance(Lines lines);

    const std::vector<Letter>& Letters() const { return _letters; }
    /// Of the longest line, and of all lines together.
    Vector2 Size() const { return _size; }
    /// The same without the air above the capital letters and below the last base line.
    Vector2 BodySize() const { return {_size.X, _size.Y - _air}; }
    /// The room of one letter, from the upper left corner of the text.
    Rect AreaOf(size_t letter) const;

    struct Look {
        ::Color Color;                       // of all letters without a colour of their own; its alpha is for all
        std::optional<::Color> OutlineColor; // none: that of the style
        float ShownLetters;                  // the others are not drawn yet; a fraction lets the next one appear
        std::span<const Affine> Moves;       // for each letter that shall lie elsewhere, after `inObject`
    };
    /// `inObject` leads from the upper left corner of the text to the points of whoever shows it, `toWorld` on from
    /// there.
    void Draw(Painter& painter, const Affine& toWorld, const Affine& inObject, const Look& look) const;

private:
    class Tags;
    struct Line {
        size_t First, Next; // the letters of the line, with the blank or the line break that ends it
        float Width;
    };
    void BreakLines(const Lines& lines);
    Line FindLine(size_t first, const Lines& lines) const;

    std::vector<Letter> _letters;
    std::vector<Line> _lines;
    Vector2 _size;
    float _air = 0;
};
