// What happens when a level is lost or reaches its limit: it stands still, and a window tells why. If the player goes
// on, what has ended the level is put right.
//
// Several causes may come at once. They wait in a queue, and each has a window of its own.
#pragma once
#include "engine/inject/hooks.h"
#include "game/level/lose_conditions.h"
#include "game/running_level/level_hold.h"

#include <deque>

class IKitchenDishwareMediator;
class IKitchenRestrictionStrategyProvider;
class ILevelResultLogger;
class IOrderQueueController;
class IUIManagerProxy;
class IVisitorMoodAssistant;
class IVisitorQueueController;
class IVisitorSlotEntityProvider;

/// Why a level has ended.
struct RestrictionItemViewWindowModel {
    Vector2 Position;                                            // of what has lost it, on the screen
    ::RestrictionType RestrictionType = ::RestrictionType::None; // None: it was lost

    bool operator==(const RestrictionItemViewWindowModel&) const = default;
};

class IRestrictionItemVewProvider {
public:
    virtual ~IRestrictionItemVewProvider() = default;
    virtual void AddModel(const RestrictionItemViewWindowModel& model) = 0;
    /// The one that is shown, or was last.
    virtual const RestrictionItemViewWindowModel& GetLastModel() const = 0;
    /// For the next cause that waits. From then on the level stands still. False when there is none, or when it must
    /// wait: a lesson is taught to its end before.
    virtual bool TryOpenRestrictionWindow() = 0;
    /// Forgets all that would lose the level; its limit stays.
    virtual void RemoveRestrictionModel() = 0;
};

class RestrictionItemVewProvider final : public IRestrictionItemVewProvider, public Living {
public:
    RestrictionItemVewProvider(IUIManagerProxy& uiManager, IMainUpdateManager& updateManager,
                               IPauseAvailableProvider& pauseAvailable)
        : _uiManager(uiManager), _hold(pauseAvailable, updateManager) {}
    void AddModel(const RestrictionItemViewWindowModel& model) override { _models.push_back(model); }
    const RestrictionItemViewWindowModel& GetLastModel() const override { return _last; }
    bool TryOpenRestrictionWindow() override;
    void RemoveRestrictionModel() override;

private:
    bool IsLessonRunning() const;

    IUIManagerProxy& _uiManager; // the manager itself needs windows, which need this
    LevelHold _hold;
    bool _isWaiting = false;
    std::deque<RestrictionItemViewWindowModel> _models;
    RestrictionItemViewWindowModel _last;
};

class KitchenLoseConditionStrategyEventObserver final : public IInitializable, public Living {
public:
    struct Services {
        IKitchenLoseConditionStrategy& LoseCondition;
        ILevelResultLogger& ResultLogger;
        IRestrictionItemVewProvider& Causes;
        IVisitorMoodAssistant& MoodAssistant;
        IKitchenDishwareMediator& Dishware;
        IMainUpdateManager& UpdateManager;
        IPauseAvailableProvider& PauseAvailable;
    };
    explicit KitchenLoseConditionStrategyEventObserver(Services services) : _services(services) {}
    void Initialize() override;

private:
    void OnLoseCondition(LoseCondition loseCondition, Vector2 place);
    void OnRestore(LoseCondition loseCondition);

    Services _services;
};

class IKitchenRestrictionStrategyEventObserver {
public:
    virtual ~IKitchenRestrictionStrategyEventObserver() = default;
    /// Once the level is known.
    virtual void Initialize() = 0;
};

class KitchenRestrictionStrategyEventObserver final : public IKitchenRestrictionStrategyEventObserver, public Living {
public:
    struct Services {
        IKitchenRestrictionStrategyProvider& Restrictions;
        IKitchenWinConditionStrategy& WinCondition;
        ILevelResultLogger& ResultLogger;
        IRestrictionItemVewProvider& Causes;
        IVisitorQueueController& VisitorQueue;
        IVisitorSlotEntityProvider& VisitorSlots;
        IOrderQueueController& OrderQueue;
        IMainUpdateManager& UpdateManager;
        IPauseAvailableProvider& PauseAvailable;
    };
    explicit KitchenRestrictionStrategyEventObserver(Services services) : _services(services) {}
    void Initialize() override;

private:
    void OnStopSpawnVisitors();
    void OnRestrictionFulfilled(RestrictionType type);
    void OnRestore(RestrictionType type);

    Services _services;
};
