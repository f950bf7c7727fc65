// The basket that is on sale: what is in it, how much it saves, and its price. An icon over the town leads to it.
#pragma once
#include "engine/ui/image.h"
#include "engine/ui/label.h"
#include "game/ui/widgets/map_icons.h"
#include "game/ui/windows/window_controller.h"
#include "game/ui/windows/window_scenario.h"

class AutoFormatTimerView;
class Button;
class IFormattedTimeProvider;
class IInAppPurchasesProvider;
class IOfferModelInformer;
class IPrefabFactory;
class IPurchasingFacade;
class ISessionWindowsProvider;
class IShopInitializationStateProvider;
class OfferAnalytics;
class Reachability;
struct InAppPurchaseModel;
struct OfferItemDef;

struct OfferWindowInfrastructure {
    IOfferModelInformer& Offers;
    IInAppPurchasesProvider& Products;
    IPurchasingFacade& Store;
    IShopInitializationStateProvider& Shop;
    OfferAnalytics& Analytics;
    ISessionWindowsProvider& Session;
    ::Reachability& Reachability;
};

class OfferWindowView final : public WindowView {
public:
    void InitView(const OfferItemDef& offer);
    /// Grey while nothing can be bought.
    void SetPrice(const std::string& price, bool canBuy);
    void Describe(auto& field) {
        WindowView::Describe(field);
        field("Banner", _banner, Required);
        field("Banners", _banners);
        field("Gems", _gems, Required);
        field("Count", _gemsOfferText, Required);
        field("Others", _others, Required);
        field("Sale", _saleText, Required);
        field("Buy", _buyButton, Required);
        field("Price", _buyButtonText, Required);
    }

private:
    Ref<Image> _banner;
    std::vector<PictureRef> _banners;
    Ref<Label> _gemsOfferText, _saleText, _buyButtonText;
    Ref<SceneObject> _gems;
    Ref<SceneObject> _others; // has a view for each kind of reward
    Ref<Button> _buyButton;
};

class OfferWindowController final : public WindowControllerOf<OfferWindowInfrastructure, OfferWindowView> {
protected:
    void OnInitialized(const CustomObject& payload) override;
    void OnActionDone(const WindowActionArgs& args) override;

private:
    void ShowPrice();
    void Buy();
    void OnBought(const InAppPurchaseModel& product);
    void OnNotBought(const InAppPurchaseModel& product);

    const OfferItemDef* _offer = nullptr;
    bool _isBuying = false;
};

class OfferMapIcon final : public BaseMapIcon {
public:
    void Init(IOfferModelInformer& offers, IFormattedTimeProvider& format);
    void OnFrame() override;
    void Describe(auto& field) {
        BaseMapIcon::Describe(field);
        field("Timer", _timerView, Required);
    }

private:
    Ref<AutoFormatTimerView> _timerView;
    IOfferModelInformer* _offers = nullptr;
};

class OfferIconProvider final : public ISceneIconProvider, public Living {
public:
    OfferIconProvider(IOfferModelInformer& offers, IPrefabFactory& pieces, IFormattedTimeProvider& format)
        : _offers(offers), _pieces(pieces), _format(format) {}
    bool IsSeenIn(SceneType) const override { return true; }
    BaseMapIcon* GetIcon() override;

private:
    IOfferModelInformer& _offers;
    IPrefabFactory& _pieces;
    IFormattedTimeProvider& _format;
    Ref<OfferMapIcon> _offerMapIcon;
};

class OfferWindowActions final : public IAdditionalWindowActionHandler {
public:
    void InitActions(WindowScenario& town) override;
};
