// The screen closes to a circle and opens again.
#pragma once
#include "engine/motion/tween.h"
#include "engine/scene/object_reference.h"
#include "engine/ui/image.h"
#include "engine/ui/ui_piece.h"

/// A dark sheet with a round hole in its middle.
class ApertureView final : public UiPiece {
public:
    static constexpr float Open = 0.89f; // nothing of the sheet is seen
    static constexpr float Closed = 0;

    float Radius() const { return _radius; }
    void SetRadius(float radius) { _radius = radius, LookChanged(); }
    void Draw(Painter& painter, const Affine& toWorld) override;
    void Describe(auto& field) {
        UiPiece::Describe(field);
        field("Radius", _radius);
    }

private:
    float _radius = Open;
    std::vector<PainterVertex> _vertices; // used again for each frame
};

class UITransitionShaderController final : public Component {
public:
    /// It becomes dark ...
    Tween FadeIn(float time) { return TweenFade(ApertureView::Open, ApertureView::Closed, time); }
    /// ... and bright again.
    Tween FadeOut(float time) { return TweenFade(ApertureView::Closed, ApertureView::Open, time); }
    // The same as sequences that others can be added to.
    Tween StartTransitionAnimationFadeIn(float time) { return Sequence(this).Append(FadeIn(time)); }
    Tween StartTransitionAnimationFadeOut(float time) { return Sequence(this).Append(FadeOut(time)); }
    /// Dark in the middle of the time.
    Tween StartFullTransitionAnimation(float time);
    Tween TweenFade(float start, float end, float time);

    void OnFieldsRead() override;
    void Describe(auto& field) { field("Aperture", _aperture); }

private:
    Ref<ApertureView> _aperture; // on its own object, unless another one is named
};
