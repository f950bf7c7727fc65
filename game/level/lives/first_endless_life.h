// The gift of a new player: after some won levels, his lives do not run out for a while. A window tells him so.
#pragma once
#include "engine/base/fields.h"

class IProgressProvider;
class IUserDataProvider;

/// The asset "config/endless-life".
struct EndlessLifeConfig {
    int DurationInMinutes = 0;
    int LevelWhenGive = 0; // that must be won

    FIELDS(DurationInMinutes, LevelWhenGive)
};

class ICanGiveEndlessLifeChecker {
public:
    virtual ~ICanGiveEndlessLifeChecker() = default;
    virtual bool CanGiveEndlessLife() = 0;
};

class EndlessLifeRewardChecker final : public ICanGiveEndlessLifeChecker {
public:
    EndlessLifeRewardChecker(IProgressProvider& progress, const EndlessLifeConfig& config, IUserDataProvider& userData)
        : _progress(progress), _config(config), _userData(userData) {}
    bool CanGiveEndlessLife() override;

private:
    IProgressProvider& _progress;
    const EndlessLifeConfig& _config;
    IUserDataProvider& _userData;
};
