// Downloads the files of one timed event by hand: a part of the developer panel.
#pragma once
#include "engine/base/events.h"
#include "engine/base/tasks.h"
#include "engine/scene/component.h"
#include "engine/scene/object_reference.h"
#include "game/names/game_event_type.h"

class Button;
class IGameEventBundleDownloader;
class IGameEventLauncher;
class IPrefabTypeResourcesProvider;
class IWindowPrefabProvider;
class Label;
class Slider;

/// What the panel needs of the game.
struct GameEventCheatsInfrastructure {
    IGameEventBundleDownloader& Downloader;
    IGameEventLauncher& GameEventLauncher;
    IPrefabTypeResourcesProvider& PrefabTypeResourcesProvider;
    IWindowPrefabProvider& WindowPrefabProvider;
};

class GameEventDownloadBundlePanel final : public Component {
public:
    void Show(GameEventType gameEventType, const GameEventCheatsInfrastructure& infrastructure);
    /// The event can be used now.
    Event<> SuccessDownload;

    void OnCreated() override;
    void Describe(auto& field) {
        field("Title", _titleText);
        field("StartButton", _startDownloadButton);
        field("Progress", _progressSlider);
        field("ProgressText", _progressText);
    }

private:
    void OnStartDownload();
    void OnResult(bool isSuccess);
    Task<> UseWhatHasArrived();

    Ref<Label> _titleText, _progressText;
    Ref<Button> _startDownloadButton;
    Ref<Slider> _progressSlider;
    GameEventType _gameEventType = GameEventType::None;
    std::optional<GameEventCheatsInfrastructure> _infrastructure;
};
