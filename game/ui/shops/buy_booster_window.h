// Sells one kind of booster for gems. It opens wherever the player taps a booster that he does not have, and leads back
// there. Over a level the game stands still meanwhile.
#pragma once
#include "game/ui/shops/level_rest.h"
#include "game/ui/shops/shop_window_models.h"
#include "game/ui/windows/window_controller.h"

class IAnimatedCounterViewComposite;
class IBuyBoosterAnalyticsEventObserver;
class IFunnelBuyGemsAnalyticsEventObserver;
class ITradeShopContractProvider;
class ITradeShopFacade;
class IUserBoosterProvider;
class Image;
class Label;
struct BoosterNames;
struct TradeContractModel;

struct BuyBoosterWindowInfrastructure {
    ITradeShopFacade& TradeShopFacade;
    ITradeShopContractProvider& TradeShopContractProvider;
    IFunnelBuyGemsAnalyticsEventObserver& FunnelAnalytics;
    IBuyBoosterAnalyticsEventObserver& BuyBoosterAnalytics;
    IUserBoosterProvider& UserBoosterProvider;
    IAnimatedCounterViewComposite& Counters;
    LevelRestServices Level;
};

class BuyBoosterWindowView final : public WindowView {
public:
    /// Null: it is not for sale.
    void Offer(const BoosterNames& booster, const TradeContractModel* contract);

    void OnInitialized(const CustomObject& payload) override;
    void Describe(auto& field) {
        WindowView::Describe(field);
        field("Name", _name, Required);
        field("Picture", _picture, Required);
        field("Description", _description, Required);
        field("Count", _count, Required);
        field("Price", _price, Required);
        field("ForSale", _forSale, Required);
    }

private:
    void OnTopPanelButton(WindowActionType action);

    Ref<Image> _picture;
    Ref<Label> _name, _description, _count, _price;
    std::vector<Ref<SceneObject>> _forSale; // seen only then
};

class BuyBoosterWindowController final
    : public WindowControllerOf<BuyBoosterWindowInfrastructure, BuyBoosterWindowView> {
public:
    void Unblock() override;

protected:
    void OnInitialized(const CustomObject& payload) override;
    void UnsubscribeActions() override;
    void OnActionDone(const WindowActionArgs& args) override;

private:
    void Buy();
    void SendAnalytics() const;

    ::WindowType _openedFrom = ::WindowType::Undefined;
    const BoosterNames* _booster = nullptr;
    LevelRest _levelRest;
    bool _wantsGems = false; // he has gone to buy some
};
