// Lets the value in a translated label stand out: in its own colour, size and font, with a picture in front.
//
//     "Label": { "Key": "wnd.reward.Episode" },                            // "Chapter {x}"
//     "RichTextHelper": { "Color": "#FFD24A", "Size": 0.6, "Sprite": "ui/icons/coin" }
//
//     _helper->RebuildText("3");
#pragma once
#include "engine/base/geometry.h"
#include "engine/scene/component.h"

#include <string>

class RichTextHelper final : public Component {
public:
    void RebuildText(const std::string& replaceText);

    void Describe(auto& field) {
        field("Color", _color);
        field("Size", _size);
        field("Font", _font);
        field("FontMaterial", _fontMaterial);
        field("Sprite", _sprite);
        field("SpriteIndex", _spriteIndex);
    }

private:
    std::string TagsAround(std::string value) const;

    ::Color _color{1, 1, 1, 1};
    float _size = 1; // hundreds of points; 1 is the size of the label
    std::string _font, _fontMaterial;
    std::string _sprite;
    int _spriteIndex = 0;
    std::string _key; // of the label
};
