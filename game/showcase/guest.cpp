#include "game/showcase/guest.h"

#include "engine/base/frame_clock.h"
#include "engine/device/sound.h"
#include "engine/scene/component_class.h"
#include "engine/scene/object_motion.h"

COMPONENT(Guest)

namespace {

constexpr int BodyTrack = 0, FaceTrack = 1;
constexpr float Outside = 13; // beyond the edge of the widest screen

GuestMood MoodAt(float patience) {
    if (patience > 0.6f) return GuestMood::Likely;
    return patience > 0.25f ? GuestMood::Worried : GuestMood::Mad;
}

} // namespace

void Guest::OnStart() {
    _barSize = _bar->Size();
    ShowPatience();
    _order->SetLocalScale(0);
    SetMood(MoodAt(_patience));
    Figure().Step(Random::Shared().Between(0, 4)); // nobody breathes in step with the others
    StartTask(this, Live(*this));
}

Task<> Guest::Live(Guest& guest) {
    SceneObject& object = guest.Object();
    Skeleton& figure = guest.Figure();
    float place = object.Position().X;
    for (size_t visit = 1;; visit++) {
        co_await Delay(Random::Shared().Between(0.2f, 0.8f));
        Sound::Play("BubbleOpen");
        ScaleTo(guest._order, 1, 0.4f).Easing(Ease::OutBack);
        guest._isWaiting = true;
        guest._isFedUp = Moment();
        co_await guest._isFedUp;
        guest._isWaiting = false;

        guest.SetMood(GuestMood::RageQuit);
        co_await ScaleTo(guest._order, 0, 0.2f).Easing(Ease::InBack);
        figure.SetOrderAbove(-10); // who walks passes behind those who stand
        figure.Play(BodyTrack, "WalkAngry", true);
        co_await MoveXTo(object, place < 0 ? -Outside : Outside, 2).Easing(Ease::InQuad);

        if (!guest._skins.empty()) figure.SetSkin(guest._skins[visit % guest._skins.size()]);
        figure.Play(FaceTrack, "Likely", true);
        figure.Play(BodyTrack, "Walk", true);
        co_await MoveXTo(object, place, 2.5f).Easing(Ease::OutSine);
        figure.SetOrderAbove(0);
        guest._patience = 1;
        guest.ShowPatience();
        guest.SetMood(GuestMood::Likely);
    }
}

void Guest::OnFrame() {
    if (!_isWaiting) return;
    float step = FrameClock::Step();
    if (_joy > 0) {
        _joy -= step;
        _patience = std::min(_patience + step, 1.0f);
    } else {
        _patience -= step / _patienceTime;
        SetMood(MoodAt(_patience));
    }
    ShowPatience();
    if (_patience <= 0) _isFedUp.Happen();
}

void Guest::OnTouched() {
    if (!_isWaiting) return;
    Sound::Play("DishGive");
    _joy = 2;
    _hearts->Restart();
    _mood = GuestMood::Happy;
    Figure().Play(FaceTrack, "Happy", true);
    Figure().Play(BodyTrack, "Thanks");
    Figure().Queue(BodyTrack, "HappyIdle", true);
}

void Guest::SetMood(GuestMood mood) {
    if (_mood == mood) return;
    _mood = mood;
    float tempo = Random::Shared().Between(0.85f, 1.15f);
    Figure().Play(FaceTrack, NameOf(mood), true)->Speed = tempo;
    bool isCalm = mood == GuestMood::Likely;
    Figure().Play(BodyTrack, isCalm ? "HappyAction" : "AngryAction");
    Figure().Queue(BodyTrack, isCalm ? "HappyIdle" : "AngryIdle", true)->Speed = tempo;
}

void Guest::ShowPatience() {
    float share = std::max(_patience, 0.0f);
    _bar->SetSize(_barSize * Vector2{1, share});
    _bar->SetColor(ValueAt(_barColors, share));
}
