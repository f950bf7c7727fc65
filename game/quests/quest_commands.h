// What happens in a quest, step by step: people speak, the camera moves, a building is restored. The number CommandType
// chooses the class of each command.
#pragma once
#include "engine/base/fields.h"
#include "engine/device/assets.h"
#include "game/names/characters.h"
#include "game/names/currency_type.h"
#include "game/quests/character_tasks.h"

ENUM(MetaQuestCommandType, None = 0, MoveCameraPoints = 10, CharacterScenario = 333, RemoveCharacterFromMeta = 400,
     Replica = 1000, InteractChangeCurrency = 2000, InteractChangeBuildingState = 2100, ChangeName = 4200,
     StartDialogue = 4300, EndDialogue = 4310, DialogueContainer = 9000)

struct BaseMetaQuestCommandModel {
    explicit BaseMetaQuestCommandModel(MetaQuestCommandType type = MetaQuestCommandType::None) : CommandType(type) {}
    virtual ~BaseMetaQuestCommandModel() = default;

    std::string Guid;
    std::vector<std::string> ChildNodes; // the commands that may follow
    MetaQuestCommandType CommandType;
    std::optional<QuestBehaviourCommandCondition> Conditions;

    void Describe(auto& field) {
        field("_commandId", Guid);
        field("ChildNodes", ChildNodes);
        field("CommandType", CommandType);
        field("Conditions", Conditions);
        field("GUID", Guid, WriteOnly);
    }
};

struct MoveCameraQuestCommandModel : BaseMetaQuestCommandModel {
    MoveCameraQuestCommandModel() : BaseMetaQuestCommandModel(MetaQuestCommandType::MoveCameraPoints) {}

    std::vector<PathPointModel> Points;
    std::optional<::ZoomingCameraModel> ZoomingCameraModel; // none: as near as it is

    FIELDS_AFTER(BaseMetaQuestCommandModel, Points, ZoomingCameraModel)
};

struct CharacterScenarioQuestDataModel : BaseMetaQuestCommandModel {
    CharacterScenarioQuestDataModel() : BaseMetaQuestCommandModel(MetaQuestCommandType::CharacterScenario) {}

    std::optional<CharactersBehaviourTaskModel> CharacterScenarioModel;

    FIELDS_AFTER(BaseMetaQuestCommandModel, CharacterScenarioModel)
};

struct RemoveCharacterMetaQuestCommandModel : BaseMetaQuestCommandModel {
    RemoveCharacterMetaQuestCommandModel() : BaseMetaQuestCommandModel(MetaQuestCommandType::RemoveCharacterFromMeta) {}

    std::vector<RemoveCharacterFromMapCommandModel> CharacterCommands;

    FIELDS_AFTER(BaseMetaQuestCommandModel, CharacterCommands)
};

/// Somebody who is seen while a phrase is spoken.
struct QuestCharacterModel {
    std::string Animation;
    CharacterType Character = CharacterType::None;
    CharacterEmotion Emotion = CharacterEmotion::None;
    bool IsActive = false; // he is the one who speaks
    DialoguePositionType Position = DialoguePositionType::Left;

    FIELDS(Animation, Character, Emotion, IsActive, Position)
};

/// One phrase.
struct DialogueMetaQuestCommandModel : BaseMetaQuestCommandModel {
    DialogueMetaQuestCommandModel() : BaseMetaQuestCommandModel(MetaQuestCommandType::Replica) {}

    std::vector<QuestCharacterModel> DialogueMembers;
    bool NeedShowAnimationTransition = false;
    bool NeedShowBack = false;
    std::string PhraseSelector;
    std::vector<std::string> StartQuestsID;
    std::vector<AssetReference> AdditionalObjects;

    FIELDS_AFTER(BaseMetaQuestCommandModel, DialogueMembers, NeedShowAnimationTransition, NeedShowBack, PhraseSelector,
                 StartQuestsID, AdditionalObjects)
};

struct InteractChangeCurrencyCountMetaQuestCommandModel : BaseMetaQuestCommandModel {
    InteractChangeCurrencyCountMetaQuestCommandModel()
        : BaseMetaQuestCommandModel(MetaQuestCommandType::InteractChangeCurrency) {}

    int Count = 0;
    CurrencyType Currency = CurrencyType::None;

    FIELDS_AFTER(BaseMetaQuestCommandModel, Count, Currency)
};

ENUM(ChangeStateUIEffectType, None = 0, Aperture = 1)

/// The screen darkens around a building while it changes. Times in seconds.
struct ApertureChangeStateUIEffectModel {
    ChangeStateUIEffectType Type = ChangeStateUIEffectType::Aperture;
    std::string LocalKey; // of a text
    float FadeIn = 1;
    float Delay = 0.1f;
    float FadeOut = 1;

    FIELDS(Type, LocalKey, FadeIn, Delay, FadeOut)
};

struct InteractChangeBuildingStateMetaQuestCommandModel : BaseMetaQuestCommandModel {
    InteractChangeBuildingStateMetaQuestCommandModel()
        : BaseMetaQuestCommandModel(MetaQuestCommandType::InteractChangeBuildingState) {}

    std::vector<StateChangeModel> ChangeModels;
    std::optional<ApertureChangeStateUIEffectModel> ChangeStateUIEffectModel;

    FIELDS_AFTER(BaseMetaQuestCommandModel, ChangeModels, ChangeStateUIEffectModel)
};

struct ChangeNameMetaQuestDataModel : BaseMetaQuestCommandModel {
    ChangeNameMetaQuestDataModel() : BaseMetaQuestCommandModel(MetaQuestCommandType::ChangeName) {}

    CharacterNameType NameType = CharacterNameType::Player;

    FIELDS_AFTER(BaseMetaQuestCommandModel, NameType)
};

struct StartDialogueMetaQuestCommandModel : BaseMetaQuestCommandModel {
    StartDialogueMetaQuestCommandModel() : BaseMetaQuestCommandModel(MetaQuestCommandType::StartDialogue) {}

    std::vector<std::string> BlockQuest;
    std::vector<DialogueMetaQuestCommandModel> Dialogues;

    FIELDS_AFTER(BaseMetaQuestCommandModel, BlockQuest, Dialogues)
};

struct EndDialogueMetaQuestCommandModel : BaseMetaQuestCommandModel {
    EndDialogueMetaQuestCommandModel() : BaseMetaQuestCommandModel(MetaQuestCommandType::EndDialogue) {}
};

/// A whole conversation.
struct DialogueContainerMetaQuestCommandModel : BaseMetaQuestCommandModel {
    DialogueContainerMetaQuestCommandModel() : BaseMetaQuestCommandModel(MetaQuestCommandType::DialogueContainer) {}

    std::vector<DialogueMetaQuestCommandModel> Dialogues;

    FIELDS_AFTER(BaseMetaQuestCommandModel, Dialogues)
};

/// None for a number without a class.
std::shared_ptr<BaseMetaQuestCommandModel> MakeMetaQuestCommand(int64_t metaQuestCommandType);
