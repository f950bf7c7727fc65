#include "game/ui/widgets/curved_text.h"

#include "engine/scene/component_class.h"

#include <algorithm>
#include <cmath>
#include <numbers>

COMPONENT(CircleText)

void CurvedText::OnCreated() { _textComponent = Object().Find<Label>(); }

void CurvedText::OnLateFrame() {
    if (!_textComponent) return;
    bool haveParametersChanged = ParametersHaveChanged();
    if (!_forceUpdate && !haveParametersChanged && _seenLook == Text().LookVersion()) return;
    _forceUpdate = false;
    Bend();
    _seenLook = Text().LookVersion();
}

void CurvedText::Bend() {
    size_t count = Text().LetterCount();
    if (count == 0) return;
    Rect all = Text().LetterArea(0);
    for (size_t i = 1; i < count; i++) {
        Rect letter = Text().LetterArea(i);
        all = all.Including(letter);
    }
    std::vector<Affine> places;
    for (size_t i = 0; i < count; i++) {
        Vector2 mid = Text().LetterBase(i);
        float share = all.Width() > 0 ? (mid.X - all.Min.X) / all.Width() : 0.5f;
        places.push_back(ComputeTransformationMatrix(mid, share, i) * Affine::Of(-mid, 0, {1, 1}));
    }
    Text().MoveLetters(places);
}

bool CircleText::ParametersHaveChanged() {
    std::array<float, 4> now = Parameters();
    return std::exchange(_seenParameters, now) != now;
}

Affine CircleText::ComputeTransformationMatrix(Vector2, float zeroToOnePos, size_t letter) {
    constexpr float Degree = std::numbers::pi_v<float> / 180;
    size_t count = Text().LetterCount(), countOfLine = count / (Text().LineOf(count - 1) + 1);
    float arc = std::min(_arcDegrees, static_cast<float>(countOfLine) * static_cast<float>(_maxDegreesPerLetter));
    float angle = ((zeroToOnePos - 0.5f) * arc + _angularOffset) * Degree;
    float radius = _radius - Text().LetterArea(0).Height() * static_cast<float>(Text().LineOf(letter));
    Vector2 place{std::cos(angle) * radius, -std::sin(angle) * radius};
    return Affine::Of(place, -angle / Degree - 90, {1, 1});
}

Tween CircleText::ChangeRadiusTween(float from, float to, float duration) {
    _radius = from;
    return TweenNumber(this, from, to, duration, [this](float radius) { _radius = radius; });
}
