// Lessons. A feature tells that a moment has come at which one may be due, and the tutorials decide.
#pragma once
#include "engine/base/events.h"
#include "engine/base/value.h"
#include "game/names/tutorial_name_type.h"

ENUM(TutorialStartEventType, None = 0, StartLevel = 10, StartWindow = 11, Visitor1 = 100, Visitor2 = 101,
     Visitor3 = 102, FirstLoose = 103, Earn0PercentMoney = 200, Earn70PercentMoney = 270, DishBurnt = 334,
     WinWindow = 335, PlayButton = 336, BonusShift = 337, MetagameWindow = 340, BurnLooseCondition = 341,
     VisitorMoodLooseCondition = 342, DishBurntLooseCondition = 343, OpenQuestBook = 344, QuestCompleted = 345,
     StartLevelLikesGoal = 346, StartLevelMoneyGoal = 347, StartLevelDishesGoal = 348, StartLevelTimeRestriction = 349,
     StartLevelVisitorRestriction = 350, GiftsCalendarTutorial = 351, GiftsCalendarDropProgressTutorial = 352,
     QuestReminderTutorialPt1 = 353, QuestReminderTutorialPt2 = 354, NeedThrownDishToTrash = 360, NewDishware = 361,
     StartLevelCookiesGameEvent = 362, PictureGameEventWindowClosed = 363, CascadingGameEventStart = 365,
     LeaderboardMainWindowShown = 370, BriefingWindowProofLevel = 375)

class ITutorialFacade {
public:
    virtual ~ITutorialFacade() = default;
    /// Starts the lesson that is due, and names it; None when there is none.
    virtual TutorialNameType OnTutorialEvent(TutorialStartEventType eventType, const CustomObject& customObject) = 0;
    /// Whether one would start.
    virtual bool CheckTutorial(TutorialStartEventType eventType) = 0;
    /// Takes all lessons of this moment as learned.
    virtual void SaveAllTutorialByStartEvent(TutorialStartEventType eventType) = 0;
    /// For developers: all of them come again.
    virtual void ClearProgressByEvent(TutorialStartEventType) {}
    virtual Event<TutorialNameType>& OnTutorialComplete() = 0;
    /// One runs right now.
    virtual bool IsTutorialActive() const = 0;
    /// The level at which this lesson is due. An error when there is none of this name.
    virtual int GetTutorialLevelByName(TutorialNameType nameType) = 0;
};

/// The lessons of the town.
class IMetaGameTutorialAutoRun {
public:
    virtual ~IMetaGameTutorialAutoRun() = default;
    /// Whether one has started.
    virtual bool TryAutoRunMetaTutorials() = 0;
};
