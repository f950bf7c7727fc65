#include "game/events/game_event_progress.h"

#include "engine/base/describe.h"
#include "engine/base/text.h"
#include "engine/data/json_document.h"
#include "game/storage/json_converter.h"

#include <map>

static const StoredReader reader(&StoredReader::ReadObjectsOnly<GameEventsDataModel>);

static std::map<GameEventType, GameEventProgressRef (*)()>& Classes() {
    static std::map<GameEventType, GameEventProgressRef (*)()> classes;
    return classes;
}

GameEventProgressClass::GameEventProgressClass(GameEventProgressRef (*make)()) { Classes()[make()->EventType] = make; }

GameEventProgressRef MakeGameEventProgress(int64_t gameEventType) {
    auto type = static_cast<GameEventType>(gameEventType);
    auto found = Classes().find(type);
    if (found == Classes().end()) throw JsonError(Format("Add {0} to GameEventsProgressJsonConverter!", type));
    return found->second();
}

DESCRIBED(GameEventsDataModel)

void BaseGameEventProgressModel::DropProgress() {
    Rewards.clear();
    StagesProgress.clear();
    EventNumber = 0;
    State = GameEventState::None;
}
