#include "game/events/game_event_launcher.h"

#include "game/content/loading/game_event_resources.h"
#include "game/events/running_events.h"
#include "game/frame/log/logger.h"
#include "game/storage/user_game_data.h"

GameEventLauncher::GameEventLauncher(const GameEventFacadeObject::Services& services, IGameEventConfigProvider& config,
                                     IGameEventResourcesProvider& resources)
    : _services(services),
      _config(config),
      _resources(resources),
      _progress(services.Save.GetUserData<GameEventsDataModel>(UserDataType::GameEventDataModel)) {}

std::vector<IGameEventScenarioFacade*> GameEventLauncher::AllEvents() {
    std::vector<IGameEventScenarioFacade*> all;
    for (const auto& one : _events) all.push_back(one.get());
    return all;
}

GameEventFacadeObject* GameEventLauncher::GetGameEvent(GameEventType type) {
    for (const auto& one : _events)
        if (one->EventName() == type) return one.get();
    return nullptr;
}

// ---- They are made

void GameEventLauncher::NotifySignal(const SceneResourceLoadSignal& signal) {
    if (signal.SceneType == SceneType::Meta) StartTask(this, Initialize(*this));
}

Task<> GameEventLauncher::UpdateGameEventsAfterDownload() {
    co_await Initialize(*this);
    TryLunchEvents();
}

/// Two may run at once, so what one has made while the other waited is not made again.
Task<> GameEventLauncher::Initialize(GameEventLauncher& events) {
    for (GameEventType type : events._config.AllExistsGameEventTypes()) {
        if (!events._services.Running.Knows(type) || events.GetGameEvent(type)) continue;
        if (co_await events._resources.IsLoaded(type) && !events.GetGameEvent(type)) events.Make(type);
    }
    for (const auto& one : events._events) one->InitAtStart();
}

/// What cannot be made keeps its record.
void GameEventLauncher::Make(GameEventType type) {
    const GameEventModel* stages = _config.GetGameEventModel(type);
    const GameEventRunModel* run = _config.GetRunEventModel(type);
    if (!run) Logger::LogError(Format("{0} {1} is NuLL", "GameEventRunModel", type));
    if (!stages || !run) return;
    auto& records = _progress.CurrentGameEvents;
    auto record = std::ranges::find_if(records, [type](const auto& one) { return one && one->EventType == type; });
    if (record == records.end()) record = records.insert(record, MakeGameEventProgress(static_cast<int64_t>(type)));
    _events.push_back(std::make_unique<GameEventFacadeObject>(_services, *run, _config.GetGameEventScenario(type),
                                                              GameEventProgress(stages->Stages, *record)));
}

void GameEventLauncher::NotifySignal(const SceneReadySignal& signal) {
    if (signal.IsLoaded && signal.SceneType == SceneType::Meta) TryLunchEvents();
}

void GameEventLauncher::TryLunchEvents() {
    for (const auto& one : _events) one->TryLunchEvent();
}
