#include "game/quests/quest_commands.h"

#include "engine/base/describe.h"

DESCRIBED(BaseMetaQuestCommandModel)
DESCRIBED(MoveCameraQuestCommandModel)
DESCRIBED(CharacterScenarioQuestDataModel)
DESCRIBED(RemoveCharacterMetaQuestCommandModel)
DESCRIBED(DialogueMetaQuestCommandModel)
DESCRIBED(InteractChangeCurrencyCountMetaQuestCommandModel)
DESCRIBED(InteractChangeBuildingStateMetaQuestCommandModel)
DESCRIBED(ChangeNameMetaQuestDataModel)
DESCRIBED(StartDialogueMetaQuestCommandModel)
DESCRIBED(EndDialogueMetaQuestCommandModel)
DESCRIBED(DialogueContainerMetaQuestCommandModel)

std::shared_ptr<BaseMetaQuestCommandModel> MakeMetaQuestCommand(int64_t metaQuestCommandType) {
    switch (static_cast<MetaQuestCommandType>(metaQuestCommandType)) {
    case MetaQuestCommandType::MoveCameraPoints: return std::make_shared<MoveCameraQuestCommandModel>();
    case MetaQuestCommandType::CharacterScenario: return std::make_shared<CharacterScenarioQuestDataModel>();
    case MetaQuestCommandType::RemoveCharacterFromMeta: return std::make_shared<RemoveCharacterMetaQuestCommandModel>();
    case MetaQuestCommandType::Replica: return std::make_shared<DialogueMetaQuestCommandModel>();
    case MetaQuestCommandType::InteractChangeCurrency:
        return std::make_shared<InteractChangeCurrencyCountMetaQuestCommandModel>();
    case MetaQuestCommandType::InteractChangeBuildingState:
        return std::make_shared<InteractChangeBuildingStateMetaQuestCommandModel>();
    case MetaQuestCommandType::ChangeName: return std::make_shared<ChangeNameMetaQuestDataModel>();
    case MetaQuestCommandType::StartDialogue: return std::make_shared<StartDialogueMetaQuestCommandModel>();
    case MetaQuestCommandType::EndDialogue: return std::make_shared<EndDialogueMetaQuestCommandModel>();
    case MetaQuestCommandType::DialogueContainer: return std::make_shared<DialogueContainerMetaQuestCommandModel>();
    default: return nullptr;
    }
}
