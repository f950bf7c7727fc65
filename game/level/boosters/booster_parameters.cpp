#include "game/level/boosters/booster_parameters.h"

#include "game/level/boosters/booster_state.h"
#include "game/level/data_module.h"

float BoosterParametersProvider::VisitorAwaitTimeMultiplier() const {
    float multiplier = _dataModule.GetKitchenLevelBoosterParametersModel().VisitorAwaitTimeMultiplier;
    return _boosters.IsBoosterActive(KitchenBoosterType::NiceMusic) ? multiplier * 2 : multiplier;
}

int BoosterParametersProvider::PriceMultiplier() const {
    int multiplier = _dataModule.GetKitchenLevelBoosterParametersModel().PriceMultiplier;
    return _boosters.IsBoosterActive(KitchenBoosterType::DoubleMoney) ? multiplier * 2 : multiplier;
}

int BoosterParametersProvider::AdditionalOrdersCount() const {
    return _dataModule.GetKitchenLevelBoosterParametersModel().AdditionalOrdersCount;
}

int BoosterParametersProvider::AdditionalTime() const {
    return _dataModule.GetKitchenLevelBoosterParametersModel().AdditionalTime;
}
