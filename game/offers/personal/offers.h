// Personal offers: one basket after the other is on sale for a short time, chosen by what the player usually pays. The
// cycle goes on whenever he comes home. All its dates are those of the device's own clock.
#pragma once
#include "game/economy/purchases/in_app_purchases.h"
#include "game/frame/scenes/scene_feature.h"
#include "game/offers/offer_tables.h"
#include "game/offers/personal/offer_config.h"
#include "game/offers/personal/offer_model.h"

#include <functional>

class IConfigProvider;
class IProgressProvider;
class IShopRewardsAdapterComposite;
class PaymentHistoryService;

class Offers final : public IOfferModel, public IOfferModelInformer, public IProductSeller, public ISceneFeature {
public:
    struct Services {
        OnlyRowTable<OfferDataModel>& Table;
        IConfigProvider& Configs;
        IProgressProvider& Progress;
        PaymentHistoryService& Payments;
        IInAppPurchasesProvider& Products;
        IShopRewardsAdapterComposite& Rewards;
    };
    explicit Offers(const Services& services);

    const OfferItemDef* CurrentItemDef() const override;
    const OfferGroupDef* CurrentGroupDef() const override;
    DateTime DateShowOfferItem() const override { return _state->ShowDate; }
    /// There is one, and it has not been bought.
    bool IsOfferAvailable() const { return CurrentItemDef() && !_state->IsOfferPurchased; }
    const OfferItemDef* GetOfferToShow() override;
    DateTime GetCurrentOfferFinishDate() override;
    /// The same also when it has been bought. None when there is no offer.
    DateTime FinishDate() const;

    /// The player comes home.
    void Install(Container&, SceneType type) override;
    void Launch();

    GemsShopItemType SoldType() const override { return GemsShopItemType::Offer; }
    /// A basket is known by its product, whatever is on sale by now.
    std::vector<ShopProduct> Give(const InAppPurchaseModel& product) override;

    const CompositeOfferConfigModel& Catalogue() const;
    const OfferDataModel& State() const { return *_state; }
    /// For developers.
    void Change(const std::function<void(OfferDataModel&)>& change) {
        change(*_state);
        Save();
    }

private:
    using Candidates = std::vector<const OfferItemDef*>;

    const OfferGroupDef* GroupOf(const OfferItemDef& item) const;
    void AddItemsOf(const std::string& groupId, Candidates& candidates) const;

    // Whether it is time for the next one.

    const OfferGroupDef* InspectMaxAvailableLevel() const;
    bool InspectDelayDays();
    const OfferGroupDef* InspectNotPayingOrderDay() const;

    // Which one it is.

    void ActivateByGroup(const OfferGroupDef& group);
    void ActivateByNextPossibleGroup();
    void Activate(const OfferItemDef* item);
    const OfferItemDef* PickItemDef(const Candidates& candidates) const;
    const OfferItemDef* NextItemDef(const OfferItemDef& item, const Candidates& candidates) const;
    bool IsForThisPlayer(const OfferItemDef& item) const;
    bool HasStoppedPaying(const OfferGroupDef& group) const;
    void Save();

    Services _services;
    std::unique_ptr<OfferDataModel> _state;
    mutable std::optional<CompositeOfferConfigModel> _catalogue; // read when it is first needed
};
