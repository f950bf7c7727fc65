// From when on the town has a button that leads to the map of the world.
#pragma once
#include "game/level/level_progress.h"

/// The asset "config/global-map".
struct GlobalMapConfig {
    int UnlockLevel = 12;

    void Describe(auto& field) { field("UnlockLevel", UnlockLevel); }
};

class IGlobalMapInformer {
public:
    virtual ~IGlobalMapInformer() = default;
    virtual bool IsMapAvailable() const = 0;
};

class GlobalMapInformer final : public IGlobalMapInformer {
public:
    GlobalMapInformer(const GlobalMapConfig& config, IProgressProvider& progress)
        : _config(config), _progress(progress) {}
    bool IsMapAvailable() const override { return _progress.MaxAvailableLevel() >= _config.UnlockLevel; }

private:
    const GlobalMapConfig& _config;
    IProgressProvider& _progress;
};
