#include "game/lessons/lesson_window.h"

#include "engine/base/frame_clock.h"
#include "engine/device/screen.h"
#include "engine/device/touch.h"
#include "engine/scene/component_class.h"
#include "engine/scene/object_motion.h"
#include "engine/scene/scene.h"
#include "engine/ui/canvas.h"
#include "game/ui/windows/window_controller_factory.h"

#include <algorithm>

COMPONENT(TutorialWindowView)
WINDOW_CONTROLLER(TutorialWindow, WindowController)

namespace {
constexpr float TapGuard = 1; // so long the player cannot tap away what he has not read
constexpr float GlideTime = 0.35f, FadeTime = 0.25f;
} // namespace

void TutorialWindowView::OnInitialized(const CustomObject& payload) {
    payload.TryGetValue(_screen);
    _opened = FrameClock::Unhurried();
    if (_screen.Phrase || !_screen.HighlightedObjectData.empty()) PlaySound(SoundGroup::TutorialWndOpen);
    _darkness->Clicked.Subscribe(this, &TutorialWindowView::OnTap);

    Ref<TutorialWindowView> former = FindFormer();
    MakeLights(former.Get());
    float dark = _darkness->Color().A;
    _darkness->SetAlpha(former ? former->_darkness->Color().A : 0);
    FadeTo(_darkness, _screen.DisableFade ? 0 : dark, FadeTime);
    if (former) former->HandOver();

    _hint->SetAlpha(0);
    After(this, TapGuard, [this] {
        if (!Wanted() && _screen.NextAction) FadeTo(_hint, 1, FadeTime);
    });
    ShowPhrase();
    MoveLights();
    PlacePhrase();
    bool goesOnSpeaking = former && former->_phrasePlace && _phrasePlace;
    if (goesOnSpeaking) {
        former->_phrase->SetActive(false);
        _phrase->SetLocalPosition(former->_phrase->LocalPosition());
        MoveLocalTo(_phrase, *_phrasePlace, GlideTime);
    }
    if (former && !goesOnSpeaking) former->_phrase->SetParent(&Object()); // else it would be seen to go in the dark
    _phrase->SetLocalScale(goesOnSpeaking ? 0.85f : 0);
    ScaleTo(_phrase, 1, 0.5f).Easing(Ease::OutBack);
}

void TutorialWindowView::OnLateFrame() {
    MoveLights();
    if (!_isGoing) PlacePhrase();
}

void TutorialWindowView::OnClose() {
    _isGoing = true;
    KillTweensOf(_darkness.Get());
    FadeTo(_darkness, 0, _hideDuration);
    FadeTo(_marks, 0, _hideDuration);
    KillTweensOf(_phrase.Get());
    ScaleTo(_phrase, 0, _hideDuration).Easing(Ease::InBack);
}

// ---- The lights

/// The screen before this one, which is still seen to go.
Ref<TutorialWindowView> TutorialWindowView::FindFormer() const {
    Ref<TutorialWindowView> former;
    for (TutorialWindowView* window : Scene().FindAll<TutorialWindowView>())
        if (window != this && window->_isGoing) former = window;
    return former;
}

void TutorialWindowView::HandOver() {
    _darkness->SetShown(false);
    _marks->Object().SetActive(false);
}

/// Each one begins where the last screen had one.
void TutorialWindowView::MakeLights(const TutorialWindowView* former) {
    size_t formerCount = former ? former->_lights.size() : 0;
    for (size_t i = 0; i < std::max(formerCount, _screen.HighlightedObjectData.size()); i++) {
        Light light{.Mark = _mark->Object().Copy(&_marks->Object()).Find<LessonMark>()};
        if (i < _screen.HighlightedObjectData.size()) {
            light.Highlight = &_screen.HighlightedObjectData[i];
            light.Mark->Init(*light.Highlight);
        } else {
            light.Mark->Init({.HideRing = true});
        }
        if (i < formerCount && former->_lights[i].Mark->Light() > 0) {
            light.From = former->_lights[i].Mark->Place();
            light.FromLight = former->_lights[i].Mark->Light();
        }
        _lights.push_back(light);
    }
    _mark->Object().SetActive(false);
}

void TutorialWindowView::MoveLights() {
    float share = std::min(static_cast<float>(FrameClock::Unhurried() - _opened) / GlideTime, 1.0f);
    share = Eased(Ease::InOutSine, share);
    for (const Light& light : _lights) {
        bool isSeen = light.Highlight && IsSeen(*light.Highlight);
        if (!_isGoing) light.Mark->SetLight(Lerp(light.FromLight, isSeen ? 1 : 0, share));
        Rect place = isSeen ? KeptOnScreen(PlaceOf(*light.Highlight)) : light.From.value_or(light.Mark->Place());
        if (light.From) place = {Lerp(light.From->Min, place.Min, share), Lerp(light.From->Max, place.Max, share)};
        light.Mark->Put(place, isSeen ? UnitOf(*light.Highlight) : 1);
    }
}

/// Points of the window for a unit in which the place of a thing is measured: in the kitchen that of its world.
float TutorialWindowView::UnitOf(const HighlightedObjectDataModel& highlight) const {
    const SceneObject& object = *highlight.HighlightedObjectTransform;
    const Camera* camera = object.Scene()->MainCamera();
    if (object.FindAbove<Canvas>() || !camera) return 1;
    return Length(Canvas::ToScreen(Object()).Inverse().Direction(camera->ToScreen().Direction({1, 0})));
}

Rect TutorialWindowView::PlaceOf(const HighlightedObjectDataModel& highlight) const {
    constexpr float Around = 1.1f;
    const SceneObject& object = *highlight.HighlightedObjectTransform;
    UiRect* rect = UiRect::Find(object);
    Rect place = (Canvas::ToScreen(Object()).Inverse() * Canvas::ToScreen(object)).Around(rect ? rect->Area() : Rect());
    float unit = UnitOf(highlight), longest = std::max(place.Width(), place.Height());
    float size = highlight.Size > 0 ? highlight.Size * unit : longest;
    Vector2 shape = longest > 0 ? place.Size() / longest * Around : Vector2{1, 1};
    return Rect::Around(place.Centre() + highlight.Offset * unit, highlight.Scale.value_or(shape) * size);
}

/// So that its ring is seen, too.
Rect TutorialWindowView::KeptOnScreen(const Rect& light) const {
    constexpr float Edge = 14;
    Rect screen = UiRect::Of(Object()).Area();
    Rect seen = light.CutBy({screen.Min + Vector2{Edge, Edge}, screen.Max - Vector2{Edge, Edge}});
    return seen.IsEmpty() ? light : seen;
}

// ---- What the mascot says

void TutorialWindowView::ShowPhrase() {
    _phrase->SetActive(_screen.Phrase.has_value());
    if (!_screen.Phrase) return;
    const PhraseCustomDataModel& phrase = *_screen.Phrase;
    std::string key = Format("Tutorial/tutorial.{0}.{1}.text", static_cast<int>(phrase.Type), phrase.Index);
    _phraseText->SetText(phrase.CustomText.empty() ? Localize(key) : phrase.CustomText);
    for (size_t i = 0; i < _faces.size(); i++) _faces[i]->SetActive(i == static_cast<size_t>(phrase.Face));
}

/// Where the lesson wants it. When it would hide there what is shown, it goes to the nearest place where it does not.
void TutorialWindowView::PlacePhrase() {
    if (!_screen.Phrase) return;
    constexpr float Margin = 30;
    Rect room = Canvas::ToScreen(Object()).Inverse().Around(Screen::SafeArea());
    Vector2 edge = UiRect::Of(*_phrase).Size() / 2 + Vector2{Margin, Margin};
    room = {room.Min + edge, room.Max - edge};
    auto placeOf = [&](DirectionType direction) {
        int number = static_cast<int>(direction) - 1;
        return room.At({static_cast<float>(number % 3) / 2, 1 - static_cast<float>(number / 3) / 2});
    };
    Vector2 wanted = _screen.Phrase->Position.value_or(placeOf(_screen.Phrase->DirectionType));
    Vector2 best = _phrasePlace.value_or(wanted);
    float hidden = HiddenBy(best);
    if (hidden > 0) {
        std::vector<Vector2> places;
        for (DirectionType direction : ValuesOf<DirectionType>()) places.push_back(placeOf(direction));
        std::ranges::sort(places, {}, [&](Vector2 place) { return Distance(place, wanted); });
        for (Vector2 place : places)
            if (float less = HiddenBy(place); less < hidden * 0.7f) {
                best = place;
                hidden = less;
            }
    }
    best = {std::clamp(best.X, room.Min.X, room.Max.X), std::clamp(best.Y, room.Min.Y, room.Max.Y)};
    if (_phrasePlace == best) return;
    if (_phrasePlace)
        MoveLocalTo(_phrase, best, GlideTime);
    else
        _phrase->SetLocalPosition(best);
    _phrasePlace = best;
}

/// How much of what is shown.
float TutorialWindowView::HiddenBy(Vector2 phrasePlace) const {
    Rect phrase = Rect::Around(phrasePlace, UiRect::Of(*_phrase).Size());
    float hidden = 0;
    for (const Light& light : _lights) {
        if (!light.Highlight || !IsSeen(*light.Highlight)) continue;
        Rect common = light.Mark->AreaAt(PlaceOf(*light.Highlight)).CutBy(phrase);
        if (!common.IsEmpty()) hidden += common.Width() * common.Height();
    }
    return hidden;
}

// ---- Taps

bool TutorialWindowView::IsSeen(const HighlightedObjectDataModel& highlight) {
    return highlight.HighlightedObjectTransform && highlight.HighlightedObjectTransform->IsActiveInTree();
}

const HighlightedObjectDataModel* TutorialWindowView::Wanted() const {
    auto wanted = std::ranges::find_if(_screen.HighlightedObjectData, [](const HighlightedObjectDataModel& one) {
        return one.IsObjectsClickable && IsSeen(one);
    });
    return wanted == _screen.HighlightedObjectData.end() ? nullptr : &*wanted;
}

/// As under the finger that the window has kept from it. What stands in the kitchen answers by itself.
static void Yield(const SceneObject& object) {
    UiRect* rect = UiRect::Find(object);
    if (!rect) return;
    TweenNumber(rect, 0.9f, 1, 0.3f, [rect](float scale) { rect->SetLookScale(scale); }).Easing(Ease::OutBack);
}

void TutorialWindowView::OnTap(const Finger& finger) {
    constexpr Vector2 Fingertip{110, 110}; // smaller things are as easy to hit
    constexpr int Insisting = 4;           // a child's two taps are too slow: whoever goes on tapping means it
    if (_isGoing) return;
    Vector2 point = Canvas::ToScreen(Object()).Inverse() * finger.Position;
    const HighlightedObjectDataModel* before = std::exchange(_lastTapped, nullptr);
    for (const HighlightedObjectDataModel& highlight : _screen.HighlightedObjectData) {
        if (!highlight.IsObjectsClickable || !IsSeen(highlight)) continue;
        Rect place = PlaceOf(highlight);
        if (!place.Including(Rect::Around(place.Centre(), Fingertip)).Contains(point)) continue;
        _lastTapped = &highlight;
        _tapsOnIt = before == &highlight ? _tapsOnIt + 1 : 1;
        if (highlight.DoubleClick && _tapsOnIt < (finger.TapCount < 2 ? Insisting : 2)) return;
        Yield(*highlight.HighlightedObjectTransform);
        return GoOn();
    }
    bool isRead = FrameClock::Unhurried() - _opened > TapGuard;
    if (!Wanted()) {
        if (isRead) GoOn();
        return;
    }
    for (const Light& light : _lights) light.Mark->Nudge();
    if (_screen.MissClickAction && (isRead || !_screen.EndsElsewhere)) _screen.MissClickAction();
}

void TutorialWindowView::GoOn() {
    if (auto next = std::exchange(_screen.NextAction, {})) next();
}
