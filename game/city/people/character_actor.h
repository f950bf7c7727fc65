// Somebody who is in the city, and carries out the commands of scenarios (game/quests/character_tasks.h).
#pragma once
#include "engine/base/tasks.h"
#include "engine/scene/component.h"
#include "game/city/people/character_controller.h"
#include "game/quests/character_tasks.h"

class CharacterFigure;
class CharacterMovementController;
class FollowCameraFacade;
class MetaGameMap;
class PathPointProvider;
class PathPointProviderFacade;

struct CharacterActorInfrastructure {
    PathPointProviderFacade& Paths;
    MetaGameMap& Map;
    FollowCameraFacade& FollowCamera;
};

class CharacterActorController final : public Component, public ICharacterController {
public:
    void Enter(const CharacterActorInfrastructure& infrastructure, const PathPointModel& place);

    ::CharacterType CharacterType() const override { return _type; }
    void ExecuteCommand(std::shared_ptr<const CharacterTaskCommandModel> command,
                        std::function<void(bool)> onDone) override;
    bool IsExecuteCommand() const override { return _isExecuting; }
    void BreakExecution() override;
    void ShowCharacter() override;
    void PlayFadeInAnimation() override { Fade(false); }
    void PlayFadeOutAnimation() override { Fade(true); }

    void Describe(auto& field) {
        field("Type", _type);
        field("FadeTime", _fadeTime);
    }

private:
    Task<> Run(std::shared_ptr<const CharacterTaskCommandModel> command, std::function<void(bool)> onDone);
    // Each tells whether he could do it. The command lives until then.
    Task<bool> Execute(const CharacterTaskCommandModel& command);
    Task<bool> Move(const MovingTaskCommandModel& command);
    Task<bool> MoveUseWayPoints(const MovingTaskCommandModel& command);
    Task<bool> MovePathFinderPoints(const MovingTaskCommandModel& command);
    Task<bool> RemoveCharacterFromMap(const RemoveCharacterFromMapCommandModel& command);
    Task<bool> PlayAnimation(const PlayAnimationTaskCommandModel& command);
    Task<bool> RotateCharacter(const TaskCharacterRotationCommandModel& command);
    Task<bool> LookAtCamera();

    void SkipUnseenWay(PathPointProvider& way);
    bool IsInPicture(Vector2 place) const;
    void PlayTeleportationEffect() const;
    void Fade(bool isVisible);

    ::CharacterType _type = ::CharacterType::None;
    float _fadeTime = 3; // seconds

    const CharacterActorInfrastructure* _infrastructure = nullptr;
    Ref<CharacterMovementController> _movement;
    Ref<CharacterFigure> _figure;
    bool _isExecuting = false;
    bool _isVisible = true;
};
