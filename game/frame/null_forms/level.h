// In the place of the level's rules: nothing ends it, and no booster helps.
#pragma once
#include "engine/scene/scene.h"
#include "game/content/config/kitchen_level_model.h"
#include "game/economy/upgrade_dishware_shop.h"
#include "game/economy/user_dishware.h"
#include "game/frame/null_forms/null_form.h"
#include "game/frame/sound/sound_provider.h"
#include "game/frame/time/timer_view_proxies.h"
#include "game/kitchen/combo/combo_view.h"
#include "game/kitchen/dishes/dishware_mediator.h"
#include "game/kitchen/dishes/views/upgrade_animations.h"
#include "game/kitchen/visitors/visitor_queue.h"
#include "game/level/booster_state.h"
#include "game/level/freeze_booster.h"
#include "game/level/goal_bar.h"
#include "game/level/kitchen_core_models.h"
#include "game/level/level_controller.h"
#include "game/level/level_parameters.h"
#include "game/level/level_rules.h"
#include "game/level/play_session.h"
#include "game/level/proof_levels.h"

class NullProofLevelInspector final : public IProofLevelInspector, public INullForm {
public:
    std::unique_ptr<KitchenLevelModel> GetLevel(int) override { return nullptr; }
};
class NullPlaySessionProvider final : public IPlaySessionProvider, public INullForm {
public:
    void OnLoadMapComplete() override {}
    bool CheckIsFirstSession() const override { return false; }
};

/// The level itself has nothing to start but its music, its appliances and its visitors. Whatever has become better is
/// shown, and the combo panel stands in the scene until the level has a window.
class NullLevelController final : public ILevelController, public INullForm {
public:
    NullLevelController(ISoundProvider& soundProvider, IKitchenCoreModelsInformer& informer,
                        IKitchenDishwareMediator& dishware, IDishwareControllersProvider& appliances,
                        const UpgradeAnimationConfig& upgradeAnimation, IVisitorQueueController& visitorQueue,
                        IComboController& combo, ITimerViewProxyProvider& timerViews)
        : _soundProvider(soundProvider),
          _informer(informer),
          _dishware(dishware),
          _appliances(appliances),
          _upgradeAnimation(upgradeAnimation),
          _visitorQueue(visitorQueue),
          _combo(combo),
          _timerViews(timerViews) {}
    void Initialize() override {
        _soundProvider.PlayMusic(_informer.CurrentKitchenType());
        _dishware.Initialize();
        if (auto* panel = Stage::Running() ? Stage::Running()->Find<ComboView>() : nullptr) {
            _combo.InitView(*panel);
            _timerViews.SetView(*panel, TimerKind::Combo);
        }
        _visitorQueue.ActivateQueue(true);
        for (const auto& appliance : _appliances.CompositeControllers())
            for (UserNewDishwareDataModel* row :
                 _informer.UserDishwareProvider()->GetDishwareUpgrades(appliance->Dishware())) {
                if (row->PrevGrade == row->NewGrade) continue;
                appliance->ShowUpgradeCommand(_upgradeAnimation, row->DishwareCommandType);
                row->PrevGrade = static_cast<int>(row->NewGrade);
                _informer.UserDishwareProvider()->SaveDishwareCommand(*row);
            }
    }

private:
    ISoundProvider& _soundProvider;
    IKitchenCoreModelsInformer& _informer;
    IKitchenDishwareMediator& _dishware;
    IDishwareControllersProvider& _appliances;
    const UpgradeAnimationConfig& _upgradeAnimation;
    IVisitorQueueController& _visitorQueue;
    IComboController& _combo;
    ITimerViewProxyProvider& _timerViews;
};
/// Nothing loses it.
class NullKitchenLoseConditionStrategy final : public IKitchenLoseConditionStrategy, public INullForm {
public:
    std::vector<LoseCondition> LoseConditions() const override { return {}; }
    void TryInvokeLoseCondition(LoseCondition, Vector2) override {}
};
class NullBoosterStateProvider final : public IKitchenBoosterController, public INullForm {
public:
    int ActivatedBoosterAmount() const override { return 0; }
    bool IsBoosterActive(KitchenBoosterType) const override { return false; }
};
class NullKitchenRestrictionStrategyEventObserver final : public IKitchenRestrictionStrategyEventObserver,
                                                          public INullForm {
public:
    void Initialize() override {}
};
class NullTutorialWinConditionStrategy final : public ITutorialWinConditionStrategy, public INullForm {
public:
    void Initialize() override {}
    void VisitorReceiveDish() override {}
    void OrderComplete(VisitorMood) override {}
};
class NullUseBoostersCommonStrategy final : public IUseBoostersCommonStrategy, public INullForm {
public:
    void Initialize() override {}
    Event<KitchenBoosterType>& OnBoosterUsed() override { return _onBoosterUsed; }

private:
    Event<KitchenBoosterType> _onBoosterUsed;
};
class NullFreezeBoosterObserver final : public IFreezeBoosterObserver, public INullForm {
public:
    bool IsFreezeBoosterUsed() const override { return false; }
    Event<bool>& OnFreezeBooster() override { return _onFreezeBooster; }

private:
    Event<bool> _onFreezeBooster;
};
/// The level has no goal bar.
class NullLevelConditionProgressViewProxy final : public ILevelConditionProgressViewProxy, public INullForm {
public:
    SceneObject* GoalTypeViewTransform() const override { return nullptr; }
    GoalType GetGoalType() const override { return GoalType::Money; }
    void AnimateGoalIcon(Vector2) override {}
};
class NullUpgradeDishwareShopFacade final : public IUpgradeDishwareShopFacade, public INullForm {
public:
    void Initialize() override {}
};
