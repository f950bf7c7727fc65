#include "game/frame/views/screen_title_animation.h"

#include "engine/motion/easing.h"
#include "engine/scene/component_class.h"

#include <algorithm>

COMPONENT(ScreenTitleAnimation)

namespace {
constexpr float JumpTime = 0.45f; // of one letter, as a share of the whole
}

void ScreenTitleAnimation::OnFieldsRead() {
    if (!_text) _text = Object().Find<Label>();
}

void ScreenTitleAnimation::Run() {
    _animation.Kill();
    if (!_text) return;
    // Two halves of the title run side by side; with an odd number of letters the first one has the one in the middle.
    size_t count = _text->LetterCount();
    size_t half = count - count / 2;
    _starts.resize(count);
    for (size_t i = 0; i < count; i++) {
        size_t place = i < half ? i : count - 1 - i;
        _starts[i] = (1 - JumpTime) * static_cast<float>(place) / static_cast<float>(std::max<size_t>(half, 1));
    }
    ShowAt(0);
    _animation = TweenNumber(this, 0, 1, _duration, [this](float time) { ShowAt(time); }).Easing(Ease::Linear);
}

void ScreenTitleAnimation::ShowAt(float time) {
    if (!_text) return;
    _places.clear();
    for (size_t i = 0; i < _starts.size(); i++) {
        float share = std::clamp((time - _starts[i]) / JumpTime, 0.0f, 1.0f);
        float size = Eased(Ease::OutBack, share);
        Vector2 middle = _text->LetterArea(i).Centre();
        _places.push_back(Affine::Of(middle * (1 - size), 0, {size, size})); // grows around its middle
    }
    _text->MoveLetters(time < 1 ? _places : std::vector<Affine>());
}
