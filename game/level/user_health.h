// The player's lives.
#pragma once
#include "engine/base/enumerations.h"

ENUM(UserHealthState, Endless = 0, Full = 1, NotFull = 2, Empty = 3)

class IUserHealthFacade {
public:
    virtual ~IUserHealthFacade() = default;
    virtual UserHealthState GetState() = 0;
};

/// Decides about the first endless life, which is a gift.
class ICanGiveEndlessLifeChecker {
public:
    virtual ~ICanGiveEndlessLifeChecker() = default;
    virtual bool CanGiveEndlessLife() = 0;
};
