#include "game/story/quest_startup.h"

#include "game/analytics/town_analytics.h"
#include "game/economy/user_currency.h"
#include "game/quests/character_scenarios.h"
#include "game/quests/quest_chain.h"
#include "game/quests/quest_progress.h"
#include "game/story/command_strategies.h"
#include "game/tutorials/tutorial_facade.h"
#include "game/ui/windows/input_blocker.h"
#include "game/ui/windows/town_buttons.h"
#include "game/ui/windows/ui_manager_proxy.h"

#include <algorithm>

using enum MetaQuestCommandType;

// ---- The order of commands

std::vector<QuestCommandRef> CommandsInOrder(const MetaQuestDataModel& quest) {
    auto find = [&](const std::string& guid) -> QuestCommandRef {
        auto found = std::ranges::find(quest.Commands, guid, [](const auto& command) { return command->Guid; });
        if (found != quest.Commands.end()) return *found;
        Logger::LogWarning("Can't find command " + guid + " in quest " + quest.Guid + "!");
        return nullptr;
    };
    auto isNamed = [&](const QuestCommandRef& command) {
        return std::ranges::any_of(quest.Commands, [&](const auto& other) {
            return std::ranges::find(other->ChildNodes, command->Guid) != other->ChildNodes.end();
        });
    };
    std::vector<QuestCommandRef> ordered;
    auto first = std::ranges::find_if_not(quest.Commands, isNamed);
    for (QuestCommandRef next = first == quest.Commands.end() ? nullptr : *first; next;) {
        if (std::ranges::find(ordered, next) != ordered.end()) {
            Logger::LogError("The commands of quest " + quest.Guid + " run in a circle at " + next->Guid);
            break;
        }
        ordered.push_back(std::exchange(next, nullptr));
        for (const std::string& child : ordered.back()->ChildNodes)
            if ((next = find(child))) break;
    }
    return ordered;
}

// ---- Starting

bool StoryLineQuestStartupService::HasEnoughStars(const MetaQuestDataModel& quest) {
    return _services.Wallet.GetCurrencyWallet(CurrencyType::Stars).Amount >= quest.UnlockStarsCost;
}

bool CanBeSkipped(const MetaQuestDataModel& quest) {
    return quest.Guid != FirstQuestGuid &&
           std::ranges::none_of(quest.Commands, [](const auto& command) { return command->CommandType == ChangeName; });
}

void StoryLineQuestStartupService::StartQuest(QuestRef quest) {
    if (_quest) return Logger::Log("Quest " + _quest->LocalizationNameKey + " already running");
    if (!HasEnoughStars(*quest)) return Logger::Log("Not enough stars!");
    _commands = CommandsInOrder(*quest);
    _begun = 0;
    if (_commands.empty()) {
        Logger::LogError("Quest " + quest->Guid + " has no start commands.");
        return GiveTownBack(quest);
    }
    _quest = std::move(quest);
    _services.Buttons.SetButtonsActiveState(false);
    _services.Analytics.OnEvent(_quest->Kitchen, _quest->LocalizationNameKey, false);
    _onCurrentQuestStarted();
    if (_quest) RunNextCommand(); // else it has been skipped already
}

// ---- Running

void StoryLineQuestStartupService::RunNextCommand() {
    if (_begun == _commands.size()) return Complete(false);
    QuestCommandRef command = _commands[_begun++];
    if (!IsConditionFulfilled(*command)) return RunNextCommand();
    if (!CanBeSkipped(*_quest)) _services.Input.Block(); // each time: a window may have set the fingers free
    Run(command, [this, report = ++_expected] {
        if (report != _expected) return;
        _expected++;
        RunNextCommand();
    });
}

bool StoryLineQuestStartupService::IsConditionFulfilled(const BaseMetaQuestCommandModel& command) {
    return !command.Conditions || _services.Conditions.IsConditionFulfilled(*command.Conditions);
}

void StoryLineQuestStartupService::Run(const QuestCommandRef& command,
                                       IBaseCommandExecutionStrategy::Done onCommandDone) {
    if (command->CommandType == DialogueContainer)
        return _services.Dialogues.HandleCommand(command, std::move(onCommandDone));
    auto strategy = std::ranges::find(_strategies, command->CommandType, [](const IBaseCommandExecutionStrategy* one) {
        return one->MetaQuestCommandType();
    });
    if (strategy != _strategies.end()) return (*strategy)->HandleCommand(command, std::move(onCommandDone));
    Logger::LogWarning(
        Format("Command {0} can not be executed! Has not suited strategy! Command skipped!", command->CommandType));
    onCommandDone();
}

/// The town becomes what it would be at the end, also where a building is just changing.
void StoryLineQuestStartupService::CompleteQuestImmediately() {
    if (!_quest) return;
    _expected++; // whoever still reports is not heard
    for (size_t i = _begun > 0 ? _begun - 1 : 0; i < _commands.size(); i++) {
        const QuestCommandRef& command = _commands[i];
        bool hasBegun = i < _begun;
        if (!hasBegun && !IsConditionFulfilled(*command)) continue;
        if (auto* change = dynamic_cast<const InteractChangeBuildingStateMetaQuestCommandModel*>(command.get()))
            _services.Buildings.ExecuteAtOnce(*change);
        else if (!hasBegun && command->CommandType != DialogueContainer)
            Run(command, [] {});
    }
    Complete(true);
}

// ---- The end

void StoryLineQuestStartupService::Complete(bool wasSkipped) {
    QuestRef quest = std::exchange(_quest, nullptr);
    bool isSaved = _services.Saver.TrySaveCompleteQuest(*quest);
    if (!isSaved) Logger::LogError("Quest " + quest->Guid + " is over, but its stars have gone");
    _services.Characters.FinishQuest();
    if (wasSkipped) _onQuestCompleteImmediately();
    GiveTownBack(quest);
    if (isSaved) TellEverybody(*quest, wasSkipped);
}

void StoryLineQuestStartupService::GiveTownBack(const QuestRef& quest) {
    _services.Input.Unblock();
    _onQuestComplete(quest);
    _services.Buttons.SetButtonsActiveState(true);
}

void StoryLineQuestStartupService::TellEverybody(const MetaQuestDataModel& quest, bool wasSkipped) {
    _services.Analytics.OnEvent(quest.Kitchen, quest.LocalizationNameKey, true);
    _services.QuestBookLists.RefreshData();
    if (_services.QuestBook.ChapterFinished())
        _services.Windows.AddWindow(WindowType::MetagameQuestBook, CustomObject(wasSkipped));
    if (quest.ChapterGuid.empty()) // the dialogue with which the story begins, for which all greetings have waited
        _services.Windows.CheckWindowQueue();
    else
        _services.Tutorials.OnTutorialEvent(TutorialStartEventType::QuestCompleted, CustomObject::Empty);
}
