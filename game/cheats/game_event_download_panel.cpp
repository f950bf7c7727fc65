#include "game/cheats/game_event_download_panel.h"

#include "engine/scene/component_class.h"
#include "engine/ui/button.h"
#include "engine/ui/label.h"
#include "engine/ui/slider.h"
#include "game/content/download/game_event_resources.h"
#include "game/content/loading/prefab_type_resources.h"
#include "game/events/game_event_launcher.h"
#include "game/ui/windows/window_prefabs.h"

COMPONENT(GameEventDownloadBundlePanel)

void GameEventDownloadBundlePanel::OnCreated() {
    _startDownloadButton->Clicked.Subscribe(this, &GameEventDownloadBundlePanel::OnStartDownload);
}

void GameEventDownloadBundlePanel::Show(GameEventType gameEventType,
                                        const GameEventCheatsInfrastructure& infrastructure) {
    Object().SetActive(true);
    _titleText->SetText(NameOf(gameEventType));
    _gameEventType = gameEventType;
    _infrastructure.emplace(infrastructure);
    _progressText->SetText("");
    _progressSlider->SetValue(0);
}

void GameEventDownloadBundlePanel::OnStartDownload() {
    if (!_infrastructure) return;
    _progressText->SetText("Downloading...");
    // The download outlives the panel.
    Ref<GameEventDownloadBundlePanel> panel = this;
    _infrastructure->Downloader.Download(
        _gameEventType,
        [panel](bool isSuccess) {
            if (panel) panel->OnResult(isSuccess);
        },
        [panel](float progress) {
            if (panel) panel->_progressSlider->SetValue(progress);
        });
}

void GameEventDownloadBundlePanel::OnResult(bool isSuccess) {
    _progressText->SetText(isSuccess ? "Success" : "Error");
    if (isSuccess) StartTask(this, UseWhatHasArrived());
}

Task<> GameEventDownloadBundlePanel::UseWhatHasArrived() {
    _infrastructure->PrefabTypeResourcesProvider.Init(SceneType::Meta);
    _infrastructure->WindowPrefabProvider.Init(SceneType::Meta);
    co_await _infrastructure->GameEventLauncher.UpdateGameEventsAfterDownload();
    SuccessDownload();
}
