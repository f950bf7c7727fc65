// What is known of each booster: the asset "config/boosters".
#pragma once
#include "engine/base/fields.h"
#include "game/names/district_type.h"
#include "game/names/kitchen_booster_type.h"
#include "game/names/level_types.h"

#include <optional>
#include <vector>

struct KitchenLevelModel;

struct BoosterConfig {
    KitchenBoosterType Type = KitchenBoosterType::None;
    // Of a new player.
    bool Available = false;
    int Count = 0;
    DistrictType District = DistrictType::CookingCity;
    int UnlockLevel = 0; // the last level without it
    // For which levels it is recommended. A set of flags.
    LoseCondition RecomendedLoseCondition = LoseCondition::None;
    std::vector<GoalType> RecomendedGoals;
    float ActionTime = 0; // seconds

    FIELDS(Type, Available, Count, District, UnlockLevel, RecomendedLoseCondition, RecomendedGoals, ActionTime)
};

struct BoosterConfigAsset {
    std::vector<BoosterConfig> BoosterConfigs;

    void Describe(auto& field) { field("BoosterConfigs", BoosterConfigs); }
};

class IBoosterConfigs {
public:
    virtual ~IBoosterConfigs() = default;
    virtual const std::vector<BoosterConfig>& All() const = 0;
    /// Null when there is none of this type.
    virtual const BoosterConfig* GetConfig(KitchenBoosterType type) const = 0;
    /// The first one that helps against what loses the level; else the first one that helps with its goal.
    virtual std::optional<KitchenBoosterType> FindRecommendedBooster(const KitchenLevelModel& level) const = 0;
};

class BoosterConfigDecorator final : public IBoosterConfigs {
public:
    explicit BoosterConfigDecorator(const BoosterConfigAsset& asset) : _configs(asset.BoosterConfigs) {}
    const std::vector<BoosterConfig>& All() const override { return _configs; }
    const BoosterConfig* GetConfig(KitchenBoosterType type) const override;
    std::optional<KitchenBoosterType> FindRecommendedBooster(const KitchenLevelModel& level) const override;

private:
    const std::vector<BoosterConfig>& _configs;
};
