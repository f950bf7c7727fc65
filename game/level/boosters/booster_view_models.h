// What the buttons of the start boosters show before a level.
#pragma once
#include "game/names/kitchen_booster_type.h"

#include <vector>

class IBoosterConfigs;
class IEndlessBoosterProvider;
class IKitchenBoosterController;
struct KitchenLevelModel;

struct BoosterViewDataModel {
    KitchenBoosterType BoosterType = KitchenBoosterType::None;
    bool IsAvailable = false;
    bool IsBoosterUsed = false; // it acts already, or has been chosen
    bool IsRecommended = false;
    int Count = 0;
    int UnlockLevel = 0;
    bool IsEndless = false;
};

class IBoosterViewDataModelFactory {
public:
    virtual ~IBoosterViewDataModelFactory() = default;
    /// One for each; none without a level.
    virtual std::vector<BoosterViewDataModel> GetBoosters(const KitchenLevelModel* level) = 0;
};

class BoosterViewDataModelFactory final : public IBoosterViewDataModelFactory {
public:
    BoosterViewDataModelFactory(IKitchenBoosterController& controller, IBoosterConfigs& configs,
                                IEndlessBoosterProvider& endlessBoosters)
        : _controller(controller), _configs(configs), _endlessBoosters(endlessBoosters) {}
    std::vector<BoosterViewDataModel> GetBoosters(const KitchenLevelModel* level) override;

private:
    IKitchenBoosterController& _controller;
    IBoosterConfigs& _configs;
    IEndlessBoosterProvider& _endlessBoosters;
};
