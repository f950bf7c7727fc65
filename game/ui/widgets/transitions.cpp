#include "game/ui/widgets/transitions.h"

#include "engine/scene/component_class.h"
#include "engine/scene/object_motion.h"

#include <cmath>
#include <numbers>

COMPONENT(ApertureView)
COMPONENT(UITransitionShaderController)

// ---- A round hole

void ApertureView::Draw(Painter& painter, const Affine& toWorld) {
    constexpr int Corners = 96;
    constexpr float SoftEdge = 24; // pixels
    if (_radius >= Open) return;
    Rect area = Place().Area();
    float reach = Length(area.Size()) / 2, hole = std::max(_radius, 0.0f) / Open * (reach + SoftEdge) - SoftEdge;
    ::Color clear = Color().WithAlpha(0);
    auto at = [&](int corner, float radius) {
        float angle = static_cast<float>(corner) / Corners * 2 * std::numbers::pi_v<float>;
        return area.Centre() + Vector2{std::cos(angle), std::sin(angle)} * std::max(radius, 0.0f);
    };
    _vertices.clear();
    auto addRing = [&](float inner, float outer, ::Color innerColor, ::Color outerColor) {
        for (int i = 0; i < Corners; i++) {
            PainterVertex a{at(i, inner), {}, innerColor}, b{at(i, outer), {}, outerColor},
                c{at(i + 1, outer), {}, outerColor}, d{at(i + 1, inner), {}, innerColor};
            _vertices.insert(_vertices.end(), {a, b, c, a, c, d});
        }
    };
    if (hole + SoftEdge > 0) addRing(hole, hole + SoftEdge, clear, Color());
    addRing(hole + SoftEdge, reach * 1.1f + SoftEdge, Color(), Color()); // straight sides lie within the circle
    painter.DrawTriangles(nullptr, toWorld, _vertices);
}

void UITransitionShaderController::OnFieldsRead() {
    if (!_aperture) _aperture = Object().Find<ApertureView>();
}

Tween UITransitionShaderController::TweenFade(float start, float end, float time) {
    return TweenNumber(this, start, end, time, [this](float radius) {
        if (_aperture) _aperture->SetRadius(radius);
    });
}

Tween UITransitionShaderController::StartFullTransitionAnimation(float time) {
    return Sequence(this).Append(FadeIn(time / 2)).Append(FadeOut(time / 2));
}
