// The Freezing booster, switched by a test.
#pragma once
#include "game/frame/null_forms/null_form.h"
#include "game/level/freeze_booster.h"

struct FreezingByHand : IFreezeBoosterObserver, INullForm {
    bool IsUsed = false;
    Event<bool> Changed;

    bool IsFreezeBoosterUsed() const override { return IsUsed; }
    Event<bool>& OnFreezeBooster() override { return Changed; }
    void Set(bool isUsed) {
        IsUsed = isUsed;
        Changed(isUsed);
    }
};
