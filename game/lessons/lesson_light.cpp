#include "game/lessons/lesson_light.h"

#include "engine/device/painter.h"
#include "engine/scene/component_class.h"
#include "engine/scene/object_motion.h"
#include "engine/ui/canvas.h"

COMPONENT(LessonMark)
COMPONENT(LessonRing)
COMPONENT(LessonDarkness)

namespace {

/// A rectangle whose corners are as round as possible: a circle around a pan, a longer shape around a button. In pixels
/// of the screen.
struct Light {
    Vector2 Centre, Straight; // half of the sides between the corners
    float Radius, Softness, Strength;

    Light(const LessonMark& mark, const Affine& toScreen) : Strength(mark.Light()) {
        constexpr float EdgeWidth = 28;
        Rect place = toScreen.Around(mark.Place());
        Vector2 half = place.Size() / 2;
        Centre = place.Centre();
        Radius = std::min(half.X, half.Y);
        Straight = half - Vector2{Radius, Radius};
        Softness = EdgeWidth * toScreen.A;
    }
    /// Negative inside.
    float DistanceTo(Vector2 point) const {
        Vector2 way = point - Centre;
        Vector2 beyond{std::max(std::abs(way.X) - Straight.X, 0.0f), std::max(std::abs(way.Y) - Straight.Y, 0.0f)};
        return Length(beyond) - Radius;
    }
    /// Whether light and dark may meet within a square.
    bool HasEdgeIn(Vector2 corner, float side) const {
        float distance = DistanceTo(corner + Vector2{side, side} / 2), reach = side * 0.7072f;
        return distance < reach && distance > -Softness - reach;
    }
};

/// What is left of the dark at a point, 0 to 1.
float DarkAt(Vector2 point, std::span<const Light> lights) {
    float dark = 1;
    for (const Light& light : lights) {
        float bright = std::clamp(-light.DistanceTo(point) / light.Softness, 0.0f, 1.0f);
        dark *= 1 - light.Strength * bright * bright * (3 - 2 * bright);
    }
    return dark;
}

} // namespace

// ---- The dark

// A grid that is only fine where light and dark meet. It lies on whole pixels, else its seams could be seen.
void LessonDarkness::Draw(Painter& painter, const Affine& toWorld) {
    constexpr int FinePerCoarse = 8;
    std::vector<Light> lights;
    for (SceneObject* child : _marks->Children())
        if (auto* mark = child->Find<LessonMark>(); mark && child->IsActive()) lights.emplace_back(*mark, toWorld);
    if (lights.empty()) return painter.DrawRect(toWorld, LocalBounds(), Color());

    Rect area = toWorld.Around(LocalBounds());
    const float fine = std::max(std::round(6 * toWorld.A), 2.0f), coarse = fine * FinePerCoarse;
    std::vector<PainterVertex> triangles;
    auto addSquare = [&](Vector2 place, float side) {
        PainterVertex corners[4];
        for (int i = 0; i < 4; i++) {
            Vector2 corner = place + Vector2{static_cast<float>(i % 2), static_cast<float>(i / 2)} * side;
            corners[i] = {corner, {}, Color().WithAlpha(Color().A * DarkAt(corner, lights))};
        }
        // The software renderer takes two neighbours of one colour for a rectangle. In this order they are one.
        for (int i : {1, 3, 2, 0, 1, 2}) triangles.push_back(corners[i]);
    };
    for (float x = std::floor(area.Min.X); x < area.Max.X; x += coarse)
        for (float y = std::floor(area.Min.Y); y < area.Max.Y; y += coarse) {
            if (std::ranges::none_of(lights, [&](const Light& light) { return light.HasEdgeIn({x, y}, coarse); })) {
                addSquare({x, y}, coarse);
                continue;
            }
            for (int i = 0; i < FinePerCoarse * FinePerCoarse; i++)
                addSquare(Vector2{x, y} +
                              Vector2{static_cast<float>(i % FinePerCoarse), static_cast<float>(i / FinePerCoarse)} *
                                  fine,
                          fine);
        }
    painter.DrawTriangles(nullptr, {}, triangles);
}

void LessonRing::Draw(Painter& painter, const Affine& toWorld) {
    Rect area = LocalBounds();
    painter.DrawSliced(*_picture, toWorld, area, Color(), std::min(area.Width(), area.Height()) / _picture->Size.X);
}

// ---- What lies around a thing

void LessonMark::Init(const HighlightedObjectDataModel& look) {
    _look = look;
    _ring->SetActive(!look.HideRing);
    _counter->SetActive(!look.CounterText.empty());
    _counterText->SetText(look.CounterText);
    _finger->Object().SetActive(look.MittenAnimationType != MittenAnimationType::None);
    if (look.MittenAnimationType != MittenAnimationType::None) PlayFinger(look.MittenAnimationType);
}

void LessonMark::PlayFinger(MittenAnimationType animation) {
    constexpr float Speed = 0.5f, Pause = 0.5f;
    auto play = [this, animation] {
        Ref<SkeletonEntry> taps = _finger->Play(0, NameOf(animation));
        if (taps) taps->Speed = Speed;
        return taps;
    };
    play();
    _finger->Completed.Subscribe(this, [play](SkeletonEntry&) {
        if (auto next = play()) next->Wait = Pause;
    });
}

Rect LessonMark::Place() const {
    UiRect& rect = UiRect::Of(Object());
    return Rect::Around(Object().LocalPosition().XY(), rect.Size());
}

void LessonMark::Put(const Rect& place, float unit) {
    UiRect::Of(Object()).SetSize(place.Size());
    Object().SetLocalPosition(place.Centre());

    // Where the ring is cut by the diagonal of its corner.
    constexpr float Diagonal = 0.7071f;
    Vector2 half = place.Size() / 2;
    float inwards = std::min(half.X, half.Y) * (1 - Diagonal);
    bool isLeft = _look.CounterTextPos == CounterTextPos::LeftUp || _look.CounterTextPos == CounterTextPos::LeftBot;
    bool isUp = _look.CounterTextPos == CounterTextPos::LeftUp || _look.CounterTextPos == CounterTextPos::RightUp;
    _counter->SetLocalPosition(
        Vector2{(half.X - inwards) * (isLeft ? -1.0f : 1.0f), (half.Y - inwards) * (isUp ? 1.0f : -1.0f)});
    _finger->Object().SetLocalPosition(_look.MittenOffset * unit);
    KeepFingerOnScreen();
}

void LessonMark::SetLight(float light) {
    _light = light;
    Object().Find<CanvasGroup>()->SetAlpha(light);
}

void LessonMark::Nudge() {
    CompleteTweensOf(_ring.Get());
    PunchScale(_ring, {0.12f, 0.12f}, 0.4f, 4);
}

Rect LessonMark::AreaAt(const Rect& place) const {
    if (!_finger->Object().IsActive()) return place;
    Vector2 tip = place.Centre() + _finger->Object().LocalPosition().XY();
    return place.Including(tip).Including(tip + _fingerRoom * _finger->Object().LocalScale() * Vector2{1, -1});
}

/// It comes from the lower right, or from where there is room.
void LessonMark::KeepFingerOnScreen() {
    Rect screen = UiRect::Of(*Object().Parent()).Area();
    Vector2 tip = Object().LocalPosition().XY() + _finger->Object().LocalPosition().XY();
    bool fitsRight = tip.X + _fingerRoom.X<screen.Max.X, fitsLeft = tip.X - _fingerRoom.X> screen.Min.X;
    bool isFlipped = _look.FlipMitten ? fitsLeft : !fitsRight;
    bool isFromAbove = tip.Y - _fingerRoom.Y < screen.Min.Y;
    _finger->Object().SetLocalScale({isFlipped ? -1.0f : 1.0f, isFromAbove ? -1.0f : 1.0f});
}
