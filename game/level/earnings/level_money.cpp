#include "game/level/earnings/level_money.h"

#include "game/content/config/visitor_level_model.h"
#include "game/frame/log/logger.h"
#include "game/level/boosters/booster_parameters.h"
#include "game/level/data_module.h"
#include "game/level/earnings/combo_controller.h"
#include "game/level/earnings/tips.h"

namespace {

class BaseMoneyController : public EarnedValue, public IMoneyController {
public:
    BaseMoneyController(IDataModule& dataModule, IBoosterParametersProvider& boosterParameters)
        : _dataModule(dataModule), _boosterParameters(boosterParameters) {}
    void DishGiveToOrder(int dishPrice) override { EarnMultiplied(dishPrice); }
    void OrderComplete(VisitorMood) override {}

protected:
    void EarnMultiplied(int amount) { Earn(amount * _boosterParameters.PriceMultiplier()); }
    /// Null without a level.
    const KitchenLevelModel* Level() const { return _dataModule.GetKitchenLevelModel(); }

private:
    IDataModule& _dataModule;
    IBoosterParametersProvider& _boosterParameters;
};

class DishesGoalMoneyController final : public BaseMoneyController {
public:
    using BaseMoneyController::BaseMoneyController;
    void DishGiveToOrder(int) override { EarnMultiplied(Level() ? Level()->DishCost.value_or(0) : 0); }
};

class LikesGoalMoneyController final : public BaseMoneyController {
public:
    using BaseMoneyController::BaseMoneyController;
    void DishGiveToOrder(int) override {}
    void OrderComplete(VisitorMood visitorMood) override {
        if (visitorMood == VisitorMood::Happy) EarnMultiplied(Level() ? Level()->LikeCost.value_or(0) : 0);
    }
};

} // namespace

MoneyControllerProvider::MoneyControllerProvider(IDataModule& dataModule, IBoosterParametersProvider& boosterParameters)
    : _dataModule(dataModule) {
    _controllers[GoalType::Money] = std::make_unique<BaseMoneyController>(dataModule, boosterParameters);
    _controllers[GoalType::Dishes] = std::make_unique<DishesGoalMoneyController>(dataModule, boosterParameters);
    _controllers[GoalType::Likes] = std::make_unique<LikesGoalMoneyController>(dataModule, boosterParameters);
}

IMoneyController* MoneyControllerProvider::Get() {
    const KitchenLevelModel* level = _dataModule.GetKitchenLevelModel();
    if (!level) return nullptr;
    auto found = _controllers.find(level->PrimaryGoal);
    if (found != _controllers.end()) return found->second.get();
    Logger::LogError(Format("Can't find moneyController for goal:{0}", level->PrimaryGoal));
    return nullptr;
}

void MoneyCountProvider::Initialize() {
    _money = _moneyControllers.Get();
    Update();
    if (_money) _money->OnValueChanged().SubscribeKeyed(this, &MoneyCountProvider::Update);
    _tips.OnValueChanged().SubscribeKeyed(this, &MoneyCountProvider::Update);
    _combo.OnValueChanged().SubscribeKeyed(this, &MoneyCountProvider::Update);
}

int MoneyCountProvider::Tips() const { return _tips.Value(); }
int MoneyCountProvider::MoneyForCombo() const { return _combo.Value(); }

void MoneyCountProvider::Update(int) {
    int total = MoneyForDish() + MoneyForCombo() + Tips() + MoneyForVideoAd();
    if (total == _totalMoney) return;
    _totalMoney = total;
    _onMoneyCountChanged();
}

bool MoneyCountProvider::TryUseBonusMoney() {
    if (_isBonusUsed) return false;
    _isBonusUsed = true;
    _moneyForVideoAd = MoneyForDish() + Tips();
    Update();
    return true;
}
