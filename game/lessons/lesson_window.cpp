#include "game/lessons/lesson_window.h"

#include "engine/base/frame_clock.h"
#include "engine/device/painter.h"
#include "engine/device/touch.h"
#include "engine/scene/component_class.h"
#include "engine/ui/canvas.h"
#include "game/ui/mascot/mascot_views.h"
#include "game/ui/windows/window_controller_factory.h"

COMPONENT(LessonDarkness)
COMPONENT(TutorialWindowView)
WINDOW_CONTROLLER(TutorialWindow, WindowController)

namespace {
constexpr double TapGuard = 1;          // so long the player cannot tap away what he has not read
constexpr double DoubleTapDelay = 0.3f; // at most, between two taps
} // namespace

void LessonDarkness::Draw(Painter& painter, const Affine& place) {
    constexpr float Cell = 24, Softness = 0.2f;
    Rect area = LocalBounds();
    ::Color color = Color();
    if (Holes.empty()) return painter.DrawRect(place, area, color);
    auto vertex = [&](float x, float y) {
        float dark = 1;
        for (const Rect& hole : Holes) {
            Vector2 away = (Vector2{x, y} - hole.Centre()) / (hole.Size() / 2);
            dark = std::min(dark, std::clamp((Length(away) - 1) / Softness + 1, 0.0f, 1.0f));
        }
        return PainterVertex{{x, y}, {}, color.WithAlpha(color.A * dark)};
    };
    std::vector<PainterVertex> triangles;
    for (float x = area.Min.X; x < area.Max.X; x += Cell)
        for (float y = area.Min.Y; y < area.Max.Y; y += Cell) {
            PainterVertex corners[] = {vertex(x, y), vertex(x + Cell, y), vertex(x, y + Cell),
                                       vertex(x + Cell, y + Cell)};
            for (int corner : {0, 1, 2, 1, 3, 2}) triangles.push_back(corners[corner]);
        }
    painter.DrawTriangles(nullptr, place, triangles);
}

void TutorialWindowView::OnInitialized(const CustomObject& payload) {
    payload.TryGetValue(_screen);
    _opened = FrameClock::Now();
    if (_screen.DisableFade) _darkness->SetAlpha(0);
    _darkness->Clicked.Subscribe(this, &TutorialWindowView::OnTap);
    _finger->Object().SetActive(false);
    for (const HighlightedObjectDataModel& highlight : _screen.HighlightedObjectData)
        if (highlight.MittenAnimationType != MittenAnimationType::None) {
            _finger->Object().SetActive(true);
            _finger->Play(0, NameOf(highlight.MittenAnimationType), true)->Speed = 0.5f;
        }
    ShowPhrase();
    OnFrame();
}

void TutorialWindowView::ShowPhrase() {
    _phrase->SetActive(_screen.Phrase.has_value());
    if (!_screen.Phrase) return;
    const PhraseCustomDataModel& phrase = *_screen.Phrase;
    std::string key = Format("Tutorial/tutorial.{0}.{1}.text", static_cast<int>(phrase.Type), phrase.Index);
    _phraseText->SetText(phrase.CustomText.empty() ? Localize(key) : phrase.CustomText);
    if (SceneObject* place = _phrasePlaces->GetPosition(phrase.DirectionType))
        _phrase->SetPosition(place->Position().XY());
}

Rect TutorialWindowView::PlaceOf(const HighlightedObjectDataModel& highlight) const {
    const SceneObject& object = *highlight.HighlightedObjectTransform;
    Affine toWindow = Canvas::ToScreen(Object()).Inverse() * Canvas::ToScreen(object);
    UiRect* rect = UiRect::Find(object);
    Rect own = rect ? rect->Area() : Rect::Around({}, {});
    Rect place = toWindow.Around(own);
    // What stands in the world is measured in its units.
    float unit = rect ? 1 : Length(toWindow.Direction({1 / object.Scale().X, 0}));
    Vector2 size = highlight.Size > 0 ? Vector2{highlight.Size, highlight.Size} * unit : place.Size() * 1.1f;
    if (highlight.Scale) size = size * *highlight.Scale;
    return Rect::Around(place.Centre() + highlight.Offset * unit, size);
}

void TutorialWindowView::OnFrame() {
    _darkness->Holes.clear();
    for (const HighlightedObjectDataModel& highlight : _screen.HighlightedObjectData) {
        if (!highlight.HighlightedObjectTransform) continue;
        Rect place = PlaceOf(highlight);
        _darkness->Holes.push_back(place);
        if (highlight.MittenAnimationType != MittenAnimationType::None)
            _finger->Object().SetLocalPosition(place.Centre());
    }
}

// ---- Taps

void TutorialWindowView::OnTap(const Finger& finger) {
    double now = FrameClock::Now();
    bool isDouble = now - std::exchange(_lastTap, now) < DoubleTapDelay;
    Vector2 point = Canvas::ToScreen(Object()).Inverse() * finger.Position;
    for (const HighlightedObjectDataModel& highlight : _screen.HighlightedObjectData)
        if (highlight.IsObjectsClickable && highlight.HighlightedObjectTransform &&
            PlaceOf(highlight).Contains(point)) {
            if (isDouble || !highlight.DoubleClick) GoOn();
            return;
        }
    if (_screen.Directive() && !_screen.EndsElsewhere) {
        if (_screen.MissClickAction) _screen.MissClickAction();
    } else if (now - _opened > TapGuard) {
        if (_screen.Directive())
            _screen.MissClickAction();
        else
            GoOn();
    }
}

void TutorialWindowView::GoOn() {
    if (auto next = std::exchange(_screen.NextAction, {})) next();
}
