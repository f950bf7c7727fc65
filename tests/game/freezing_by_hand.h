// The Freezing booster, switched by a test.
#pragma once
#include "game/level/boosters/freeze_booster.h"

struct FreezingByHand : IFreezeBoosterObserver {
    bool IsUsed = false;
    Event<bool> Changed;

    bool IsFreezeBoosterUsed() const override { return IsUsed; }
    Event<bool>& OnFreezeBooster() override { return Changed; }
    void ChangeState(bool isUsed) override { Set(isUsed); }
    void Set(bool isUsed) {
        IsUsed = isUsed;
        Changed(isUsed);
    }
};
