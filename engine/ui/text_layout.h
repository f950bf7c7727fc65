// Lays the letters of a text out in lines. Tags change the look of a part, and may stand in each other:
//
//     "You get <color=#FFD24A>5</color> of <size=40><sprite="ui/icons/gem"></size>"
//
//     <color=red> or <color=#RRGGBB>      <size=40>      <font="Title" material="Price">  (font, and name of a style)
//     <sprite="ui/icons/gem">, <sprite="SHEET" index=2> (the picture SHEET-2)
//
// Anything else between < and > is text. What players have typed, or a server has sent, goes through Escape first.
#pragma once
#include "engine/base/geometry.h"
#include "engine/device/picture.h"
#include "engine/ui/text_style.h"

#include <string>
#include <string_view>
#include <vector>

class Font;
class Painter;

ENUM_OF(TextAlign, uint8_t, Left = 0, Centre = 1, Right = 2)

/// The text as it stands, without any tags in it.
std::string Escape(std::string_view text);

class TextLayout {
public:
    struct Letter {
        char32_t Character;
        ::Font* Font;
        const TextStyle* Style;
        ::Color Color;
        float Size;
        PictureRef Picture; // in the place of a letter
        Vector2 Origin;     // beginning of its base line, from the upper left corner of the text, y runs up
        float Width;
    };

    struct Options {
        const TextStyle* Style = nullptr;
        float Size = 36;
        float Width = 0; // lines longer than this are broken; 0 = only where the text says so
        TextAlign Align = TextAlign::Centre;
        float LineSpacing = 1;
    };
    void Build(std::string_view text, const Options& options);

    /// Of the longest line, and of all lines together.
    Vector2 Size() const { return _size; }
    int LineCount() const { return _lineCount; }
    const std::vector<Letter>& Letters() const { return _letters; }
    /// The room of one letter, from the upper left corner of the text.
    Rect AreaOf(size_t letter) const;

    /// Draws the first `count` letters with the upper left corner of the text at `corner`.
    void Draw(Painter& painter, const Affine& place, Vector2 corner, Color color, size_t count) const;

private:
    struct Look {
        ::Font* Font;
        const TextStyle* Style;
        ::Color Color;
        float Size;
    };
    struct Line {
        size_t First, End;
        float Width;
    };
    void ReadLetters(std::string_view text, const Options& options);
    bool ReadTag(std::string_view tag);
    void AddPicture(std::string_view name, const Look& look);
    void PlaceLines(const Options& options);

    std::vector<Letter> _letters;
    std::vector<std::pair<std::string, Look>> _looks; // the tags that are open
    std::vector<Line> _lines;
    Vector2 _size;
    int _lineCount = 0;
};
