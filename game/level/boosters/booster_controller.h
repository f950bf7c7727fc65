// The boosters of one scene: those that the player takes into a level, those that he adds in the pause, and the one
// that lets a lost level go on.
//
// Boosters for the next level are chosen in the city and kept by the stock (StartBoosters), until the level begins and
// takes them. What is ticked in the pause is a selection of this scene alone.
#pragma once
#include "game/level/boosters/booster_state.h"

#include <vector>

class Database;
class IEndlessBoosterProvider;
class IFreezeBoosterObserver;
class ILevelBoostersStatistic;
class IUseBoosterStrategyComposite;
class IUserBoosterProvider;

class IKitchenBoosterController : public virtual IBoosterStateProvider {
public:
    /// How many kinds act in this level.
    virtual int ActivatedBoosterAmount() const = 0;
    /// The level begins: takes those that were chosen for it out of the stock, and lets them act.
    virtual void ConsumeStartBoosters() = 0;
    /// The same for the selection.
    virtual void ConsumeSelectedBoosters() = 0;
    /// False when the stock has none.
    virtual bool TryUseRestoreBooster(KitchenBoosterType type) = 0;
    /// For the next level. False when that is not possible, or when it acts there anyway.
    virtual bool AddStartBooster(KitchenBoosterType type) = 0;
    virtual bool IsBoosterAvailable(KitchenBoosterType type) = 0;
    virtual int GetBoosterCount(KitchenBoosterType type) = 0;
    virtual const std::vector<KitchenBoosterType>& GetSelectedBoosters() const = 0;
    virtual void ClearSelectedBoosters() = 0;
    virtual bool ContainsSelected(KitchenBoosterType type) const = 0;
    virtual void ToggleSelectedBooster(KitchenBoosterType type) = 0;
    /// All that the level begins with.
    virtual std::vector<KitchenBoosterType> GetAllSelectedBoosters() = 0;
    /// The level knows how boosters act; before it does, they only count as used.
    virtual void InitIUseBoosterStrategyComposite(IUseBoosterStrategyComposite& composite) = 0;

    int SelectedBoosterAmount() const { return static_cast<int>(GetSelectedBoosters().size()); }
};

class KitchenBoosterController final : public IKitchenBoosterController {
public:
    KitchenBoosterController(IUserBoosterProvider& stock, IEndlessBoosterProvider& endlessBoosters,
                             ILevelBoostersStatistic& statistic, Database& save)
        : _stock(stock), _endlessBoosters(endlessBoosters), _statistic(statistic), _save(save) {}
    bool IsBoosterActive(KitchenBoosterType type) const override;
    int ActivatedBoosterAmount() const override { return static_cast<int>(_usedBoosters.size()); }
    void ConsumeStartBoosters() override;
    void ConsumeSelectedBoosters() override;
    bool TryUseRestoreBooster(KitchenBoosterType type) override;
    bool AddStartBooster(KitchenBoosterType type) override;
    bool IsBoosterAvailable(KitchenBoosterType type) override;
    int GetBoosterCount(KitchenBoosterType type) override;
    const std::vector<KitchenBoosterType>& GetSelectedBoosters() const override { return _selectedBoosters; }
    void ClearSelectedBoosters() override { _selectedBoosters.clear(); }
    bool ContainsSelected(KitchenBoosterType type) const override;
    void ToggleSelectedBooster(KitchenBoosterType type) override;
    std::vector<KitchenBoosterType> GetAllSelectedBoosters() override;
    void InitIUseBoosterStrategyComposite(IUseBoosterStrategyComposite& composite) override {
        _strategies = &composite;
    }

private:
    void Enable(KitchenBoosterType type);

    IUserBoosterProvider& _stock;
    IEndlessBoosterProvider& _endlessBoosters;
    ILevelBoostersStatistic& _statistic;
    Database& _save;
    IUseBoosterStrategyComposite* _strategies = nullptr;
    // Each holds a type once.
    std::vector<KitchenBoosterType> _usedBoosters, _selectedBoosters;
};

/// What a level sees: it also knows whether time stands still.
class BoosterStateProvider final : public IBoosterStateProvider {
public:
    BoosterStateProvider(IKitchenBoosterController& controller, IFreezeBoosterObserver& freezeBooster)
        : _controller(controller), _freezeBooster(freezeBooster) {}
    bool IsBoosterActive(KitchenBoosterType type) const override;

private:
    IKitchenBoosterController& _controller;
    IFreezeBoosterObserver& _freezeBooster;
};
