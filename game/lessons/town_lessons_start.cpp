#include "game/lessons/town_lessons_start.h"

#include "game/events/game_event_facade.h"
#include "game/lessons/quest_reminder.h"
#include "game/tutorials/tutorials_progress.h"

bool MetaGameTutorialAutoRun::TryAutoRunMetaTutorials() {
    if (_reminder.NeedToShowRemindTutorialPt1()) return TryStart(TutorialStartEventType::QuestReminderTutorialPt1);
    if (TryStart(TutorialStartEventType::MetagameWindow)) return true;
    const IGameEventScenarioFacade* pictures = _events.GetGameEvent(GameEventType::PaintPictures);
    return pictures && pictures->State() == GameEventState::Working &&
           !_progress.IsTutorialComplete(TutorialNameType::PicturesGameEventMeta) &&
           TryStart(TutorialStartEventType::PictureGameEventWindowClosed);
}

bool MetaGameTutorialAutoRun::TryStart(TutorialStartEventType eventType) {
    return _tutorials.OnTutorialEvent(eventType, {}) != TutorialNameType::None;
}
