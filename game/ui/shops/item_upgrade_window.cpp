#include "game/ui/shops/item_upgrade_window.h"

#include "engine/base/log.h"
#include "engine/data/database.h"
#include "engine/scene/component_class.h"
#include "engine/ui/button.h"
#include "engine/ui/label.h"
#include "game/analytics/funnel_model.h"
#include "game/analytics/purchase_analytics.h"
#include "game/economy/animated_counter.h"
#include "game/economy/user_currency.h"
#include "game/frame/sound/sound_provider.h"
#include "game/ui/shops/appliance_pictures.h"
#include "game/ui/shops/grade_views.h"
#include "game/ui/shops/upgrade_shop_window.h"
#include "game/ui/windows/top_panel.h"
#include "game/ui/windows/window_controller_factory.h"

#include <cctype>

COMPONENT(ItemUpgradeWindowView)
COMPONENT(UpgradeMessageWindowView)
WINDOW_CONTROLLER(ItemUpgradeWindow, ItemUpgradeWindowController)
WINDOW_CONTROLLER(UpgradeMessageWindow, WindowController)

/// "Dishware/dishware.1.panPancakes"
static std::string TitleKey(const SelectUpgradeModel& upgrade) {
    std::string name = upgrade.Upgrade->UpgradeName;
    if (!name.empty()) name[0] = static_cast<char>(std::tolower(static_cast<unsigned char>(name[0])));
    return Format("Dishware/dishware.{0}.{1}", static_cast<int>(upgrade.Kitchen), name);
}

// ---- What is sold

void ItemUpgradeWindowView::OnInitialized(const CustomObject& payload) {
    if (SelectUpgradeModel upgrade; payload.TryGetValue(upgrade) && upgrade.Upgrade) _upgrade = upgrade;
    if (!_upgrade) return Log::Error("Need SelectUpgradeModel to show window");
    const UpgradeShopConfigurationModel& card = _upgrade->Card;
    _titleText->SetKey(TitleKey(*_upgrade));
    _oldIcon->Show(*_upgrade, card.CurrentGrade);
    _newIcon->Show(*_upgrade, card.CurrentGrade + 1);
    _oldValues->SetGradeUpgradeViews(card.DishwareUpgradeDataModel, true);
    _newValues->SetGradeUpgradeViews(card.DishwareUpgradeDataModel, false);
}

void ItemUpgradeWindowView::ShowPrice(int price, const DeficitModel& deficit) {
    bool isCombined = deficit.CoinsDeficit > 0 && deficit.GemsRequired > 0;
    int ownCoins = price - deficit.CoinsDeficit;
    _coinsPrice->SetActive(!isCombined);
    _combinedPrice->SetActive(isCombined);
    _coinsPriceText->SetText(std::to_string(price));
    _ownCoins->SetActive(ownCoins > 0);
    _ownCoinsText->SetText(std::to_string(ownCoins));
    _gemsText->SetText(std::to_string(deficit.GemsRequired));
    _buyButton->SetInteractable(isCombined || deficit.CoinsDeficit <= 0);
}

// ---- The purchase

void ItemUpgradeWindowController::OnInitialized(const CustomObject&) {
    if (!MyView().Upgrade()) return InstantClose();
    ShowPrice();
    Services().Targets.UpgradeButton = &MyView().UpgradeButton();
    MyView().UpgradeButton().Clicked.Subscribe(this, &ItemUpgradeWindowController::OnBuy);
    Infrastructure().TopPanelController.OnButtonClick().Subscribe(this, &ItemUpgradeWindowController::OnPanelButton);
}

/// The player may have bought something meanwhile.
void ItemUpgradeWindowController::Unblock() {
    WindowControllerOf::Unblock();
    ShowPrice();
}

int ItemUpgradeWindowController::Coins() const {
    return Services().UserCurrencyProvider.GetCurrencyWallet(CurrencyType::CoinsDistrict1).Amount;
}

/// The rate is that of the contract GemsToCoins; what it gives is sold whole.
DeficitModel ItemUpgradeWindowController::FindDeficit() const {
    DeficitModel deficit{Services().UpgradeDishwareController.CheckDeficit(Upgrade())};
    const TradeContractModel* rate = Services().TradeShopContractProvider.TryGetContact(TradeContractType::GemsToCoins);
    if (deficit.CoinsDeficit <= 0 || !rate) return deficit;
    int coins = CountOf(ShopProductType::CoinsDistrict1, rate->RewardedProducts);
    int gems = CountOf(ShopProductType::Gem, rate->RequiredProducts);
    if (coins > 0) deficit.GemsRequired = gems * ((deficit.CoinsDeficit - 1) / coins + 1);
    return deficit;
}

void ItemUpgradeWindowController::ShowPrice() {
    _shown = FindDeficit();
    MyView().ShowPrice(Services().UpgradeDishwareController.GetUpgradePrice(Upgrade()), _shown);
}

void ItemUpgradeWindowController::OnBuy() {
    const ItemUpgradeWindowInfrastructure& services = Services();
    DeficitModel deficit = FindDeficit();
    if (deficit.GemsRequired > _shown.GemsRequired) return ShowPrice(); // nobody pays more than he has read
    if (deficit.CoinsDeficit > 0 && deficit.GemsRequired <= 0) return;
    int grade = services.UpgradeDishwareController.GetNextGrade(Upgrade());
    int coins = Coins();
    bool isPaid = true, isBought = false;
    services.Save.SaveTogether("a better appliance", [&] {
        isPaid = deficit.CoinsDeficit <= 0 || TryExchangeGems(deficit);
        isBought = isPaid && services.UpgradeDishwareController.TryBuyUpgrade(Upgrade());
    });
    if (!isPaid) {
        FunnelModel funnel{AnalyticsEventType::Upgrades, AnalyticsEventType::OpenGemsShopFromGradeShop,
                           deficit.GemsRequired};
        return MyView().OnActionDone(WindowActionType::ShowGemsShop, CustomObject(funnel));
    }
    services.AnimatedCounterViewComposite.UpdateCounters();
    if (isBought) return OnBought(grade, coins - Coins(), deficit.GemsRequired);
    Log::Error(Format("The next grade of {0} could not be bought", Upgrade().UpgradeName));
    ShowPrice(); // gems that have become coins stay coins
}

bool ItemUpgradeWindowController::TryExchangeGems(const DeficitModel& deficit) const {
    const TradeContractModel& rate =
        *Services().TradeShopContractProvider.TryGetContact(TradeContractType::GemsToCoins);
    return Services().TradeShopFacade.TryExchange({rate.Name,
                                                   rate.TradeContractType,
                                                   {{ShopProductType::Gem, deficit.GemsRequired}},
                                                   {{ShopProductType::CoinsDistrict1, deficit.CoinsDeficit}}});
}

void ItemUpgradeWindowController::OnBought(int grade, int coins, int gems) {
    if (gems == 0) Infrastructure().CommonViewProviders.SoundProvider().PlaySound(SoundGroup::SpendCoins);
    Services().UpgradeDishwareAnalyticsEventObserver.OnEvent(MyView().Upgrade()->Kitchen, Upgrade(), grade, coins,
                                                             gems);
    OnActionDone(CreateArgs(WindowActionType::ItemUpgradeSuccessful));
}

/// It has a button of its own that closes it.
void ItemUpgradeWindowController::OnPanelButton(WindowActionType action) {
    if (IsVisible() && action != WindowActionType::CloseWindow) OnActionDone(CreateArgs(action));
}

// ---- What will come

void UpgradeMessageWindowView::OnInitialized(const CustomObject& payload) {
    SelectUpgradeModel upgrade;
    if (!payload.TryGetValue(upgrade) || !upgrade.Upgrade) return;
    _unlockLevel = upgrade.Card.UnlockLevel;
    _titleText->SetKey(TitleKey(upgrade));
    _icon->Show(upgrade, 1);
    OnLocalizationChange();
}

void UpgradeMessageWindowView::OnLocalizationChange() {
    _messageText->SetText(Localize(_descriptionKey, _unlockLevel));
}
