// The player's boosters: how many of each, and which he may already use. Every change is saved at once.
#pragma once
#include "engine/base/fields.h"
#include "game/names/kitchen_booster_type.h"
#include "game/storage/data_table.h"

class IBoosterConfigs;

struct UserBoosterDataModel : DatabaseModel {
    ::KitchenBoosterType KitchenBoosterType = ::KitchenBoosterType::None;
    Tracked<bool> AvailableForPurchase{this}; // unlocked: can be bought and used
    Tracked<int> Count{this};

    FIELDS_AFTER(DatabaseModel, KitchenBoosterType, AvailableForPurchase, Count)
};

class IUserBoosterDataTableProvider : public virtual IDatabaseTableProvider<UserBoosterDataModel> {
public:
    virtual Rows<UserBoosterDataModel> GetBoosters() = 0;
};

class UserBoosterDataTableProvider final : public ProgressDataTableProvider<UserBoosterDataModel>,
                                           public IUserBoosterDataTableProvider {
public:
    using ProgressDataTableProvider::ProgressDataTableProvider;
    Rows<UserBoosterDataModel> GetBoosters() override { return Table().All(); }
};

class IUserBoosterModelFactory {
public:
    virtual ~IUserBoosterModelFactory() = default;
    /// As the booster's configuration says. Without one: locked, and none of it.
    virtual std::unique_ptr<UserBoosterDataModel> CreateDefault(KitchenBoosterType type) = 0;
};

class UserBoosterModelFactory final : public IUserBoosterModelFactory {
public:
    explicit UserBoosterModelFactory(IBoosterConfigs& boosterConfigs) : _boosterConfigs(boosterConfigs) {}
    std::unique_ptr<UserBoosterDataModel> CreateDefault(KitchenBoosterType type) override;

private:
    IBoosterConfigs& _boosterConfigs;
};

class IUserBoosterProvider {
public:
    virtual ~IUserBoosterProvider() = default;
    /// Those that are chosen for the next level. They are not saved.
    virtual std::vector<KitchenBoosterType>& StartBoosters() = 0;
    /// Only a positive amount.
    virtual void AddBooster(KitchenBoosterType type, int amount) = 0;
    /// Takes one. False when it is locked or there is none left.
    virtual bool TryConsumeBooster(KitchenBoosterType type) = 0;
    /// Whether it is unlocked.
    virtual bool IsBoosterAvailable(KitchenBoosterType type) = 0;
    /// All kinds that the game still has, unlocked or not.
    virtual std::vector<KitchenBoosterType> GetAllAvailableBoostersTypes() = 0;
    virtual int GetBoosterAmount(KitchenBoosterType type) = 0;
    /// An unlocked one stays unlocked.
    virtual void SetUnlockBoosterState(KitchenBoosterType type, bool state) = 0;
    /// Takes all of them away.
    virtual void DropBoosters() = 0;
};

class UserBoosterProvider final : public IUserBoosterProvider {
public:
    UserBoosterProvider(IUserBoosterDataTableProvider& tableProvider, IUserBoosterModelFactory& factory,
                        IBoosterConfigs& boosterConfigs);
    std::vector<KitchenBoosterType>& StartBoosters() override { return _startBoosters; }
    void AddBooster(KitchenBoosterType type, int amount) override;
    bool TryConsumeBooster(KitchenBoosterType type) override;
    bool IsBoosterAvailable(KitchenBoosterType type) override { return BoosterOf(type).AvailableForPurchase; }
    std::vector<KitchenBoosterType> GetAllAvailableBoostersTypes() override;
    int GetBoosterAmount(KitchenBoosterType type) override { return BoosterOf(type).Count; }
    void SetUnlockBoosterState(KitchenBoosterType type, bool state) override;
    void DropBoosters() override;

private:
    UserBoosterDataModel* Find(KitchenBoosterType type) const;
    /// A new one when there is none. It is stored with the next change.
    UserBoosterDataModel& BoosterOf(KitchenBoosterType type);

    IUserBoosterDataTableProvider& _tableProvider;
    IUserBoosterModelFactory& _factory;
    Rows<UserBoosterDataModel> _boosters; // one of each type
    std::vector<KitchenBoosterType> _startBoosters;
};
