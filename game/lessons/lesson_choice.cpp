#include "game/lessons/lesson_choice.h"

#include "engine/device/assets.h"
#include "game/lessons/quest_reminder.h"
#include "game/level/level_progress.h"
#include "game/tutorials/tutorials_progress.h"
#include "game/ui/windows/ui_manager_proxy.h"

#include <algorithm>
#include <stdexcept>

DESCRIBED(TutorialConfigModel)

static const AssetKind<TutorialConfigModel> tutorials("config/tutorials");

using Name = TutorialNameType;

TutorialFacade::TutorialFacade(const std::vector<const TutorialConfigModel*>& tables, IProgressProvider& progress,
                               ITutorialsProgressProvider& tutorialsProgress, IUIManagerProxy& uiManager,
                               IRemindTutorialChecker& reminder)
    : _progress(progress), _tutorialsProgress(tutorialsProgress), _uiManager(uiManager), _reminder(reminder) {
    for (const TutorialConfigModel* table : tables) std::ranges::copy(table->Tutorials, std::back_inserter(_tutorials));
}

TutorialNameType TutorialFacade::OnTutorialEvent(TutorialStartEventType eventType, const CustomObject& customObject) {
    const TutorialModel* tutorial = GetTutorial(eventType);
    if (!tutorial) return Name::None;
    if (tutorial->ScenarioType == WindowScenarioType::TutorialRemindQuestBook2 && !_reminder.CheckToShowTutorialPt2())
        return Name::None;
    _tutorialsProgress.SetActiveTutorial(tutorial->NameType); // it may be over at once
    _uiManager.ExecuteModalScenario(tutorial->ScenarioType, customObject);
    return tutorial->NameType;
}

const TutorialModel* TutorialFacade::GetTutorial(TutorialStartEventType eventType) const {
    std::vector<const TutorialModel*> candidates = FindCandidates(eventType);
    auto isDue = [this](const TutorialModel* one) { return !_tutorialsProgress.IsTutorialComplete(one->NameType); };
    bool isFirstQuestDue = std::ranges::any_of(candidates, [&](const TutorialModel* one) {
        return (one->NameType == Name::QuestBook2 || one->NameType == Name::PlayButton) && isDue(one);
    });
    if (isFirstQuestDue)
        std::erase_if(candidates, [](const TutorialModel* one) { return one->NameType == Name::QuestBookReminder; });
    std::ranges::stable_sort(candidates, {}, [](const TutorialModel* one) { return one->LevelNumber > 0; });
    auto found = std::ranges::find_if(candidates, isDue);
    return found == candidates.end() ? nullptr : *found;
}

/// Only the lesson about the daily gift can be made up for on a later level.
std::vector<const TutorialModel*> TutorialFacade::FindCandidates(TutorialStartEventType eventType) const {
    int level = _progress.MaxAvailableLevel();
    std::vector<const TutorialModel*> fitting, late;
    for (const TutorialModel& one : _tutorials) {
        if (one.TutorialEvent != eventType) continue;
        if (one.LevelNumber == 0 || one.LevelNumber == level) fitting.push_back(&one);
        if (one.NameType == Name::DailyGift && one.LevelNumber <= level) late.push_back(&one);
    }
    return fitting.empty() ? late : fitting;
}

void TutorialFacade::SaveAllTutorialByStartEvent(TutorialStartEventType eventType) {
    for (const TutorialModel& one : _tutorials)
        if (one.TutorialEvent == eventType) _tutorialsProgress.SaveTutorial(one.NameType);
}

void TutorialFacade::ClearProgressByEvent(TutorialStartEventType eventType) {
    for (const TutorialModel& one : _tutorials)
        if (one.TutorialEvent == eventType) _tutorialsProgress.DeleteTutorial(one.NameType);
}

Event<TutorialNameType>& TutorialFacade::OnTutorialComplete() { return _tutorialsProgress.OnTutorialComplete(); }
bool TutorialFacade::IsTutorialActive() const { return _tutorialsProgress.IsTutorialActive(); }

int TutorialFacade::GetTutorialLevelByName(TutorialNameType nameType) {
    auto found = std::ranges::find(_tutorials, nameType, &TutorialModel::NameType);
    if (found == _tutorials.end()) throw std::runtime_error(Format("There is no tutorial {0}", nameType));
    return found->LevelNumber;
}

void TutorialFacade::Initialize() {
    if (_progress.MaxAvailableLevel() > 1 && !_tutorialsProgress.IsTutorialComplete(Name::TeachToCookPancake))
        SkipPastTutorials();
}

/// They come again and again, or later than their level.
static bool IsNeverPast(TutorialNameType nameType) {
    return nameType == Name::NewDishwareInfoTutorial || nameType == Name::QuestBookReminder ||
           nameType == Name::DailyGift;
}

void TutorialFacade::SkipPastTutorials() {
    auto isPast = [level = _progress.MaxAvailableLevel()](const TutorialModel& one) {
        bool wasOpen = one.NameType == Name::UpgradeShopTutorial; // the shop opened with its level
        return one.LevelNumber < level + (wasOpen ? 1 : 0) && !IsNeverPast(one.NameType);
    };
    for (const TutorialModel& one : _tutorials)
        if (isPast(one) && !_tutorialsProgress.IsTutorialComplete(one.NameType))
            _tutorialsProgress.SaveTutorialToCache(one.NameType);
    _tutorialsProgress.SaveCachedTutorials();
}
