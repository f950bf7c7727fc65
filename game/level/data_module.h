// The configuration of what is being played: the level, its restaurant, and how strong boosters are in it.
#pragma once
#include "game/content/config/kitchen_config.h"
#include "game/content/config/kitchen_level_model.h"

class IKitchenCoreModelsInformer;
class IUserDishwareProvider;
struct KitchenCookingModel;

class IDataModule {
public:
    virtual ~IDataModule() = default;
    // Both are null before a level has been chosen.
    virtual const KitchenLevelModel* GetKitchenLevelModel() = 0;
    virtual const KitchenCookingModel* GetCurrentKitchenCookingModel() = 0;
    /// A copy for whoever plays: changes do not outlast it.
    virtual KitchenLevelBoosterParametersModel& GetKitchenLevelBoosterParametersModel() = 0;
    /// Empty when the level names none.
    virtual std::vector<DishwareDescriptor> GetRecommendedDishware() = 0;
    /// Also puts the level's patience into the one record that all visitors share.
    virtual VisitorLevelModel GetVisitorLevelModel() = 0;
    virtual IUserDishwareProvider* UserDishwareProvider() = 0;
};

class DataModule final : public IDataModule {
public:
    DataModule(IKitchenCoreModelsInformer& informer, KitchenGlobalModel& globalModel)
        : _informer(informer),
          _globalModel(globalModel),
          _boosterParameters(globalModel.KitchenLevelBoosterParametersModel) {}
    const KitchenLevelModel* GetKitchenLevelModel() override;
    const KitchenCookingModel* GetCurrentKitchenCookingModel() override;
    KitchenLevelBoosterParametersModel& GetKitchenLevelBoosterParametersModel() override { return _boosterParameters; }
    std::vector<DishwareDescriptor> GetRecommendedDishware() override;
    VisitorLevelModel GetVisitorLevelModel() override;
    IUserDishwareProvider* UserDishwareProvider() override;

private:
    const VisitorMoodModel& GetVisitorMoodModel(const KitchenLevelModel& level);

    IKitchenCoreModelsInformer& _informer;
    KitchenGlobalModel& _globalModel;
    KitchenLevelBoosterParametersModel _boosterParameters;
};
