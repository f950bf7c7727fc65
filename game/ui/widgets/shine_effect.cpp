/*
 * Draws a graphic with a band of light that crosses it. Play moves the location from 0 to 1, and
 * Draw turns that into a band on the screen and has the object's other graphic drawn under it.
 * Nothing is drawn unless Play is running, so setting a location alone shows no light. The
 * animation classes add such a view to an object on demand and repeat its passes.
 */
#include "game/ui/widgets/shine_effect.h"

#include "engine/device/painter.h"
#include "engine/scene/component_class.h"
#include "engine/scene/sprite.h"
#include "engine/ui/image.h"

#include <algorithm>
#include <cmath>
#include <numbers>

COMPONENT(UIShineEffectView)

namespace {
float Share(float value) { return std::clamp(value, 0.0f, 1.0f); }
} // namespace

// ---- The light

void UIShineEffectView::SetLocation(float location) {
    _location = Share(location);
    LookChanged();
}
void UIShineEffectView::SetWidth(float width) {
    _width = Share(width);
    LookChanged();
}
void UIShineEffectView::SetSoftness(float softness) {
    _softness = std::clamp(softness, 0.01f, 1.0f);
    LookChanged();
}
void UIShineEffectView::SetBrightness(float brightness) {
    _brightness = Share(brightness);
    LookChanged();
}

void UIShineEffectView::Play(float duration) {
    _play.Kill();
    _play = TweenNumber(this, 0, 1, duration, [this](float location) { SetLocation(location); }).Easing(Ease::Linear);
}

// Ends the pass for good: after enabling, the light needs a new Play.
void UIShineEffectView::OnDisabled() { _play.Kill(); }

Drawn* UIShineEffectView::Graphic() const {
    for (const auto& component : Object().Components())
        if (auto* drawn = dynamic_cast<Drawn*>(component.get()); drawn && drawn != this) return drawn;
    return nullptr;
}

Rect UIShineEffectView::LocalBounds() const {
    Drawn* graphic = Graphic();
    return graphic ? graphic->LocalBounds() : Rect();
}

void UIShineEffectView::Draw(Painter& painter, const Affine& toWorld) {
    Drawn* graphic = IsPlaying() ? Graphic() : nullptr;
    if (!graphic || _width == 0) return;
    // In shares of the picture: so the light runs from edge to edge, whatever the picture's shape. It comes from
    // outside and leaves it again.
    Rect area = graphic->LocalBounds();
    if (area.Width() <= 0 || area.Height() <= 0) return;
    float angle = _rotation * std::numbers::pi_v<float> / 180;
    // Scaling by height over width makes up for measuring in shares, so that the line of light
    // stands at a right angle to the chosen direction in the picture's own units, even if it is
    // not square.
    Vector2 way{std::sin(angle), std::cos(angle) * area.Height() / area.Width()};
    way = way / Length(way);
    // The picture's extent along the way, plus one band. At 90 degrees and width 0.25 this is
    // 1.25: the middle runs from -0.125 to 1.125, so the band just touches the edge from outside
    // at both ends.
    float length = std::abs(way.X) + std::abs(way.Y) + _width;
    Vector2 middle = Vector2{0.5f, 0.5f} + way * ((_location - 0.5f) * length);
    Vector2 along = Vector2{-way.Y, way.X};

    Affine toScreen = painter.View() * toWorld;
    auto onScreen = [&](Vector2 share) { return toScreen * area.At(share); };
    LightBand band;
    band.Middle = onScreen(middle);
    Vector2 line = onScreen(middle + along) - band.Middle, edge = onScreen(middle + way * (_width / 2)) - band.Middle;
    // Takes away the part that runs along the line, since stretching can leave the two askew. Line
    // (0, 100) and edge (20, 30) give (20, 0), half the band's width measured straight across.
    band.Across = edge - line * (Dot(edge, line) / Dot(line, line));
    band.Softness = _softness;
    band.Strength = _brightness;
    painter.SetLight(&band);
    graphic->Draw(painter, toWorld);
    // The painter was given the address of a local variable, so it must be cleared before
    // returning.
    painter.SetLight(nullptr);
}

// ---- For others

namespace {

class ShineAnimation final : public IShineAnimation {
public:
    explicit ShineAnimation(Drawn& target) : _target(&target) {}
    ~ShineAnimation() override { ShineAnimation::StopShine(); }
    void StartShine(int count) override {
        if (!_target) return;
        // Made at the first start and used again by later ones.
        if (!_light) {
            _light = &_target->Object().Add<UIShineEffectView>();
            _light->SetRank(_target->Rank());
            _light->SetRotation(90);
        }
        _repeats.Kill();
        // A count of 0 stops the repeats, but a pass already under way runs to its end.
        if (count == 0) return;
        // Each round starts a pass and waits as long as it lasts: a count of 3 takes three
        // seconds.
        _repeats = Sequence(_light.Get()).Append([light = _light] { light->Play(Seconds); }).Wait(Seconds).Loop(count);
    }
    void StopShine() override {
        _repeats.Kill();
        // Cuts off the current pass, which is a tween of the view and not part of _repeats.
        if (_light) _light->OnDisabled();
    }

private:
    static constexpr float Seconds = 1;
    Ref<Drawn> _target;
    Ref<UIShineEffectView> _light;
    Tween _repeats;
};

} // namespace

std::unique_ptr<IShineAnimation> ShineAnimationFactory::CreateAnimation(Sprite& sprite) {
    return std::make_unique<ShineAnimation>(sprite);
}
std::unique_ptr<IShineAnimation> ShineAnimationFactory::CreateAnimation(Image& image) {
    return std::make_unique<ShineAnimation>(image);
}
