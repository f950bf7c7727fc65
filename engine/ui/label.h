// A text of the user interface.
//
//     "Label": { "Key": "MainWindow/wnd.main.play", "Style": "Button", "Size": 44 }     // translated
//     "Label": { "Text": "12 450", "Style": "Number", "FitFrom": 20 }                   // shrinks when it must
//
// The text stands in the middle of its rectangle unless told otherwise. Tags can change parts of it (text_layout.h).
#pragma once
#include "engine/ui/screen_reader.h"
#include "engine/ui/text_layout.h"
#include "engine/ui/ui_piece.h"

#include <limits>

ENUM_OF(TextPlace, uint8_t, Middle = 0, Top = 1, Bottom = 2)

class Label : public UiPiece, public UiContent, public ShownText {
public:
    /// What is seen, with its tags.
    const std::string& Text() const;
    void SetText(std::string text);
    /// From now on shows the translation of the key, in every language. A missing one shows the key.
    void SetKey(std::string key);
    /// Puts a value in the place of "{x}", now and after a change of the language.
    void SetValue(std::string x);

    void SetStyle(std::string_view style);
    float Size() const { return _size; }
    void SetSize(float size);

    /// Shows only so many letters: a phrase that is being said.
    void SetShownLetters(size_t count);
    size_t LetterCount() const { return Layout().Letters().size(); }
    /// The room of one letter, in the object's own points.
    Rect LetterArea(size_t letter) const;

    void OnCreated() override;
    void Draw(Painter& painter, const Affine& toWorld) override;
    Kind ContentKind() const override { return Kind::Text; }
    Vector2 NeededSize() const override;
    std::string TextShown() const override;

    void Describe(auto& field) {
        UiPiece::Describe(field);
        field("Text", _text);
        field("Key", _key);
        field("Style", _style);
        field("Size", _size);
        field("Align", _align);
        field("Place", _place);
        field("Wrap", _wraps);
        field("FitFrom", _fitFrom);
        field("LineSpacing", _lineSpacing);
    }

private:
    const TextLayout& Layout() const;
    void BuildFor(float width, float size) const;
    void TextChanged();
    Vector2 Corner() const;

    std::string _text;
    std::string _key;
    std::string _value;
    std::string _style = "Text";
    float _size = 36;
    TextAlign _align = TextAlign::Centre;
    TextPlace _place = TextPlace::Middle;
    bool _wraps = false; // at the width of the rectangle
    float _fitFrom = 0;  // smallest size to which it may shrink to fit its rectangle; 0 = it never does
    float _lineSpacing = 1;
    size_t _shownLetters = std::numeric_limits<size_t>::max();

    mutable TextLayout _layout;
    mutable Vector2 _builtFor{-1, -1}; // size of the rectangle
    mutable std::string _shown;
    mutable bool _isTextKnown = false;
};
