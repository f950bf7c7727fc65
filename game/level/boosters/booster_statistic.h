// Which boosters have been used: in the running level, for its statistics, and in each level ever.
#pragma once
#include "game/names/district_type.h"
#include "game/names/kitchen_booster_type.h"

#include <vector>

class IEndlessBooster;
class IUsedBoostersDataTableProvider;

struct BoostersStatisticModel {
    ::KitchenBoosterType KitchenBoosterType = ::KitchenBoosterType::None;
    int Count = 0; // or, of an endless one, the minutes for which it was given
};

class ILevelBoostersStatistic {
public:
    using Statistic = std::vector<BoostersStatisticModel>;

    virtual ~ILevelBoostersStatistic() = default;
    virtual void AddBooster(KitchenBoosterType type) = 0;
    virtual void AddEndlessBooster(const IEndlessBooster& booster) = 0;
    virtual const Statistic& GetEndlessBoosterStatistic() const = 0;
    virtual const Statistic& GetCommonBoosterStatistic() const = 0;
    /// Of those that have a button in the level.
    virtual const Statistic& GetIngameBoosterStatistics() const = 0;
    /// A level begins.
    virtual void DropStatistic() = 0;
};

class LevelBoostersStatistic final : public ILevelBoostersStatistic {
public:
    void AddBooster(KitchenBoosterType type) override;
    void AddEndlessBooster(const IEndlessBooster& booster) override;
    const Statistic& GetEndlessBoosterStatistic() const override { return _endless; }
    const Statistic& GetCommonBoosterStatistic() const override { return _common; }
    const Statistic& GetIngameBoosterStatistics() const override { return _ingame; }
    void DropStatistic() override;

private:
    Statistic _common, _ingame, _endless;
};

class IUsedBoostersProvider {
public:
    virtual ~IUsedBoostersProvider() = default;
    virtual int GetUsedBoostersCount(DistrictType district, int level, KitchenBoosterType type) = 0;
    virtual void AddUsedBooster(DistrictType district, int level, KitchenBoosterType type) = 0;
};

class UsedBoosterProvider final : public IUsedBoostersProvider {
public:
    explicit UsedBoosterProvider(IUsedBoostersDataTableProvider& table) : _table(table) {}
    int GetUsedBoostersCount(DistrictType district, int level, KitchenBoosterType type) override;
    void AddUsedBooster(DistrictType district, int level, KitchenBoosterType type) override;

private:
    IUsedBoostersDataTableProvider& _table;
};
