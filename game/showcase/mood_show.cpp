#include "game/showcase/mood_show.h"

#include "engine/base/random.h"
#include "engine/device/sound.h"
#include "engine/device/touch.h"
#include "engine/scene/camera.h"
#include "engine/scene/component_class.h"
#include "engine/scene/scene.h"
#include "engine/scene/skeleton.h"
#include "engine/scene/touch_area.h"

COMPONENT(MoodShow)

namespace {
constexpr int MoodTrack = 1, BlinkTrack = 2;
}

Skeleton& MoodShow::Figure() const { return *Object().Find<Skeleton>(); }

void MoodShow::OnStart() {
    Figure().Completed.Subscribe(this, &MoodShow::OnAnimationCompleted);
    Touch::Down().Subscribe(this, &MoodShow::OnTouchDown);
    SetMood(_mood);
    StartTask(this, ChangeMoods(*this));
    StartTask(this, Blink(*this));
}

void MoodShow::SetMood(ShownMood mood) {
    _mood = mood;
    Figure().Play(MoodTrack, NameOf(mood), true);
}

void MoodShow::OnTouchDown(Finger& finger) {
    Camera* camera = Scene().MainCamera();
    if (finger.BeganOverUi || finger.IsUsed || !camera) return;
    TouchArea* touched = TouchArea::Find(Scene(), camera->ToWorld(finger.Position));
    if (!touched || &touched->Object() != &Object()) return;
    Sound::Play("VisitorEnter");
    SetMood(ShownMood::Happy);
}

void MoodShow::OnAnimationCompleted(SkeletonEntry& entry) {
    if (entry.Name() == "Blink") Figure().ClearTrack(BlinkTrack);
}

Task<> MoodShow::ChangeMoods(MoodShow& guest) {
    while (true) {
        co_await Delay(Random::Shared().Between(6, 12));
        bool isAtEnd = guest._mood == ShownMood::RageQuit;
        guest.SetMood(isAtEnd ? ShownMood::Happy : static_cast<ShownMood>(static_cast<int>(guest._mood) + 1));
    }
}

Task<> MoodShow::Blink(MoodShow& guest) {
    while (true) {
        co_await Delay(Random::Shared().Between(1.5f, 5));
        bool hasOpenEyes = guest._mood == ShownMood::Likely || guest._mood == ShownMood::Worried;
        if (hasOpenEyes) guest.Figure().Play(BlinkTrack, "Blink");
    }
}
