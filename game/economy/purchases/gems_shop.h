// What the shop document says about everything that is sold for money. Until remote configuration has run, the document
// that ships with the game counts.
#pragma once
#include "game/economy/purchases/in_app_purchases.h"
#include "game/frame/signals/signals.h"

#include <deque>

class IConfigProvider;
class ILocalConfigProvider;
class IShopRewardsAdapterComposite;
struct ShopModel;

class InAppPurchasesProvider final : public IInAppPurchasesProvider, public IRemoteConfigLoadListener {
public:
    InAppPurchasesProvider(IConfigProvider& config, ILocalConfigProvider& shippedConfig);
    InAppPurchaseModel* GetInAppPurchaseModel(const std::string& id) override;
    InAppPurchaseModel* FindProductOf(GemsShopItemType type) override;
    const std::vector<InAppPurchaseModel*>& GetInAppPurchaseModels() override { return _products; }
    bool IsSingleSignalTracked() const override { return false; }
    void NotifySignal(const RemoteConfigLoadSignal&) override;

private:
    void Read(const ShopModel* shop);

    IConfigProvider& _config;
    const ShopModel* _shop = nullptr;
    std::vector<InAppPurchaseModel*> _products;
    std::deque<InAppPurchaseModel> _allEverRead; // windows and the store may still hold one of an older document
};

class GemsShopFacade final : public IGemsShopFacade, public IRemoteConfigLoadListener {
public:
    GemsShopFacade(IShopRewardsAdapterComposite& rewards, IConfigProvider& config, ILocalConfigProvider& shippedConfig);
    bool ApplyRewards(const InAppPurchaseModel& product) override;
    const GemsShopItemModel* GetShopItemModel(const InAppPurchaseModel& product) override;
    bool IsSingleSignalTracked() const override { return false; }
    void NotifySignal(const RemoteConfigLoadSignal&) override;

private:
    IShopRewardsAdapterComposite& _rewards;
    IConfigProvider& _config;
    const ShopModel* _shop;
};
