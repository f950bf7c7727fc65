#include "game/quests/character_tasks.h"

#include "engine/base/describe.h"

DESCRIBED(CharacterTaskCommandModel)
DESCRIBED(MoveWayPointsTaskCommandModel)
DESCRIBED(MoveUsePathFinderCommandModel)
DESCRIBED(RemoveCharacterFromMapCommandModel)
DESCRIBED(PlayAnimationTaskCommandModel)
DESCRIBED(TaskCharacterRotationCommandModel)
DESCRIBED(LookAtCameraCommandModel)
DESCRIBED(CharactersBehaviourTaskModel)
DESCRIBED(TriggerTaskModel)

std::shared_ptr<CharacterTaskCommandModel> MakeCharacterTaskCommand(int64_t behaviourTaskCommandType) {
    switch (static_cast<BehaviourTaskCommandType>(behaviourTaskCommandType)) {
    case BehaviourTaskCommandType::MoveUseWayPoints: return std::make_shared<MoveWayPointsTaskCommandModel>();
    case BehaviourTaskCommandType::RemoveCharacterFromMap:
        return std::make_shared<RemoveCharacterFromMapCommandModel>();
    case BehaviourTaskCommandType::MovePathFinderPoints: return std::make_shared<MoveUsePathFinderCommandModel>();
    case BehaviourTaskCommandType::PlayAnimation: return std::make_shared<PlayAnimationTaskCommandModel>();
    case BehaviourTaskCommandType::RotateCharacter: return std::make_shared<TaskCharacterRotationCommandModel>();
    case BehaviourTaskCommandType::LookAtCamera: return std::make_shared<LookAtCameraCommandModel>();
    default: return nullptr;
    }
}
