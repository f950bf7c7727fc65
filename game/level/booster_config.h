// What is known of each booster: the asset "config/boosters".
#pragma once
#include "game/level/kitchen_booster_type.h"

#include <vector>

struct BoosterConfig {
    KitchenBoosterType Type = KitchenBoosterType::None;
    // Of a new player.
    bool Available = false;
    int Count = 0;
    int UnlockLevel = 0; // the last level without it

    void Describe(auto& field) {
        field("Type", Type);
        field("Available", Available);
        field("Count", Count);
        field("UnlockLevel", UnlockLevel);
    }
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
};

class BoosterConfigDecorator final : public IBoosterConfigs {
public:
    explicit BoosterConfigDecorator(const BoosterConfigAsset& asset) : _configs(asset.BoosterConfigs) {}
    const std::vector<BoosterConfig>& All() const override { return _configs; }
    const BoosterConfig* GetConfig(KitchenBoosterType type) const override;

private:
    const std::vector<BoosterConfig>& _configs;
};
