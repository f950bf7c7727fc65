// Carries out a dialogue of the story: opens its window, and leads from phrase to phrase.
#pragma once
#include "engine/base/life.h"
#include "game/quests/dialogue_command.h"
#include "game/ui/story/dialogue_resources.h"
#include "game/ui/story/dialogue_view_proxy.h"

class ICharacterProvider;
class IDialogueAnalyticsEventObserver;
class IMetagameButtonsMediator;
class IQuestBookInfoProvider;
class IUIManagerProxy;

struct DialogueExecutionServices {
    IUIManagerProxy& Windows;
    DialogueViewProxy& View;
    IMetagameButtonsMediator& Buttons;
    IQuestBookInfoProvider& QuestBook;
    IDialogueAnalyticsEventObserver& Analytics;
    ICharacterProvider& Characters;
    ILocalResourcesProvider& Resources;
    IQuestIconsSpriteProvider& QuestIcons;
    const DialogueBacksModelHolder& Backs;
};

/// One dialogue at a time: a second one is refused, and its end is never told. The town's buttons are hidden meanwhile;
/// whoever has asked for the dialogue shows them again.
class DialogueCommandExecutionStrategy final
    : public BaseCommandExecutionStrategy<DialogueContainerMetaQuestCommandModel, IDialogueCommandExecutionStrategy>,
      public Living {
public:
    explicit DialogueCommandExecutionStrategy(DialogueExecutionServices services);
    bool IsAboutToOpen() const override;

protected:
    void ExecuteCommand(Command dialogue, Done onCommandDone) override;

private:
    Task<> Open(Command dialogue);
    void ShowPhrase(size_t number);
    void OnGoToNextPhrase();
    void OnSkipDialogue();
    void OnQuestProgressChanged();
    void CompleteDialog();
    void PlayAnimation(const std::vector<QuestCharacterModel>& members);
    const DialogueMetaQuestCommandModel* CurrentPhrase() const;

    DialogueExecutionServices _services;
    DialogueResources _resources;
    Command _dialogueInProgress;
    Done _onDone;
    std::optional<size_t> _currentPhrase; // none until the first one is shown
};
