#include "game/events/event_config.h"

#include "engine/base/describe.h"
#include "engine/device/assets.h"
#include "game/frame/log/logger.h"
#include "game/frame/settings/shipped_config.h"
#include "game/storage/config_provider.h"

DESCRIBED(GameEventRunModelVersionable)
DESCRIBED(GameEventsConfigModel)
DESCRIBED(GameEventScenarios)

static const AssetKind<GameEventScenarios> greetingFiles("config/event-greetings");

GameEventConfigProvider::GameEventConfigProvider(IConfigProvider& config)
    : _runs(config.GetConfig<GameEventRunModelVersionable>(ConfigType::RunParamsGameEvent)),
      _stages(config.GetConfig<GameEventsConfigModel>(ConfigType::GameEventsStagesRewards)),
      _scenarios(Assets::Shipped().LoadNow("config/event-greetings").Result().As<GameEventScenarios>()) {
    for (GameEventType type : AllExistsGameEventTypes())
        if (std::ranges::count(_stages->GameEvents, type, &GameEventModel::Name) > 1)
            Logger::LogError(Format("Duplicate event model {0}!", type));
}

/// The first one of this name; null when there is none.
template <class T>
static const T* Find(const std::vector<T>& models, GameEventType type) {
    auto found = std::ranges::find(models, type, &T::Name);
    return found == models.end() ? nullptr : &*found;
}

const GameEventRunModel* GameEventConfigProvider::GetRunEventModel(GameEventType type) {
    return _runs ? Find(_runs->GameEventRunModels, type) : nullptr;
}

const GameEventModel* GameEventConfigProvider::GetGameEventModel(GameEventType type) {
    const GameEventModel* found = _stages ? Find(_stages->GameEvents, type) : nullptr;
    if (!found) Logger::LogError(Format("Event {0} not found!", type));
    return found;
}

const GameEventScenario& GameEventConfigProvider::GetGameEventScenario(GameEventType type) {
    static const GameEventScenario empty;
    const GameEventScenario* found = _scenarios ? Find(_scenarios->Scenarios, type) : nullptr;
    return found ? *found : empty;
}

std::vector<GameEventType> GameEventConfigProvider::AllExistsGameEventTypes() {
    std::vector<GameEventType> types;
    if (_stages)
        for (const GameEventModel& model : _stages->GameEvents)
            if (!std::ranges::count(types, model.Name)) types.push_back(model.Name);
    return types;
}
