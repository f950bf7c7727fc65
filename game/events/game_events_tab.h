// The timed events on the developers' panel: each can be begun, led through its stages and ended at any time.
#pragma once
#include "game/cheats/cheat_tab.h"
#include "game/events/event_strategy.h"
#include "game/frame/time/timer_view.h"

class GameEventFacadeObject;
class GameEventLauncher;
class IGameEventBundleDownloader;
class ILoadScreenPresenter;
class IPrefabTypeResourcesProvider;
class IWindowPrefabProvider;
template <class T>
class ProxyTimerViewStorage;

struct GameEventsTabServices {
    GameEventLauncher& Events;
    GameEventStateObserver& States;
    ProxyTimerViewStorage<GameEventType>& Timers;
    ITutorialFacade& Lessons;
    ILoadScreenPresenter& Scenes;
    // For one whose files are not here yet.
    IGameEventBundleDownloader& Downloader;
    IPrefabTypeResourcesProvider& Pieces;
    IWindowPrefabProvider& Windows;
};

class GameEventsTab : public CheatTabOf<GameEventsTabServices>, public IKeyedTimerView<GameEventType> {
public:
    ~GameEventsTab() override;
    GameEventType Key() const override { return _timed; }
    void SetTimeLeft(float seconds) override;

protected:
    void Build(CheatForm& form) override;

private:
    void OnShown() override;
    void OnHidden() override { ShowTimeOf(GameEventType::None); }
    /// Null when it has not been made.
    GameEventFacadeObject* Chosen() const;
    void OnStateChanged(GameEventType type, GameEventState state);

    void ShowTimeOf(GameEventType type);
    void ShowButtons(GameEventState state);
    void ShowTexts(const GameEventFacadeObject& event);
    std::string ProgressOf(const GameEventFacadeObject& event) const;

    void StartOrFinish();
    void DropProgress();
    void AddProgress(int count);
    void FinishStage();
    void ForgetLessons();
    void Download();
    Task<> UseWhatHasArrived();

    Ref<Dropdown> _event;
    Ref<SceneObject> _controls;
    Ref<Label> _status, _timer, _progress, _downloadState;
    Ref<Button> _startOrFinish, _reset, _finishStage, _download;
    Ref<CheatInput> _add;
    GameEventType _timed = GameEventType::None; // whose timer is shown
};
