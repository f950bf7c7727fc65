// Whether a player can already leave a level for the town. In his very first one he cannot.
#pragma once
#include "game/frame/basics/autoload_config.h"

class IProgressProvider;

/// The asset "config/locked-town".
struct MetagameLockedConfig {
    std::vector<BaseLevelInfoModel> LockedOnLevels;

    void Describe(auto& field) { field("LockedOnLevels", LockedOnLevels); }
};

class IMetagameAvailabilityProvider {
public:
    virtual ~IMetagameAvailabilityProvider() = default;
    virtual bool IsMetagameAvailable() const = 0;
};

class MetagameAvailabilityProvider final : public IMetagameAvailabilityProvider {
public:
    MetagameAvailabilityProvider(IProgressProvider& progress, const MetagameLockedConfig& config)
        : _progress(progress), _config(config) {}
    bool IsMetagameAvailable() const override;

private:
    IProgressProvider& _progress;
    const MetagameLockedConfig& _config;
};
