#include "game/city/people/character_actor.h"

#include "engine/base/join.h"
#include "engine/scene/component_class.h"
#include "engine/scene/object_motion.h"
#include "engine/scene/scene.h"
#include "engine/scene/templates.h"
#include "game/city/camera/follow_camera.h"
#include "game/city/map/meta_game_map.h"
#include "game/city/people/character_figure.h"
#include "game/city/people/character_movement.h"
#include "game/frame/log/logger.h"

COMPONENT(CharacterActorController)

void CharacterActorController::Enter(const CharacterActorInfrastructure& infrastructure, const PathPointModel& place) {
    _infrastructure = &infrastructure;
    _movement = Object().Find<CharacterMovementController>();
    _figure = Object().Find<CharacterFigure>();
    _movement->TeleportTo(place);
}

// ---- Commands

void CharacterActorController::ExecuteCommand(std::shared_ptr<const CharacterTaskCommandModel> command,
                                              std::function<void(bool)> onDone) {
    BreakExecution();
    _isExecuting = true;
    bool isAwaited = !command->ForceStartNextCommand;
    Task<> run = Run(std::move(command), isAwaited ? onDone : nullptr);
    StartTask(this, std::move(run));
    if (!isAwaited && onDone) onDone(true);
}

void CharacterActorController::BreakExecution() {
    if (!std::exchange(_isExecuting, false)) return;
    StopTasks(this);
    _movement->StopMoving();
    _figure->StopAnimation();
}

Task<> CharacterActorController::Run(std::shared_ptr<const CharacterTaskCommandModel> command,
                                     std::function<void(bool)> onDone) {
    Task<bool> execution = Execute(*command);
    bool isSuccessful = co_await execution;
    _isExecuting = false;
    if (onDone) onDone(isSuccessful);
}

static Task<bool> Refuse() { co_return false; }

Task<bool> CharacterActorController::Execute(const CharacterTaskCommandModel& command) {
    if (auto* walk = dynamic_cast<const MovingTaskCommandModel*>(&command)) return Move(*walk);
    if (auto* leave = dynamic_cast<const RemoveCharacterFromMapCommandModel*>(&command))
        return RemoveCharacterFromMap(*leave);
    if (auto* play = dynamic_cast<const PlayAnimationTaskCommandModel*>(&command)) return PlayAnimation(*play);
    if (auto* turn = dynamic_cast<const TaskCharacterRotationCommandModel*>(&command)) return RotateCharacter(*turn);
    if (dynamic_cast<const LookAtCameraCommandModel*>(&command)) return LookAtCamera();
    Logger::LogError(Format("Not Found CommandExecutor for {0} {1} {2}", command.CommandType, _type, command.Guid));
    return Refuse();
}

namespace {

/// The camera stays on somebody for as long as this lives.
class FollowedCharacter final : public IFollowAble {
public:
    FollowedCharacter(FollowCameraFacade& camera, const SceneObject& character, float zoom)
        : _camera(camera), _character(character), _zoom(zoom) {
        _camera.StartFollow(*this, [reached = _reached]() mutable { reached.Happen(); });
    }
    FollowedCharacter(const FollowedCharacter&) = delete;
    FollowedCharacter& operator=(const FollowedCharacter&) = delete;
    ~FollowedCharacter() override { _camera.StopFollow(*this); }

    const Moment& Reached() const { return _reached; }
    Vector2 TargetPosition() const override { return _character.Position().XY(); }
    float CameraZoom() const override { return _zoom; }

private:
    FollowCameraFacade& _camera;
    const SceneObject& _character;
    float _zoom;
    Moment _reached;
};

} // namespace

Task<bool> CharacterActorController::Move(const MovingTaskCommandModel& command) {
    constexpr float Hurry = 2.5f;
    _movement->SetPace(command.IsWaitedFor ? Hurry : 1);
    std::optional<FollowedCharacter> followed;
    if (command.FollowingZoomingCameraModel) {
        followed.emplace(_infrastructure->FollowCamera, Object(), command.FollowingZoomingCameraModel->CameraZoom);
        Moment reached = followed->Reached();
        co_await reached;
    }
    Task<bool> walk = command.CommandType == BehaviourTaskCommandType::MoveUseWayPoints ? MoveUseWayPoints(command)
                                                                                        : MovePathFinderPoints(command);
    co_return co_await walk;
}

Task<bool> CharacterActorController::MoveUseWayPoints(const MovingTaskCommandModel& command) {
    if (command.Points.empty()) co_return false;
    if (command.IsWaitedFor && _isVisible && IsInPicture(Object().Position().XY())) {
        MoveUsePathFinderCommandModel rest;
        rest.Points = {command.Points.back()};
        Task<bool> walk = MovePathFinderPoints(rest);
        co_return co_await walk;
    }
    const PathPointModel& first = command.Points.front();
    auto way = _infrastructure->Paths.BuildPath(command.Points);
    if (!way) {
        std::string cells = Join(command.Points, ",", [](const PathPointModel& point) {
            return fmt::format("[{} {}]", point.CellCoorinate.X, point.CellCoorinate.Z);
        });
        Logger::LogError(Format("Impossible build path for {0}  command {1} {2}", _type, command.Guid, cells));
        co_return false;
    }
    if (command.TeleportToFirstPoint) {
        if (command.ShowTeleportationEffect) PlayTeleportationEffect();
        _movement->TeleportTo(first);
        if (command.IsWaitedFor) SkipUnseenWay(*way);
    } else {
        auto approach = _infrastructure->Paths.BuildPath(_movement->CellCoordinate(), first.CellCoorinate);
        if (!approach) {
            IsometricCellCoordinate cell = _movement->CellCoordinate();
            Logger::LogWarning(fmt::format("Character {} at [{} {}] not found path to [{} {}]", NameOf(_type), cell.X,
                                           cell.Z, first.CellCoorinate.X, first.CellCoorinate.Z));
            co_return false;
        }
        Moment isThere = _movement->MoveCharacterByPoints(std::move(*approach));
        co_await isThere;
    }
    Moment arrived = _movement->MoveCharacterByPoints(std::move(*way));
    co_await arrived;
    co_return true;
}

Task<bool> CharacterActorController::MovePathFinderPoints(const MovingTaskCommandModel& command) {
    for (const PathPointModel& point : command.Points) {
        IsometricCellCoordinate cell = _movement->CellCoordinate();
        auto way = _infrastructure->Paths.BuildPath(cell, point);
        if (!way) {
            Logger::LogError(fmt::format("Не смог найти путь для [{} {}] -> [{} {}]", cell.X, cell.Z,
                                         point.CellCoorinate.X, point.CellCoorinate.Z));
            co_return false;
        }
        if (command.IsWaitedFor) SkipUnseenWay(*way);
        Moment arrived = _movement->MoveCharacterByPoints(std::move(*way));
        co_await arrived;
    }
    co_return true;
}

Task<bool> CharacterActorController::RemoveCharacterFromMap(const RemoveCharacterFromMapCommandModel& command) {
    constexpr float EffectTime = 0.3f; // until nobody sees that he is gone
    if (command.RemoveImmediate) {
        PlayTeleportationEffect();
        co_await Delay(EffectTime);
    } else if (auto way =
                   _infrastructure->Paths.BuildPath(_movement->CellCoordinate(), _infrastructure->Map.ExitCell())) {
        Moment arrived = _movement->MoveCharacterByPoints(std::move(*way));
        co_await arrived;
    }
    Object().Destroy();
    co_return true;
}

Task<bool> CharacterActorController::PlayAnimation(const PlayAnimationTaskCommandModel& command) {
    std::optional<Moment> ended = _figure->PlayAnimation(command.AnimationPlayModel.AnimationState);
    if (!ended) co_return false;
    co_await *ended;
    co_return true;
}

Task<bool> CharacterActorController::RotateCharacter(const TaskCharacterRotationCommandModel& command) {
    Moment turned = _movement->RotateTo(command.EulerAngel.Y);
    co_await turned;
    co_return true;
}

Task<bool> CharacterActorController::LookAtCamera() {
    if (const Camera* camera = Scene().MainCamera()) {
        Moment turned = _movement->RotateTo(camera->Object().Position());
        co_await turned;
    }
    co_return true;
}

// ---- How he comes and goes

/// Where he comes into the picture, his way begins.
void CharacterActorController::SkipUnseenWay(PathPointProvider& way) {
    if (!way.CurrentDestinationPoint() || IsInPicture(Object().Position().XY())) return;
    while (way.PointAfterNext() && !IsInPicture(way.PointAfterNext()->WorldPosition.XY())) way.Dequeue();
    _movement->TeleportTo(*way.CurrentDestinationPoint());
}

/// Whether somebody who stands there is seen.
bool CharacterActorController::IsInPicture(Vector2 place) const {
    constexpr Vector2 HalfBody{0.6f, 0.8f};
    const Camera* camera = Scene().MainCamera();
    Rect body{{place.X - HalfBody.X, place.Y}, {place.X + HalfBody.X, place.Y + 2 * HalfBody.Y}};
    return camera && camera->Visible().Overlaps(body);
}

/// It outlives him.
void CharacterActorController::PlayTeleportationEffect() const {
    constexpr float Seconds = 2;
    if (!_isVisible) return;
    SceneObject* effect = Templates::Make("city/people/teleportation", Scene(), Object().Parent());
    if (!effect) return;
    effect->SetPosition(Object().Position());
    effect->Destroy(Seconds);
}

void CharacterActorController::ShowCharacter() {
    if (std::exchange(_isVisible, true)) return;
    KillTweensOf(Object().Find<CanvasGroup>());
    Object().Find<CanvasGroup>()->SetAlpha(1);
}

void CharacterActorController::Fade(bool isVisible) {
    if (std::exchange(_isVisible, isVisible) == isVisible) return;
    KillTweensOf(Object().Find<CanvasGroup>());
    FadeTo(Object().Find<CanvasGroup>(), isVisible ? 1 : 0, _fadeTime);
}
