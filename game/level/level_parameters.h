// The numbers of the level that is played: what wins it, and what ends it.
#pragma once
#include "game/content/config/kitchen_level_model.h"

/// Works out what a level asks for.
class ILevelGoalProviderComposite {
public:
    virtual ~ILevelGoalProviderComposite() = default;
    virtual int GetTargetMoneyCount(const KitchenLevelModel& level) = 0;
    virtual int GetMinRequiredLevelGoalValue(const KitchenLevelModel& level) = 0;
    virtual int GetOrdersCount(const KitchenLevelModel& level, int dishesCount) = 0;
};

/// Without a level all numbers are 0.
class ILevelParametersProvider {
public:
    static constexpr int MaxDishesPerOrder = 3;

    virtual ~ILevelParametersProvider() = default;
    virtual GoalType Goal() const = 0;
    virtual int LevelNumberId() const = 0;
    /// What the player reads.
    virtual int TitleLevelNumber() const = 0;
    virtual int DishesTargetCount() const = 0;
    virtual int LikesTargetCount() const = 0;
    /// What the goal bar shows. The orders are made for GetTargetMoneyCount.
    virtual int BaseTargetMoneyCount() const = 0;
    virtual int CurrentGoalTargetCount() const = 0;
    virtual std::vector<LoseCondition> LoseConditions() const = 0;
    virtual LevelDifficulty Difficulty() const = 0;
    virtual ::LevelType LevelType() const = 0;
    virtual LevelParametr<RestrictionType> Restriction() const = 0;
    virtual int GetTargetMoneyCount() const = 0;
    virtual int GetOrdersCount(int dishCount) const = 0;
};

class LevelParametersProvider final : public ILevelParametersProvider {
public:
    explicit LevelParametersProvider(ILevelGoalProviderComposite& goals) : _goals(goals) {}
    const KitchenLevelModel* CurrentLevelModel() const { return _level; }
    /// Null when there is none. Its title is its number, unless another one is named.
    void SetCurrentLevelModel(const KitchenLevelModel* level, std::optional<int> title = {}) {
        _level = level;
        _title = title;
    }

    GoalType Goal() const override { return Record().PrimaryGoal; }
    int LevelNumberId() const override;
    int TitleLevelNumber() const override { return _title.value_or(LevelNumberId()); }
    int DishesTargetCount() const override { return _goals.GetMinRequiredLevelGoalValue(Record()); }
    int LikesTargetCount() const override { return _goals.GetMinRequiredLevelGoalValue(Record()); }
    int BaseTargetMoneyCount() const override { return Record().MoneyAmount; }
    int CurrentGoalTargetCount() const override;
    std::vector<LoseCondition> LoseConditions() const override { return ValuesIn(Record().Conditions); }
    LevelDifficulty Difficulty() const override;
    ::LevelType LevelType() const override { return Record().LevelType; }
    LevelParametr<RestrictionType> Restriction() const override { return Record().Restriction; }
    int GetTargetMoneyCount() const override { return _goals.GetTargetMoneyCount(Record()); }
    int GetOrdersCount(int dishCount) const override { return _goals.GetOrdersCount(Record(), dishCount); }

private:
    const KitchenLevelModel& Record() const;

    ILevelGoalProviderComposite& _goals;
    const KitchenLevelModel* _level = nullptr;
    std::optional<int> _title;
};
