#include "game/showcase/pause_window.h"

#include "engine/application/scenes.h"
#include "engine/device/music.h"
#include "engine/device/sound.h"
#include "engine/inject/container.h"
#include "engine/scene/component_class.h"
#include "engine/scene/object_motion.h"
#include "game/frame/scenes/scene_type.h"
#include "game/frame/time/update_manager.h"

COMPONENT(PauseWindow)

/// Nothing burns meanwhile.
static void PauseLevel(bool isPaused) {
    if (Scenes::Current() == static_cast<int>(SceneType::Core) && Scenes::Services())
        Scenes::Services()->Get<IMainUpdateManager>().SetPauseState(isPaused);
}

void PauseWindow::OnCreated() {
    PauseLevel(true);
    Sound::Play("WindowOpen");
    auto* all = Object().Find<CanvasGroup>();
    all->SetAlpha(0);
    _panel->SetLocalScale(0.7f);
    FadeTo(all, 1, 0.15f);
    ScaleTo(_panel, 1, 0.25f).Easing(Ease::OutBack);
}

void PauseWindow::OnStart() {
    _close->Clicked.Subscribe(this, &PauseWindow::Close);
    _continue->Clicked.Subscribe(this, &PauseWindow::Close);
    _music->SetValueSilently(Music::MasterVolume());
    _music->Changed.Subscribe(this, &PauseWindow::OnMusicChanged);
}

void PauseWindow::OnDestroyed() { PauseLevel(false); }

void PauseWindow::OnMusicChanged(float volume) { Music::SetMasterVolume(volume); }

void PauseWindow::Close() {
    auto* all = Object().Find<CanvasGroup>();
    all->SetTakesHits(false);
    KillTweensOf(_panel.Get());
    Sequence(this).Append(ScaleTo(_panel, 0.85f, 0.15f).Easing(Ease::InQuad)).Join(FadeTo(all, 0, 0.15f)).Then([this] {
        Object().Destroy();
    });
}
