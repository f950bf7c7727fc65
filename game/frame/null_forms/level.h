// In the place of the level's rules: nothing ends it, and no booster helps.
#pragma once
#include "game/content/config/kitchen_level_model.h"
#include "game/economy/upgrade_dishware_shop.h"
#include "game/economy/user_dishware.h"
#include "game/frame/null_forms/null_form.h"
#include "game/frame/sound/sound_provider.h"
#include "game/kitchen/dishes/dishware_mediator.h"
#include "game/kitchen/dishes/views/upgrade_animations.h"
#include "game/level/booster_state.h"
#include "game/level/freeze_booster.h"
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
/// The record's own money, and an order for each dish.
class NullLevelGoalProviderComposite final : public ILevelGoalProviderComposite, public INullForm {
public:
    int GetTargetMoneyCount(const KitchenLevelModel& level) override { return level.MoneyAmount; }
    int GetMinRequiredLevelGoalValue(const KitchenLevelModel&) override { return 0; }
    int GetOrdersCount(const KitchenLevelModel&, int dishesCount) override { return dishesCount; }
};
class NullPlaySessionProvider final : public IPlaySessionProvider, public INullForm {
public:
    void OnLoadMapComplete() override {}
    bool CheckIsFirstSession() const override { return false; }
};

/// The level itself has nothing to start but its music and its appliances. Whatever has become better is shown.
class NullLevelController final : public ILevelController, public INullForm {
public:
    NullLevelController(ISoundProvider& soundProvider, IKitchenCoreModelsInformer& informer,
                        IKitchenDishwareMediator& dishware, IDishwareControllersProvider& appliances,
                        const UpgradeAnimationConfig& upgradeAnimation)
        : _soundProvider(soundProvider),
          _informer(informer),
          _dishware(dishware),
          _appliances(appliances),
          _upgradeAnimation(upgradeAnimation) {}
    void Initialize() override {
        _soundProvider.PlayMusic(_informer.CurrentKitchenType());
        _dishware.Initialize();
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
};
/// Nothing loses it.
class NullKitchenLoseConditionStrategy final : public IKitchenLoseConditionStrategy, public INullForm {
public:
    std::vector<LoseCondition> LoseConditions() const override { return {}; }
    void TryInvokeLoseCondition(LoseCondition, Vector2) override {}
};
class NullBoosterStateProvider final : public IBoosterStateProvider, public INullForm {
public:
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
};
class NullUseBoostersCommonStrategy final : public IUseBoostersCommonStrategy, public INullForm {
public:
    void Initialize() override {}
};
class NullMoneyCountProvider final : public IMoneyCountProvider, public INullForm {
public:
    void Initialize() override {}
};
class NullFreezeBoosterObserver final : public IFreezeBoosterObserver, public INullForm {
public:
    bool IsFreezeBoosterUsed() const override { return false; }
};
class NullFreezeBoosterUpdateManagersComposite final : public IFreezeBoosterUpdateManagersComposite, public INullForm {
public:
    void SetPauseState(bool) override {}
    void SetScale(float) override {}
};
class NullUpgradeDishwareShopFacade final : public IUpgradeDishwareShopFacade, public INullForm {
public:
    void Initialize() override {}
};
