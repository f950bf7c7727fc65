// The goal of a level: so much money, so many likes, or so many dishes. Whoever reaches it has not won yet: the level
// goes on until its limit (restrictions.h), and counts on.
#pragma once
#include "engine/base/events.h"
#include "engine/base/life.h"
#include "game/names/level_types.h"

class IFreezeBoosterObserver;
class IKitchenCoreModelsInformer;
class ILevelConditionProgressView;
class IMoneyCountProvider;
class ITutorialFacade;
class SceneObject;
enum class VisitorMood : int;

class IKitchenWinConditionStrategy {
public:
    virtual ~IKitchenWinConditionStrategy() = default;
    /// Once.
    virtual Event<>& OnWin() = 0;
    virtual ::GoalType GoalType() const = 0;
    virtual int CurrentValue() const = 0;
    virtual int TargetValue() const = 0;
    /// The goal has been reached.
    virtual bool ConditionFulfilled() const = 0;
    /// The level is over, and won.
    virtual bool IsWon() const = 0;
    virtual void VisitorReceiveDish() = 0;
    /// With the mood in which the visitor leaves.
    virtual void OrderComplete(VisitorMood visitorMood) = 0;
    virtual void Win() = 0;
    /// Shows the progress from now on.
    virtual void InitView(ILevelConditionProgressView& view) = 0;
};

class ITutorialWinConditionStrategy : public virtual IKitchenWinConditionStrategy {
public:
    /// Once the level is known.
    virtual void Initialize() = 0;
    /// Where a lesson's finger points; null while there is no goal bar.
    virtual SceneObject* ProgressBarTransform() const = 0;
};

class TutorialWinConditionStrategy final : public ITutorialWinConditionStrategy, public Living {
public:
    TutorialWinConditionStrategy(IKitchenCoreModelsInformer& informer, IMoneyCountProvider& money,
                                 ITutorialFacade& tutorials, IFreezeBoosterObserver& freezeBooster)
        : _informer(informer), _money(money), _tutorials(tutorials), _freezeBooster(freezeBooster) {}
    void Initialize() override;
    Event<>& OnWin() override { return _onWin; }
    ::GoalType GoalType() const override;
    int CurrentValue() const override { return _currentValue; }
    int TargetValue() const override { return _targetValue; }
    bool ConditionFulfilled() const override { return _conditionFulfilled; }
    bool IsWon() const override { return _isWon; }
    void VisitorReceiveDish() override;
    void OrderComplete(VisitorMood visitorMood) override;
    void Win() override;
    void InitView(ILevelConditionProgressView& view) override;
    SceneObject* ProgressBarTransform() const override;

private:
    void OnMoneyCountChanged();
    void OnFreezeBooster(bool isFreezing);
    void SetCurrentValue(int value);

    IKitchenCoreModelsInformer& _informer;
    IMoneyCountProvider& _money;
    ITutorialFacade& _tutorials;
    IFreezeBoosterObserver& _freezeBooster;
    Ref<ILevelConditionProgressView> _view;
    int _currentValue = 0, _targetValue = 0;
    bool _conditionFulfilled = false, _isWon = false;
    Event<> _onWin;
};
