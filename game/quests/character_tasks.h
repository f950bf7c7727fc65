// Scenarios for the people in the city: lists of commands that they carry out, started by what happens in the game or
// by a quest. The number CommandType chooses the class of each command.
#pragma once
#include "engine/base/fields.h"
#include "engine/base/records.h"
#include "game/names/characters.h"
#include "game/names/path_point.h"
#include "game/quests/quest_conditions.h"

#include <cstdint>
#include <memory>

ENUM(BehaviourTaskCommandType, None = 0, MoveUseWayPoints = 10, RemoveCharacterFromMap = 20, MovePathFinderPoints = 30,
     PlayAnimation = 4100, RotateCharacter = 9003, LookAtCamera = 9005)

struct CharacterTaskCommandModel {
    explicit CharacterTaskCommandModel(BehaviourTaskCommandType type = BehaviourTaskCommandType::None)
        : CommandType(type) {}
    virtual ~CharacterTaskCommandModel() = default;

    ::CharacterType CharacterType = ::CharacterType::None; // who does it
    BehaviourTaskCommandType CommandType;
    bool ForceStartNextCommand = false;
    std::string Guid;
    std::vector<std::string> ParentCommands; // must have ended before

    FIELDS(CharacterType, CommandType, ForceStartNextCommand, Guid, ParentCommands)
};

struct ZoomingCameraModel {
    float CameraZoom = 7;

    void Describe(auto& field) { field("CameraZoom", CameraZoom); }
};

struct MovingTaskCommandModel : CharacterTaskCommandModel {
    using CharacterTaskCommandModel::CharacterTaskCommandModel;

    std::optional<ZoomingCameraModel> FollowingZoomingCameraModel; // none: the camera stays
    std::vector<PathPointModel> Points;
    bool ShowTeleportationEffect = false;
    bool TeleportToFirstPoint = false;
    bool IsWaitedFor = false; // by the player: he hurries, and is not taken away from where he is seen already

    FIELDS_AFTER(CharacterTaskCommandModel, FollowingZoomingCameraModel, Points, ShowTeleportationEffect,
                 TeleportToFirstPoint, IsWaitedFor)
};

struct MoveWayPointsTaskCommandModel : MovingTaskCommandModel {
    MoveWayPointsTaskCommandModel() : MovingTaskCommandModel(BehaviourTaskCommandType::MoveUseWayPoints) {}
};

struct MoveUsePathFinderCommandModel : MovingTaskCommandModel {
    MoveUsePathFinderCommandModel() : MovingTaskCommandModel(BehaviourTaskCommandType::MovePathFinderPoints) {}
};

struct RemoveCharacterFromMapCommandModel : CharacterTaskCommandModel {
    RemoveCharacterFromMapCommandModel()
        : CharacterTaskCommandModel(BehaviourTaskCommandType::RemoveCharacterFromMap) {}

    bool RemoveImmediate = false;

    FIELDS_AFTER(CharacterTaskCommandModel, RemoveImmediate)
};

struct AnimationPlayModel {
    std::string AnimationState;
    int RepeatCount = -1;

    FIELDS(AnimationState, RepeatCount)
};

struct PlayAnimationTaskCommandModel : CharacterTaskCommandModel {
    PlayAnimationTaskCommandModel() : CharacterTaskCommandModel(BehaviourTaskCommandType::PlayAnimation) {}

    ::AnimationPlayModel AnimationPlayModel;

    FIELDS_AFTER(CharacterTaskCommandModel, AnimationPlayModel)
};

struct TaskCharacterRotationCommandModel : CharacterTaskCommandModel {
    TaskCharacterRotationCommandModel() : CharacterTaskCommandModel(BehaviourTaskCommandType::RotateCharacter) {}

    Vector3 EulerAngel;

    FIELDS_AFTER(CharacterTaskCommandModel, EulerAngel)
};

struct LookAtCameraCommandModel : CharacterTaskCommandModel {
    LookAtCameraCommandModel() : CharacterTaskCommandModel(BehaviourTaskCommandType::LookAtCamera) {}
};

/// None for a number without a class.
std::shared_ptr<CharacterTaskCommandModel> MakeCharacterTaskCommand(int64_t behaviourTaskCommandType);

/// One scenario.
struct CharactersBehaviourTaskModel {
    std::string ScenarioName;
    std::vector<CharacterType> Characters;
    QuestBehaviourCommandCondition ConditionsModel;
    std::vector<std::shared_ptr<CharacterTaskCommandModel>> CharacterCommands;

    void Describe(auto& field) {
        field("ScenarioName", ScenarioName, Required);
        field("Characters", Characters, Required);
        field("ConditionsModel", ConditionsModel, Required);
        field("CharacterCommands", CharacterCommands, "CommandType", &MakeCharacterTaskCommand, Required);
    }
};

ENUM(BehaviourTriggerType, Free = 0, EnterGame = 10, EnterGameAfterLongTime = 20, WinCoreGame = 30, LoseCoreGame = 50,
     Jackpot = 60, StartEvent = 70, EndEvent = 80, TapCharacter = 90, ChangeCustomize = 100, QuestTrigger = 999)

/// What starts scenarios. The configuration document CharacterTasks is a list of these.
struct TriggerTaskModel {
    std::vector<CharactersBehaviourTaskModel> Behaviours;
    int Condition = 0; // each trigger has its own meaning for it
    BehaviourTriggerType TriggerType = BehaviourTriggerType::Free;

    FIELDS(Behaviours, Condition, TriggerType)
};
