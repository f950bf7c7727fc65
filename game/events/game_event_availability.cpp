#include "game/events/game_event_availability.h"

#include "game/events/event_calendar.h"
#include "game/level/level_progress.h"
#include "game/storage/user_game_data.h"

bool GameEventAvailabilityProvider::IsAvailableForRun(GameEventType gameEventType, const DateTime& lastFinishDateUtc) {
    const GameEventRunModel* run = _config.GetRunEventModel(gameEventType);
    if (!run || _levels.MaxAvailableLevel() < run->MinimumAvailableLevel) return false;
    EventPeriodDatesCalendar calendar(run->Calendar);
    calendar.UpdateCurrentDate(lastFinishDateUtc);
    return calendar.CanStartByCalendar();
}

bool GameEventAvailabilityProvider::IsNeedShowPaintPicture() {
    for (const auto& one : _save.GetUserData<GameEventsDataModel>(UserDataType::GameEventDataModel).CurrentGameEvents)
        if (one && one->EventType == GameEventType::PaintPictures) return one->NeedsSceneFirst();
    return false;
}
