// Two windows over the upgrade shop. One compares an upgrade with its next grade and sells that: for coins, or for the
// coins that the player has and gems in the place of those that he lacks. The other one tells when an upgrade will
// come.
#pragma once
#include "game/economy/trade_contract.h"
#include "game/ui/shops/shop_window_models.h"
#include "game/ui/windows/window_controller.h"

class AppliancePictures;
class Button;
class Database;
class DishwareGradeUpgradeView;
class IAnimatedCounterViewComposite;
class IBaseUpgradeDishwareAnalyticsEventObserver;
class IUserCurrencyProvider;
class Label;
struct UpgradeShopTargets;

/// What the player lacks for a grade.
struct DeficitModel {
    int CoinsDeficit = 0; // 0 or less: he has enough
    int GemsRequired = 0; // for these coins; 0 when gems cannot buy them

    bool operator==(const DeficitModel&) const = default;
};

class ItemUpgradeWindowView final : public WindowView {
public:
    void OnInitialized(const CustomObject& payload) override;
    void ShowPrice(int price, const DeficitModel& deficit);
    Button& UpgradeButton() const { return *_buyButton; }
    /// Null when whoever has opened the window has not said.
    const SelectUpgradeModel* Upgrade() const { return _upgrade ? &*_upgrade : nullptr; }

    void Describe(auto& field) {
        WindowView::Describe(field);
        field("Title", _titleText, Required);
        field("Buy", _buyButton, Required);
        field("OldIcon", _oldIcon, Required);
        field("NewIcon", _newIcon, Required);
        field("OldValues", _oldValues, Required);
        field("NewValues", _newValues, Required);
        field("CoinsPrice", _coinsPrice, Required);
        field("CoinsPriceText", _coinsPriceText, Required);
        field("CombinedPrice", _combinedPrice, Required);
        field("OwnCoins", _ownCoins, Required);
        field("OwnCoinsText", _ownCoinsText, Required);
        field("GemsText", _gemsText, Required);
    }

private:
    std::optional<SelectUpgradeModel> _upgrade;

    Ref<Label> _titleText;
    Ref<Button> _buyButton;
    Ref<AppliancePictures> _oldIcon, _newIcon;
    Ref<DishwareGradeUpgradeView> _oldValues, _newValues;
    Ref<SceneObject> _coinsPrice, _combinedPrice, _ownCoins;
    Ref<Label> _coinsPriceText, _ownCoinsText, _gemsText;
};

struct ItemUpgradeWindowInfrastructure {
    IUpgradeDishwareShopFacade& UpgradeDishwareController;
    IUserCurrencyProvider& UserCurrencyProvider;
    ITradeShopContractProvider& TradeShopContractProvider;
    ITradeShopFacade& TradeShopFacade;
    IBaseUpgradeDishwareAnalyticsEventObserver& UpgradeDishwareAnalyticsEventObserver;
    IAnimatedCounterViewComposite& AnimatedCounterViewComposite;
    Database& Save;
    UpgradeShopTargets& Targets;
};

class ItemUpgradeWindowController final
    : public WindowControllerOf<ItemUpgradeWindowInfrastructure, ItemUpgradeWindowView> {
public:
    void Unblock() override;

protected:
    void OnInitialized(const CustomObject& payload) override;

private:
    const UpgradeDishwareModel& Upgrade() const { return *MyView().Upgrade()->Upgrade; }
    int Coins() const;
    DeficitModel FindDeficit() const;
    void ShowPrice();

    void OnBuy();
    /// False, and nothing changes, when he has not enough gems.
    bool TryExchangeGems(const DeficitModel& deficit) const;
    void OnBought(int grade, int coins, int gems);
    void OnPanelButton(WindowActionType action);

    DeficitModel _shown;
};

class UpgradeMessageWindowView final : public WindowView {
public:
    void OnInitialized(const CustomObject& payload) override;
    void OnLocalizationChange() override;
    void Describe(auto& field) {
        WindowView::Describe(field);
        field("Title", _titleText, Required);
        field("Message", _messageText, Required);
        field("Icon", _icon, Required);
        field("DescriptionKey", _descriptionKey, Required);
    }

private:
    Ref<Label> _titleText, _messageText;
    Ref<AppliancePictures> _icon;
    std::string _descriptionKey;
    int _unlockLevel = 0;
};
