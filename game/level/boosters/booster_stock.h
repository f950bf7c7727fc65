// Around the player's stock of boosters (game/level/boosters/user_booster.h): free ones, which events give for a level,
// are taken first; what comes out of the stock itself is counted for the statistics of the level.
#pragma once
#include "game/level/boosters/user_booster.h"

#include <map>

class IBoostersViewProxy;
class ILevelBoostersStatistic;

/// They are not saved.
class IFreeBoosterProvider {
public:
    virtual ~IFreeBoosterProvider() = default;
    virtual void AddFreeBooster(KitchenBoosterType type) = 0;
    virtual void Reset(KitchenBoosterType type) = 0;
    virtual int FreeBoosterAmount(KitchenBoosterType type) const = 0;
    virtual bool TryConsumeFreeBooster(KitchenBoosterType type) = 0;
};

class FreeBoosterProvider final : public IFreeBoosterProvider {
public:
    explicit FreeBoosterProvider(IBoostersViewProxy& views) : _views(views) {}
    void AddFreeBooster(KitchenBoosterType type) override;
    void Reset(KitchenBoosterType type) override;
    int FreeBoosterAmount(KitchenBoosterType type) const override;
    bool TryConsumeFreeBooster(KitchenBoosterType type) override;

private:
    void ShowFree(KitchenBoosterType type, bool isFree);

    IBoostersViewProxy& _views;
    std::map<KitchenBoosterType, int> _amounts; // only of those that there are
};

class UserBoosterProviderDecorator : public IUserBoosterProvider {
public:
    explicit UserBoosterProviderDecorator(IUserBoosterProvider& inner) : _inner(inner) {}
    std::vector<KitchenBoosterType>& StartBoosters() override { return _inner.StartBoosters(); }
    void AddBooster(KitchenBoosterType type, int amount) override { _inner.AddBooster(type, amount); }
    bool TryConsumeBooster(KitchenBoosterType type) override { return _inner.TryConsumeBooster(type); }
    bool IsBoosterAvailable(KitchenBoosterType type) override { return _inner.IsBoosterAvailable(type); }
    std::vector<KitchenBoosterType> GetAllAvailableBoostersTypes() override {
        return _inner.GetAllAvailableBoostersTypes();
    }
    int GetBoosterAmount(KitchenBoosterType type) override { return _inner.GetBoosterAmount(type); }
    void SetUnlockBoosterState(KitchenBoosterType type, bool state) override {
        _inner.SetUnlockBoosterState(type, state);
    }
    void DropBoosters() override { _inner.DropBoosters(); }

private:
    IUserBoosterProvider& _inner;
};

class StatisticUserBoosterProviderDecorator final : public UserBoosterProviderDecorator {
public:
    StatisticUserBoosterProviderDecorator(IUserBoosterProvider& inner, ILevelBoostersStatistic& statistic)
        : UserBoosterProviderDecorator(inner), _statistic(statistic) {}
    bool TryConsumeBooster(KitchenBoosterType type) override;

private:
    ILevelBoostersStatistic& _statistic;
};

/// While there are free ones, the others are not seen.
class FreeBoosterProviderDecorator final : public UserBoosterProviderDecorator {
public:
    FreeBoosterProviderDecorator(IUserBoosterProvider& inner, IFreeBoosterProvider& freeBoosters)
        : UserBoosterProviderDecorator(inner), _freeBoosters(freeBoosters) {}
    bool TryConsumeBooster(KitchenBoosterType type) override;
    bool IsBoosterAvailable(KitchenBoosterType type) override;
    int GetBoosterAmount(KitchenBoosterType type) override;

private:
    IFreeBoosterProvider& _freeBoosters;
};
