#include "game/story/start_dialogue.h"

#include "game/level/level_progress.h"
#include "game/level/level_result.h"
#include "game/level/shared_scene_parameters.h"
#include "game/quests/quest_chain.h"
#include "game/quests/quest_progress.h"
#include "game/story/quest_startup.h"
#include "game/ui/windows/town_buttons.h"

static constexpr const char* StartQuestId = "83ab0824-f98e-4123-a993-153ce64540d6";

static QuestRef GetFirstQuestModel() {
    struct Phrase {
        const char* Guid;
        const char* Text;
        CharacterEmotion Emotion;
    };
    static constexpr Phrase phrases[] = {
        {"bf2c1c74-72fb-4b23-9dca-b82de53338ee", "Dialogues/dialog.1.1.1", CharacterEmotion::waiter_joyful},
        {"36105afb-0b83-4f14-9a85-dfad482ff59a", "Dialogues/dialog.1.1.2", CharacterEmotion::waiter_sad},
        {"56be376d-a082-4c91-ae1b-40c88d0b5fc4", "Dialogues/dialog.1.1.3", CharacterEmotion::waiter_joyful},
        {"56be376d-a082-4c91-ae1b-40c88d0b5fc5", "Dialogues/dialog.1.1.4", CharacterEmotion::waiter_joyful}};
    auto dialogue = std::make_shared<DialogueContainerMetaQuestCommandModel>();
    for (const Phrase& phrase : phrases) {
        if (!dialogue->Dialogues.empty()) dialogue->Dialogues.back().ChildNodes = {phrase.Guid};
        DialogueMetaQuestCommandModel& replica = dialogue->Dialogues.emplace_back();
        replica.Guid = phrase.Guid;
        replica.PhraseSelector = phrase.Text;
        replica.DialogueMembers = {{"", CharacterType::Roger, phrase.Emotion, true, DialoguePositionType::Left}};
    }
    dialogue->Dialogues.back().StartQuestsID = {FirstQuestGuid};
    auto quest = std::make_shared<MetaQuestDataModel>();
    quest->Guid = StartQuestId;
    quest->LocalizationNameKey = "First_Quest_Dialogue";
    quest->Commands = {std::move(dialogue)};
    return quest;
}

bool MetaGameStartDialogAutoRun::IsFirstLevelWin() const {
    if (const LevelResultModel& last = _results.LevelResultModel(); last.Status != LevelResultStatus::None)
        return last.LevelNumber == 1 && last.Status == LevelResultStatus::Won;
    return _levels.CurrentDistrict() == DistrictType::CookingCity && _levels.MaxAvailableLevel() == 2;
}

bool MetaGameStartDialogAutoRun::TryAutoRunStartDialogs() {
    if (!IsFirstLevelWin() || _progress.GetProgress(StartQuestId, true)->Completed) {
        _buttons.SetButtonsActiveState(true);
        return false;
    }
    _sharedSceneParameters.NeedOpenStartLevelWindowAtStartMetaScene = false;
    _quests.StartQuest(GetFirstQuestModel());
    return true;
}
