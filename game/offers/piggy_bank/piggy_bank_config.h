// How the piggy bank works: the configuration document PiggyBank.
#pragma once
#include "engine/base/records.h"

#include <string>

struct PiggyBankConfigModel {
    int UnlockLevel = 0;
    int WorkingTime = 0, Cooldown = 0; // in seconds
    // What a won level brings.
    int GemsForNormalLevel = 0, GemsForHardLevel = 0;
    int GemsForSuperHardLevel = 0; // a challenge, too
    int MinCountGems = 0;          // from so many on it can be bought ...
    int MaxCountGems = 0;          // ... and more do not fit in
    std::string PurchaseId;        // in the store

    void Describe(auto& field) {
        field("UnlockLevel", UnlockLevel, Required);
        field("WorkingTime", WorkingTime, Required);
        field("Cooldown", Cooldown, Required);
        field("GemsForNormalLevel", GemsForNormalLevel, Required);
        field("GemsForHardLevel", GemsForHardLevel, Required);
        field("GemsForSuperHardLevel", GemsForSuperHardLevel, Required);
        field("MinCountGems", MinCountGems, Required);
        field("MaxCountGems", MaxCountGems, Required);
        field("PurchaseId", PurchaseId, Required);
    }
    /// Whether a bank can be run by it, and nobody pays for nothing.
    bool IsSound() const {
        return WorkingTime > 0 && Cooldown >= 0 && MinCountGems > 0 && MaxCountGems >= MinCountGems &&
               GemsForNormalLevel >= 0 && GemsForHardLevel >= 0 && GemsForSuperHardLevel >= 0;
    }
};
