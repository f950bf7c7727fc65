// Runs one quest of the story at a time: its commands one after the other, and at the end its stars are paid and
// everything that it has changed is saved. Until then nothing is, so a quest that is broken off begins anew.
#pragma once
#include "game/quests/dialogue_command.h"
#include "game/quests/story_in_town.h"

class ChangeStateCommandStrategy;
class IInputBlocker;
class IMetagameButtonsMediator;
class IQuestBehaviourCommandConditionChecker;
class IQuestProgressSaver;
class IQuestScenarioTaskExecutor;
class IQuestsAnalyticsEventObserver;
class ITutorialFacade;
class IUIManagerProxy;
class IUserCurrencyProvider;

/// The first quest of the story.
inline constexpr const char* FirstQuestGuid = "7209ee5f-6ae1-40e5-a7c5-e076bcbaf3f9";

struct QuestStartupServices {
    IDialogueCommandExecutionStrategy& Dialogues;
    ChangeStateCommandStrategy& Buildings;
    IQuestBehaviourCommandConditionChecker& Conditions;
    IQuestProgressSaver& Saver;
    IQuestScenarioTaskExecutor& Characters;
    IUserCurrencyProvider& Wallet;
    IInputBlocker& Input;
    IMetagameButtonsMediator& Buttons;
    IQuestBookInfoProvider& QuestBook;
    IQuestBookInformer& QuestBookLists;
    IQuestsAnalyticsEventObserver& Analytics;
    ITutorialFacade& Tutorials;
    IUIManagerProxy& Windows;
};

class StoryLineQuestStartupService final : public IQuestStartupService, public IMetaQuestExecutionStrategyComposite {
public:
    StoryLineQuestStartupService(const QuestStartupServices& services,
                                 std::vector<IBaseCommandExecutionStrategy*> strategies)
        : _services(services), _strategies(std::move(strategies)) {}

    bool HasEnoughStars(const MetaQuestDataModel& quest) override;
    void StartQuest(QuestRef quest) override;
    bool IsQuestRunning() const override { return _quest != nullptr; }
    void CompleteQuestImmediately() override;

    Event<>& OnCurrentQuestStarted() override { return _onCurrentQuestStarted; }
    Event<>& OnQuestCompleteImmediately() override { return _onQuestCompleteImmediately; }
    Event<const QuestRef&>& OnQuestComplete() override { return _onQuestComplete; }

private:
    void RunNextCommand();
    void Run(const QuestCommandRef& command, IBaseCommandExecutionStrategy::Done onCommandDone);
    bool IsConditionFulfilled(const BaseMetaQuestCommandModel& command);
    void Complete(bool wasSkipped);
    void GiveTownBack(const QuestRef& quest);
    void TellEverybody(const MetaQuestDataModel& quest, bool wasSkipped);

    QuestStartupServices _services;
    std::vector<IBaseCommandExecutionStrategy*> _strategies;
    QuestRef _quest; // that runs
    std::vector<QuestCommandRef> _commands;
    size_t _begun = 0; // so many of them
    int _expected = 0; // counts reports: a late one is not heard any more
    Event<> _onCurrentQuestStarted, _onQuestCompleteImmediately;
    Event<const QuestRef&> _onQuestComplete;
};

/// All but the first quest, and those in which somebody gets a name: these are played to their end.
bool CanBeSkipped(const MetaQuestDataModel& quest);

/// In the order in which they run: the first is one that no other names, and each is followed by the first of its
/// children that exists.
std::vector<QuestCommandRef> CommandsInOrder(const MetaQuestDataModel& quest);
