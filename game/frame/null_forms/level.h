// In the place of the level's rules and the player's progress: it is the first level, for ever.
#pragma once
#include "game/content/config/kitchen_level_model.h"
#include "game/economy/upgrade_dishware_shop.h"
#include "game/frame/null_forms/null_form.h"
#include "game/frame/sound/sound_provider.h"
#include "game/level/freeze_booster.h"
#include "game/level/kitchen_core_models.h"
#include "game/level/kitchen_environment.h"
#include "game/level/level_controller.h"
#include "game/level/level_progress.h"
#include "game/level/level_rules.h"
#include "game/level/play_session.h"
#include "game/storage/tables/level_progress_tables.h"

class NullKitchenCoreModelsInformer final : public IKitchenCoreModelsInformer, public INullForm {
public:
    NullKitchenCoreModelsInformer() { _level.Kitchen = KitchenNameType::Pancakes; }
    const KitchenLevelModel* CurrentLevelModel() const override { return &_level; }
    const KitchenCookingModel* CurrentKitchenModel() const override { return nullptr; }
    KitchenNameType CurrentKitchenType() const override { return _level.Kitchen; }
    IUserDishwareProvider* UserDishwareProvider() const override { return nullptr; }

private:
    KitchenLevelModel _level;
};
class NullProgressProvider final : public IProgressProvider, public INullForm {
public:
    int MaxAvailableLevel() const override { return 1; }
};
class NullDistrictLevelProgressProvider final : public IDistrictLevelProgressProvider, public INullForm {
public:
    NullDistrictLevelProgressProvider() { _progress.MaxAvailableLevel = 1; }
    const DistrictLevelProgressModel& GetUserProgress(DistrictType) override { return _progress; }

private:
    DistrictLevelProgressModel _progress;
};
class NullPlaySessionProvider final : public IPlaySessionProvider, public INullForm {
public:
    void OnLoadMapComplete() override {}
    bool CheckIsFirstSession() const override { return false; }
};

/// The level itself has nothing to start but its music.
class NullLevelController final : public ILevelController, public INullForm {
public:
    NullLevelController(ISoundProvider& soundProvider, IKitchenCoreModelsInformer& informer)
        : _soundProvider(soundProvider), _informer(informer) {}
    void Initialize() override { _soundProvider.PlayMusic(_informer.CurrentKitchenType()); }

private:
    ISoundProvider& _soundProvider;
    IKitchenCoreModelsInformer& _informer;
};
class NullKitchenEnvironmentBuilder final : public IKitchenEnvironmentBuilder, public INullForm {
public:
    void CreateEnvironment(KitchenNameType) override {}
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
