#include "game/texts/rich_text_helper.h"

#include "engine/base/text.h"
#include "engine/base/translations.h"
#include "engine/scene/component_class.h"
#include "engine/ui/label.h"
#include "game/texts/replace_text.h"

#include <cmath>

COMPONENT(RichTextHelper)

void RichTextHelper::RebuildText(const std::string& replaceText) {
    auto* label = Object().Find<Label>();
    if (!label) return;
    if (!label->Key().empty()) _key = label->Key(); // it forgets its key when it gets a text of its own
    const std::string& text = Translations::Text(_key);
    if (text.find(ReplaceTextUtility::REPLACEMENT_X) == text.npos)
        label->SetText(text);
    else
        label->SetText(ReplaceTextUtility::Replace(text, TagsAround(replaceText)));
}

std::string RichTextHelper::TagsAround(std::string value) const {
    if (!(_color == ::Color{1, 1, 1, 1})) {
        auto channel = [](float share) { return std::lround(std::clamp(share, 0.0f, 1.0f) * 255); };
        value = fmt::format("<color=#{:02X}{:02X}{:02X}>{}</color>", channel(_color.R), channel(_color.G),
                            channel(_color.B), value);
    }
    if (!_font.empty()) value = fmt::format("<font=\"{}\" material=\"{}\">{}</font>", _font, _fontMaterial, value);
    if (_size != 1) value = Format("<size={0}>{1}</size>", static_cast<int>(_size * 100), value);
    if (!_sprite.empty()) value = fmt::format("<sprite=\"{}\" index={}>{}", _sprite, _spriteIndex, value);
    return value;
}
