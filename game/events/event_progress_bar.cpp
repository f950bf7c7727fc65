#include "game/events/event_progress_bar.h"

#include "engine/base/text.h"
#include "engine/scene/component_class.h"

COMPONENT(GameEventProgressBar)

/// Without a goal it stays empty.
static float ShareOf(float count, int target) { return target > 0 ? count / static_cast<float>(target) : 0; }

void GameEventProgressBar::OnFieldsRead() {
    if (!_slider) _slider = Object().FindBelow<Slider>(true);
    if (!_text) _text = Object().FindBelow<Label>(true);
}

void GameEventProgressBar::UpdateProgressBar(int current, int target) {
    _filling.Kill();
    _slider->SetValue(ShareOf(static_cast<float>(current), target));
    _text->SetText(Format("{0}/{1}", current, target));
}

Tween GameEventProgressBar::SetValue(int old, int current, int target) {
    UpdateProgressBar(_fillDuration > 0 ? old : current, target);
    if (_fillDuration <= 0) return {};
    auto show = [this, old, current, target](float share) {
        float count = Lerp(static_cast<float>(old), static_cast<float>(current), share);
        _slider->SetValue(ShareOf(count, target));
        int whole = share < 1 ? old + static_cast<int>(count - static_cast<float>(old)) : current;
        _text->SetText(Format("{0}/{1}", whole, target));
    };
    return _filling = TweenNumber(this, 0, 1, _fillDuration, show).Easing(Ease::Linear);
}
