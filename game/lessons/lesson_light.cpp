#include "game/lessons/lesson_light.h"

#include "engine/scene/component_class.h"
#include "engine/scene/object_motion.h"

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
        constexpr float EdgeWidth = 28, MostOfRadius = 0.35f;
        Rect place = toScreen.Around(mark.Place());
        Vector2 half = place.Size() / 2;
        Centre = place.Centre();
        Radius = std::min(half.X, half.Y);
        Straight = half - Vector2{Radius, Radius};
        Softness = std::min(EdgeWidth * toScreen.A, Radius * MostOfRadius);
    }
    /// Negative inside.
    float DistanceTo(Vector2 point) const {
        Vector2 way = point - Centre;
        Vector2 beyond{std::max(std::abs(way.X) - Straight.X, 0.0f), std::max(std::abs(way.Y) - Straight.Y, 0.0f)};
        return std::sqrt(beyond.X * beyond.X + beyond.Y * beyond.Y) - Radius;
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
    if (Color().A == 0) return;
    std::vector<Light> lights;
    for (SceneObject* child : _marks->Children())
        if (auto* mark = child->Find<LessonMark>(); mark && child->IsActive()) lights.emplace_back(*mark, toWorld);
    if (lights.empty()) return painter.DrawRect(toWorld, LocalBounds(), Color());

    Rect area = toWorld.Around(LocalBounds());
    const float fine = std::max(std::round(6 * toWorld.A), 2.0f), coarse = fine * 4;
    auto pointAt = [&](float x, float y) {
        return PainterVertex{{x, y}, {}, Color().WithAlpha(Color().A * DarkAt({x, y}, lights))};
    };
    _triangles.clear();
    auto addStrip = [&](float x, float width, float from, float to, float step) {
        PainterVertex left = pointAt(x, from), right = pointAt(x + width, from);
        for (float y = from + step; y <= to; y += step) {
            PainterVertex nextLeft = pointAt(x, y), nextRight = pointAt(x + width, y);
            // The software renderer takes two neighbours of one colour for a rectangle. In this order they are one.
            if (left.Color.A + right.Color.A + nextLeft.Color.A + nextRight.Color.A > 0)
                _triangles.insert(_triangles.end(), {right, nextRight, nextLeft, left, right, nextLeft});
            left = nextLeft;
            right = nextRight;
        }
    };
    for (float x = std::floor(area.Min.X); x < area.Max.X; x += coarse) {
        float evenFrom = std::floor(area.Min.Y), y = evenFrom;
        for (; y < area.Max.Y; y += coarse) {
            if (std::ranges::none_of(lights, [&](const Light& one) { return one.HasEdgeIn({x, y}, coarse); })) continue;
            if (y > evenFrom) addStrip(x, coarse, evenFrom, y, y - evenFrom);
            for (float part = x; part < x + coarse; part += fine) addStrip(part, fine, y, y + coarse, fine);
            evenFrom = y + coarse;
        }
        if (y > evenFrom) addStrip(x, coarse, evenFrom, y, y - evenFrom);
    }
    painter.DrawTriangles(nullptr, {}, _triangles);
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

    PutCounter(place);
    _finger->Object().SetLocalPosition(_look.MittenOffset * unit);
    KeepFingerOnScreen();
}

/// Where the diagonal of its corner cuts the ring.
void LessonMark::PutCounter(const Rect& place) {
    constexpr float Diagonal = 0.7071f;
    Vector2 half = place.Size() / 2, room = UiRect::Of(*_counter).Size() / 2;
    float inwards = std::min(half.X, half.Y) * (1 - Diagonal);
    half = half - Vector2{inwards, inwards};
    bool isLeft = _look.CounterTextPos == CounterTextPos::LeftUp || _look.CounterTextPos == CounterTextPos::LeftBot;
    bool isUp = _look.CounterTextPos == CounterTextPos::LeftUp || _look.CounterTextPos == CounterTextPos::RightUp;
    Rect screen = ScreenArea(); // on its other side when it would stand out there
    isLeft =
        isLeft ? place.Centre().X - half.X - room.X > screen.Min.X : place.Centre().X + half.X + room.X > screen.Max.X;
    isUp = isUp ? place.Centre().Y + half.Y + room.Y < screen.Max.Y : place.Centre().Y - half.Y - room.Y < screen.Min.Y;
    _counter->SetLocalPosition(half * Vector2{isLeft ? -1.0f : 1.0f, isUp ? 1.0f : -1.0f});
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
    Rect screen = ScreenArea();
    Vector2 tip = Object().LocalPosition().XY() + _finger->Object().LocalPosition().XY();
    bool fitsRight = tip.X + _fingerRoom.X < screen.Max.X;
    bool fitsLeft = tip.X - _fingerRoom.X > screen.Min.X;
    bool isFlipped = _look.FlipMitten ? fitsLeft : !fitsRight;
    bool isFromAbove = tip.Y - _fingerRoom.Y < screen.Min.Y;
    _finger->Object().SetLocalScale({isFlipped ? -1.0f : 1.0f, isFromAbove ? -1.0f : 1.0f});
}
