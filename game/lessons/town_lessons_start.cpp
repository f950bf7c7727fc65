#include "game/lessons/town_lessons_start.h"

#include "engine/base/boundary.h"
#include "game/lessons/quest_reminder.h"
#include "game/ui/windows/town_feature.h"

#include <algorithm>

bool MetaGameTutorialAutoRun::TryAutoRunMetaTutorials() {
    if (_reminder.NeedToShowRemindTutorialPt1()) return TryStart(TutorialStartEventType::QuestReminderTutorialPt1);
    if (TryStart(TutorialStartEventType::MetagameWindow)) return true;
    return std::ranges::any_of(_features, [this](ITownFeature* feature) {
        auto due = TutorialStartEventType::None;
        Guarded("lesson of a feature", *feature, [&] { due = feature->DueLesson(); });
        return due != TutorialStartEventType::None && TryStart(due);
    });
}

bool MetaGameTutorialAutoRun::TryStart(TutorialStartEventType eventType) {
    return _tutorials.OnTutorialEvent(eventType, {}) != TutorialNameType::None;
}
