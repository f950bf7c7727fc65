// Decides which lesson is due. Designers say in config/tutorials at which moment of which level each one begins.
#pragma once
#include "engine/base/fields.h"
#include "engine/base/records.h"
#include "engine/inject/hooks.h"
#include "game/names/window_scenario_type.h"
#include "game/tutorials/tutorial_facade.h"

#include <vector>

class IProgressProvider;
class IRemindTutorialChecker;
class ITutorialsProgressProvider;
class IUIManagerProxy;

struct TutorialModel {
    TutorialNameType NameType{};
    int LevelNumber = 0; // the highest open level of the player; 0 means any
    TutorialStartEventType TutorialEvent{};
    WindowScenarioType ScenarioType{};

    FIELDS(NameType, LevelNumber, TutorialEvent, ScenarioType)
};

/// An asset below "config/tutorials". A feature brings its own: without it, nobody waits for its lessons.
struct TutorialConfigModel {
    std::vector<TutorialModel> Tutorials;

    void Describe(auto& field) { field("Tutorials", Tutorials, Required); }
};

class TutorialFacade final : public ITutorialFacade, public IInitializable {
public:
    TutorialFacade(const std::vector<const TutorialConfigModel*>& tables, IProgressProvider& progress,
                   ITutorialsProgressProvider& tutorialsProgress, IUIManagerProxy& uiManager,
                   IRemindTutorialChecker& reminder);
    TutorialNameType OnTutorialEvent(TutorialStartEventType eventType, const CustomObject& customObject) override;
    bool CheckTutorial(TutorialStartEventType eventType) override { return GetTutorial(eventType); }
    void SaveAllTutorialByStartEvent(TutorialStartEventType eventType) override;
    void ClearProgressByEvent(TutorialStartEventType eventType) override;
    Event<TutorialNameType>& OnTutorialComplete() override;
    bool IsTutorialActive() const override;
    int GetTutorialLevelByName(TutorialNameType nameType) override;

    /// The game is older than its lessons: whoever has begun without them is not taught what he knows.
    void Initialize() override;

private:
    const TutorialModel* GetTutorial(TutorialStartEventType eventType) const;
    std::vector<const TutorialModel*> FindCandidates(TutorialStartEventType eventType) const;
    void SkipPastTutorials();

    std::vector<TutorialModel> _tutorials;
    IProgressProvider& _progress;
    ITutorialsProgressProvider& _tutorialsProgress;
    IUIManagerProxy& _uiManager;
    IRemindTutorialChecker& _reminder;
};
