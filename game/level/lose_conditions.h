// What loses a level at once, if the level has it: burnt food, food in the trash, a visitor who leaves in anger. The
// player may go on with a second chance; what he was forgiven cannot lose this level any more.
#pragma once
#include "engine/base/events.h"
#include "engine/base/geometry.h"
#include "game/names/level_types.h"

#include <optional>
#include <vector>

class IKitchenCoreModelsInformer;
class IKitchenWinConditionStrategy;

class IKitchenLoseConditionStrategy {
public:
    virtual ~IKitchenLoseConditionStrategy() = default;
    /// The place is one of the screen.
    virtual Event<LoseCondition, Vector2>& OnLoseCondition() = 0;
    virtual Event<LoseCondition>& OnRestore() = 0;
    /// The one that has come last.
    virtual LoseCondition CurrentLoseCondition() const = 0;
    /// Those that can still lose the level.
    virtual const std::vector<LoseCondition>& LoseConditions() = 0;
    /// Whether one has come, and the player has not gone on. True for good once there is nothing left that could come.
    virtual bool ConditionFulfilled() const = 0;
    /// Ignored when the level does not have it.
    virtual void TryInvokeLoseCondition(LoseCondition loseCondition, Vector2 place) = 0;
    /// The level goes on.
    virtual void Restore() = 0;
    /// The latest one does not count any more.
    virtual void RemoveRestriction() = 0;
};

class KitchenLoseConditionStrategy final : public IKitchenLoseConditionStrategy {
public:
    KitchenLoseConditionStrategy(IKitchenCoreModelsInformer& informer, IKitchenWinConditionStrategy& winCondition)
        : _informer(informer), _winCondition(winCondition) {}
    Event<LoseCondition, Vector2>& OnLoseCondition() override { return _onLoseCondition; }
    Event<LoseCondition>& OnRestore() override { return _onRestore; }
    LoseCondition CurrentLoseCondition() const override { return _current; }
    const std::vector<LoseCondition>& LoseConditions() override;
    bool ConditionFulfilled() const override { return _conditionFulfilled; }
    void TryInvokeLoseCondition(LoseCondition loseCondition, Vector2 place) override;
    void Restore() override;
    void RemoveRestriction() override;

private:
    IKitchenCoreModelsInformer& _informer;
    IKitchenWinConditionStrategy& _winCondition;
    std::optional<std::vector<LoseCondition>> _loseConditions; // of the level, from the first question on
    LoseCondition _current = LoseCondition::None;
    bool _conditionFulfilled = false;
    Event<LoseCondition, Vector2> _onLoseCondition;
    Event<LoseCondition> _onRestore;
};
