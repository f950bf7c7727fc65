// Whether the player has come far enough for a feature that comes and goes.
#pragma once
#include "game/level/level_progress.h"

class BaseAvailableLevelChecker {
public:
    explicit BaseAvailableLevelChecker(IProgressProvider& progress) : _progress(progress) {}
    /// By his highest open level.
    bool IsCanStart() const { return _progress.MaxAvailableLevel() >= MinLevel; }

protected:
    int MinLevel = 0;

private:
    IProgressProvider& _progress;
};
