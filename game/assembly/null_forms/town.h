// In the place of the story of the town and the timed events.
#pragma once
#include "game/assembly/null_forms/null_form.h"
#include "game/events/game_event_availability.h"
#include "game/events/game_event_launcher.h"
#include "game/events/picture_room.h"
#include "game/quests/character_scenarios.h"
#include "game/quests/dialogue_command.h"
#include "game/quests/quest_progress.h"
#include "game/quests/story_in_town.h"
#include "game/ui/windows/town_buttons.h"

/// Nobody speaks, and the story goes on at once.
class NullDialogues final : public IDialogueCommandExecutionStrategy, public IDialogueViewProxy, public INullForm {
public:
    ::MetaQuestCommandType MetaQuestCommandType() const override { return ::MetaQuestCommandType::DialogueContainer; }
    void HandleCommand(QuestCommandRef, Done onCommandDone) override { onCommandDone(); }
    bool IsInitialized() const override { return false; }
    void CompleteDialog(std::function<void()> onComplete) override { onComplete(); }
    void SetInputBlocker(bool) override {}
    Event<>& OnStartDialogue() override { return _never; }
    Event<>& OnEndDialogue() override { return _never; }
    Event<>& OnStartFadeAnimation() override { return _never; }
    Event<>& OnEndFadeAnimation() override { return _never; }

private:
    Event<> _never;
};
class NullQuestBook final : public IQuestBookInfoProvider, public IQuestBookInformer, public INullForm {
public:
    bool IsActiveNotificationIcon() override { return false; }
    bool ChapterFinished() override { return false; }
    Event<>& QuestProgressChanged() override { return _questProgressChanged; }
    void RefreshData() override {}

private:
    Event<> _questProgressChanged;
};
/// Without a story nobody waits for it at home.
class NullQuestConditionChecker final : public IQuestConditionChecker, public INullForm {
public:
    bool CheckCondition(const QuestConditionModel&) override { return true; }
};
class NullQuestProgressProvider final : public IQuestProgressProvider, public INullForm {
public:
    const QuestProgressModel* GetProgress(const std::string&, bool) override { return nullptr; }
    Progress GetProgressByChapter(const std::string&, bool) override { return {}; }
    Progress GetUncheckedQuests(const std::string&) override { return {}; }
    Progress GetUncompletedQuests() override { return {}; }
};
/// It has been told: nobody speaks, and no quest waits.
class NullStory final : public IMetaQuestModelProvider,
                        public IChapterMetaQuestProvider,
                        public IChapterProgressFacade,
                        public IQuestStartupService,
                        public IMetaQuestExecutionStrategyComposite,
                        public IQuestProgressSaver,
                        public IMetaGameStartDialogAutoRun,
                        public INullForm {
public:
    explicit NullStory(IMetagameButtonsMediator& buttons) : _buttons(buttons) {}
    std::vector<QuestRef> GetQuestsForChapter(const std::string&, const std::vector<std::string>&) override {
        return {};
    }
    QuestRef GetQuestModel(const std::string&) override { return nullptr; }
    const ChapterMetaQuestChainDataModel* GetCurrentChapter() override { return nullptr; }
    std::vector<QuestRef> GetChapterQuests(const ChapterMetaQuestChainDataModel*) override { return {}; }
    bool TryCompleteCurrentChapter() override { return false; }
    bool IsQuestRunning() const override { return false; }
    bool HasEnoughStars(const MetaQuestDataModel&) override { return false; }
    void StartQuest(QuestRef) override {}
    bool IsQuestRunning(const std::string&) const override { return false; }
    void CompleteQuestImmediately() override {}
    Event<>& OnCurrentQuestStarted() override { return _never; }
    Event<>& OnQuestCompleteImmediately() override { return _never; }
    Event<const QuestRef&>& OnQuestComplete() override { return _neverComplete; }
    bool TrySaveCompleteQuest(const MetaQuestDataModel&) override { return false; }
    void SaveCheckedQuest(const MetaQuestDataModel&) override {}
    void SaveNewQuestProgress(const MetaQuestDataModel&) override {}
    bool TryAutoRunStartDialogs() override {
        _buttons.SetButtonsActiveState(true);
        return false;
    }

private:
    IMetagameButtonsMediator& _buttons;
    Event<> _never;
    Event<const QuestRef&> _neverComplete;
};
class NullGameEventAvailabilityProvider final : public IGameEventAvailabilityProvider, public INullForm {
public:
    bool IsAvailableForRun(GameEventType, const DateTime&) override { return false; }
    bool IsNeedShowPaintPicture() override { return false; }
};
class NullGameEventLauncher final : public IGameEventLauncher, public INullForm {
public:
    Task<> UpdateGameEventsAfterDownload() override { co_return; }
};
class NullPictureRoomController final : public IPictureRoomController, public INullForm {
public:
    void EnterRoom() override {}
};
