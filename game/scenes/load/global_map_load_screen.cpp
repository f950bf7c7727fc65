#include "game/scenes/load/global_map_load_screen.h"

#include "engine/scene/component_class.h"
#include "engine/ui/ui_motion.h"
#include "game/cheats/log_viewer.h"
#include "game/frame/sound/sound_provider.h"

DESCRIBED(CloudPositions)
COMPONENT(GlobalMapLoadScreenAnimationView)
COMPONENT(GlobalMapLoadScreen)

// ---- Clouds

void GlobalMapLoadScreenAnimationView::Show(std::function<void()> onFinish) {
    Play(true, _showEase, std::move(onFinish));
}
void GlobalMapLoadScreenAnimationView::Hide(std::function<void()> onFinish) {
    Play(false, _hideEase, std::move(onFinish));
}

void GlobalMapLoadScreenAnimationView::Play(bool isShowing, Ease ease, std::function<void()> onFinish) {
    _sequence.Kill();
    _sequence = Sequence(this);
    for (const CloudPositions& cloud : _clouds) {
        UiRect& place = *cloud.CloudRt;
        place.SetAnchoredPosition(isShowing ? cloud.HidePos : cloud.ShowPos);
        place.SetSize(isShowing ? cloud.HideSize : cloud.ShowSize);
        Vector2 position = isShowing ? cloud.ShowPos : cloud.HidePos;
        Vector2 size = isShowing ? cloud.ShowSize : cloud.HideSize;
        _sequence.Insert(0, MoveAnchoredTo(place, position, _duration).Easing(ease));
        _sequence.Insert(0, ResizeTo(place, size, _duration).Easing(ease));
    }
    if (onFinish) _sequence.Then(std::move(onFinish));
}

// ---- The screen

void GlobalMapLoadScreen::Init(ISoundProvider& soundProvider, bool isCheatEnabled) {
    _soundProvider = &soundProvider;
    LogViewer::AttachTo(*_showConsoleButton, isCheatEnabled);
}

void GlobalMapLoadScreen::PlayCloudSound() {
    if (_soundProvider) _soundProvider->PlaySound(SoundGroup::GlobalMap_Clouds);
}

void GlobalMapLoadScreen::StartUnwrap(std::function<void()> onFinish) {
    _plannedHide.Cancel();
    Show();
    _animationView->Show(std::move(onFinish));
    PlayCloudSound();
}

void GlobalMapLoadScreen::HideWithDelay(float delay, std::function<void()> callback) {
    _plannedHide.Cancel();
    _plannedHide = After(this, delay, [this, callback = std::move(callback)] {
        PlayCloudSound();
        _animationView->Hide([this] { Hide(); });
        callback(); // it may ask for the next scene, and the clouds close again
    });
}
