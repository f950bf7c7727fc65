// What is earned in a level: by dishes, by tips, by quick serving, and after the win by watching a video.
//
// How dishes pay depends on the goal. Where money wins the level each dish has its own price; where dishes win it all
// cost the same; where likes win it a happy visitor pays for his whole order.
#pragma once
#include "engine/base/events.h"
#include "game/names/level_types.h"

#include <map>
#include <memory>

class IBoosterParametersProvider;
class IComboController;
class IDataModule;
class ITipsController;
enum class VisitorMood : int;

class IValue {
public:
    virtual ~IValue() = default;
    virtual Event<int>& OnValueChanged() = 0;
    virtual int Value() const = 0;
};

/// What somebody earns, and everybody is told.
class EarnedValue : public virtual IValue {
public:
    Event<int>& OnValueChanged() override { return _onValueChanged; }
    int Value() const override { return _value; }

protected:
    /// Nothing is told, too.
    void Earn(int amount) {
        _value += amount;
        _onValueChanged(_value);
    }

private:
    Event<int> _onValueChanged;
    int _value = 0;
};

class IMoneyController : public virtual IValue {
public:
    virtual void DishGiveToOrder(int dishPrice) = 0;
    virtual void OrderComplete(VisitorMood visitorMood) = 0;
};

class IMoneyControllerProvider {
public:
    virtual ~IMoneyControllerProvider() = default;
    /// For the goal of the level. Null, and a line in the log, when there is none.
    virtual IMoneyController* Get() = 0;
};

class MoneyControllerProvider final : public IMoneyControllerProvider {
public:
    MoneyControllerProvider(IDataModule& dataModule, IBoosterParametersProvider& boosterParameters);
    IMoneyController* Get() override;

private:
    IDataModule& _dataModule;
    std::map<GoalType, std::unique_ptr<IMoneyController>> _controllers;
};

class IMoneyCountProvider {
public:
    virtual ~IMoneyCountProvider() = default;
    /// The total is another one.
    virtual Event<>& OnMoneyCountChanged() = 0;
    virtual void Initialize() = 0;
    virtual int TotalMoney() const = 0;
    virtual int MoneyForDish() const = 0;
    virtual int Tips() const = 0;
    virtual int MoneyForCombo() const = 0;
    virtual int MoneyForVideoAd() const = 0;
    /// Doubles what dishes and tips have brought. Only once: false later on.
    virtual bool TryUseBonusMoney() = 0;
};

class MoneyCountProvider final : public IMoneyCountProvider, public Living {
public:
    MoneyCountProvider(IMoneyControllerProvider& moneyControllers, ITipsController& tips, IComboController& combo)
        : _moneyControllers(moneyControllers), _tips(tips), _combo(combo) {}
    Event<>& OnMoneyCountChanged() override { return _onMoneyCountChanged; }
    void Initialize() override;
    int TotalMoney() const override { return _totalMoney; }
    int MoneyForDish() const override { return _money ? _money->Value() : 0; }
    int Tips() const override;
    int MoneyForCombo() const override;
    int MoneyForVideoAd() const override { return _moneyForVideoAd; }
    bool TryUseBonusMoney() override;

private:
    void Update(int = 0);

    IMoneyControllerProvider& _moneyControllers;
    ITipsController& _tips;
    IComboController& _combo;
    IMoneyController* _money = nullptr;
    int _moneyForVideoAd = 0;
    int _totalMoney = 0;
    bool _isBonusUsed = false;
    Event<> _onMoneyCountChanged;
};
