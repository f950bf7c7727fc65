// The piggy bank, which collects gems from won levels.
#pragma once
#include "engine/base/dates.h"
#include "game/names/level_types.h"

/// What is saved about it. Whoever changes it saves it through the loader.
class IPiggyBankModel {
public:
    virtual ~IPiggyBankModel() = default;
    virtual bool IsActive() const = 0;
    /// By the device's own clock.
    virtual DateTime EndDate() const = 0;
    /// Since it is active.
    virtual int PiggyBankBuyCount() const = 0;
    virtual int CurrentGemsCount() const = 0;
    virtual bool PromoWasShow() const = 0;
    virtual void SetPromoWasShow(bool wasShown) = 0;
    virtual bool MainWindowWasShowMin() const = 0;
    virtual void SetMainWindowWasShowMin(bool wasShown) = 0;
    virtual bool MainWindowWasShowMax() const = 0;
    virtual void SetMainWindowWasShowMax(bool wasShown) = 0;
};

class IPiggyBankApplier {
public:
    virtual ~IPiggyBankApplier() = default;
    /// A level of this difficulty has been won.
    virtual void CollectGems(LevelDifficulty difficulty) = 0;
    /// It was full already: the player has seen it fill.
    virtual bool DontShowCollectEffect() const = 0;
    virtual void SetDontShowCollectEffect(bool dontShow) = 0;
};

class IPiggyBankLoader {
public:
    virtual ~IPiggyBankLoader() = default;
    virtual void Save(IPiggyBankModel& model) = 0;
};

class IPiggyBankInspector {
public:
    virtual ~IPiggyBankInspector() = default;
    virtual bool IsPiggyBankUnlock() = 0;
    virtual bool IsPiggyBankActive() = 0;
};

class IPiggyBankInformer {
public:
    virtual ~IPiggyBankInformer() = default;
    virtual bool IsPiggyBankActive() = 0;
    virtual int CurrentGems() = 0;
    /// What a won level of this difficulty brings.
    virtual int GetCollectGemsCount(LevelDifficulty difficulty) = 0;
    /// From so many on it can be bought ...
    virtual int GetMinCountGems() = 0;
    /// ... and more do not fit in.
    virtual int GetMaxCountGems() = 0;
};
