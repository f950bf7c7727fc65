// A text of the user interface.
//
//     "Label": { "Key": "MainWindow/wnd.main.play", "Style": "ButtonGreen", "Size": 44 }     // translated
//     "Label": { "Text": "12 450", "Align": "Left" }
//
// It stands in the middle of its rectangle unless told otherwise. A text that is too large for its rectangle is drawn
// smaller; a side that is as long as the text needs never is too short. Tags change parts of it (text_layout.h).
#pragma once
#include "engine/ui/screen_reader.h"
#include "engine/ui/text_layout.h"
#include "engine/ui/ui_piece.h"

#include <limits>

class Label : public UiPiece, public UiContent, public ShownText {
public:
    /// What is seen, with its tags.
    const std::string& Text() const;
    void SetText(std::string text);
    /// From now on shows the translation of the key, in every language. A missing one shows the key.
    void SetKey(std::string key);
    /// Empty when it shows a text of its own.
    const std::string& Key() const { return _key; }

    float Size() const { return _size; }
    void SetSize(float size);
    const std::string& Style() const { return _style; }
    /// Font, colour, outline and depth. A colour that was set on the label itself stays.
    void SetStyle(std::string_view style);
    /// In the place of the one that the style has, until it is set to none.
    void SetOutlineColor(std::optional<::Color> color);

    // ---- Letter by letter. Blanks and line breaks count, and so do pictures in the text.

    size_t LetterCount() const { return Layout().Letters().size(); }
    /// The room of one letter, in the object's own points.
    Rect LetterArea(size_t letter) const;
    /// The middle of its base line.
    Vector2 LetterBase(size_t letter) const;
    /// Where a letter begins, or where the next one would after the last: the place of a caret.
    float LetterStart(size_t letter) const;
    size_t LineOf(size_t letter) const { return Layout().Letters().at(letter).Line; }
    /// Shows only so many letters: a phrase that is being said. A fraction lets the next one appear.
    void SetShownLetters(float count);
    float ShownLetters() const { return _shownLetters; }
    static constexpr float AllLetters = std::numeric_limits<float>::infinity();
    /// Moves each letter from where it stands, in the object's own points: for a text on a circle. None moves none.
    void MoveLetters(std::span<const Affine> moves);

    void OnFieldsRead() override;
    void OnCreated() override;
    void Draw(Painter& painter, const Affine& toWorld) override;
    Kind ContentKind() const override { return Kind::Text; }
    Vector2 NeededSize() const override;
    std::string TextShown() const override;

    void Describe(auto& field) {
        UiPiece::Describe(field); // a white colour is that of the style
        field("Text", _text);
        field("Key", _key);
        field("Style", _style);
        field("Size", _size);
        field("Align", _align);
        field("Wrap", _wraps);
        field("LineSpacing", _lineSpacing);
    }

private:
    const TextLayout& Layout() const;
    void FitInto(Vector2 room) const;
    TextLayout::Lines LinesAt(float scale) const;
    bool FitsAt(float scale, bool mayBreakWords = false) const;
    Affine InObject() const;
    void TextChanged();

    std::string _text;
    std::string _key;
    std::string _style = "Text";
    float _size = 36;
    UiPoint _align;
    bool _wraps = false; // at the width of the rectangle
    float _lineSpacing = 1;

    std::optional<::Color> _outlineColor;
    float _shownLetters = AllLetters;
    std::vector<Affine> _moves;

    mutable TextLayout _layout;
    mutable bool _isRead = false;
    mutable Vector2 _room{-1, -1}; // for which it is laid out; 0 along a side = as much as it needs
    mutable float _scale = 1;
};
