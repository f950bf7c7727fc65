#include "game/assembly/null_forms/town_windows.h"

#include "engine/ui/button.h"
#include "engine/ui/ui_motion.h"
#include "engine/ui/ui_rect.h"
#include "game/analytics/town_analytics.h"
#include "game/city/global_map/global_map_informer.h"
#include "game/economy/shop_window_models.h"
#include "game/frame/scenes/load_scene.h"
#include "game/meta/level_gifts.h"
#include "game/ui/shops/shop_scenario.h"
#include "game/ui/windows/input_blocker.h"
#include "game/ui/windows/top_panel.h"
#include "game/ui/windows/window_controller_factory.h"

using Window = WindowType;
using Action = WindowActionType;

WINDOW_CONTROLLER(MetagameMainWindow, NullTownWindowController)

// ---- Which window follows which

namespace {

class NullTownScenario final : public ShopScenario {
public:
    NullTownScenario(IWindowControllerProvider& windows, IShopInitializationStateProvider& shop)
        : ShopScenario(WindowScenarioType::MetagameMainWindow, windows, shop,
                       AnalyticsEventType::OpenGemsShopFromTopBarMeta) {}
    void Execute(const CustomObject&) override {
        OnAddWindow(Window::MetagameMainWindow);
        UpdateState(WindowScenarioState::InProgress);
    }
    void AddWindowToQueue(Window type, const CustomObject& payload) override { OnAddWindow(type, payload); }

protected:
    void InitializeActions() override {
        for (Window type : ValuesOf<Window>()) AddClosing(type);
        AddShopActions();
        AddOpening(Window::MetagameMainWindow, Action::OnAddMetagameWindowOpenSelectLevelWindow,
                   Window::SelectLevelWindow);
        AddOpening(Window::MetagameMainWindow, Action::MetagameWindowOpenSelectLevelWindow, Window::SelectLevelWindow);
        AddAction(Window::ChooseCustomizeWindow, Action::ApplyCustomize, [this] { CloseCurrentWindow(); });
        AddOpening(Window::MetagameMainWindow, Action::ShowHealthPointsWindow, Window::HealthPointWindow);
        AddOpening(Window::MetagameMainWindow, Action::GetReward, Window::RewardScreen);
        AddAction(Window::MetagameMainWindow, Action::ShowGemsShop,
                  [this](const WindowActionArgs& args) { OpenGemShop(args.CustomObject); });
        AddOpening(Window::DownloadBundleWindow, Action::DownloadBundleWindow_Error, Window::MessageWindow);
        Replacing(Window::DownloadBundleWindow, Action::SelectLevelWindowShowWindow, Window::SelectLevelWindow);
        AddLevelActions();
        AddHealthActions();
        AddAction(Window::UpgradeShopWindow, Action::StartLevel, [this] {
            CloseCurrentWindow();
            OnAddWindow(Window::SelectLevelWindow);
        });
    }

private:
    void AddLevelActions() {
        AddOpening(Window::SelectLevelWindow, Action::ShowInfo, Window::BoostersInfoWindow);
        AddOpening(Window::SelectLevelWindow, Action::ShowUpgradeShop, Window::UpgradeShopWindow);
        Replacing(Window::SelectLevelWindow, Action::DownloadBundleWindow_Show, Window::DownloadBundleWindow);
        AddAction(Window::SelectLevelWindow, Action::SelectLevelWindowNotEnoughHealthPoints,
                  [this] { OnAddWindow(Window::HealthPointWindow, CustomObject(true)); });
        AddAction(Window::SelectLevelWindow, Action::SelectLevelWindowBuyBooster,
                  [this](const WindowActionArgs& args) { BuyBooster(args.CustomObject); });
        AddAction(Window::BuyBoosterWindow, Action::BoosterWasBought, [this] { CloseCurrentWindow(); });
    }
    void AddHealthActions() {
        AddOpening(Window::HealthPointWindow, Action::VideoAdShowFailed, Window::MessageWindow);
        Replacing(Window::HealthPointWindow, Action::HealthWindowLetsGoBtnClick, Window::SelectLevelWindow);
        AddAction(Window::HealthPointWindow, Action::HealthWindowLetsGoBtnClickFromSelectLevel,
                  [this] { CloseCurrentWindow(); });
        AddAction(Window::HealthPointWindow, Action::BuyHealthPointsTrue,
                  [this] { OpenGemShop(AnalyticsEventType::OpenGemsShopFromHealthWindow); });
    }
    void Replacing(Window from, Action action, Window next) {
        AddAction(from, action, [this, next](const WindowActionArgs& args) {
            CloseCurrentWindow();
            OnAddWindow(next, args.CustomObject);
        });
    }
    void BuyBooster(const CustomObject& payload) {
        if (KitchenBoosterType booster; payload.TryGetValue(booster))
            OnAddWindow(Window::BuyBoosterWindow,
                        CustomObject(BuyBoosterWindowModel{Window::SelectLevelWindow, booster}));
    }
};

} // namespace

NullTownScenarioFactory::NullTownScenarioFactory(IWindowControllerProvider& windowControllerProvider,
                                                 IShopInitializationStateProvider& shop) {
    _methods[WindowScenarioType::MetagameMainWindow] = [&] {
        return std::make_unique<NullTownScenario>(windowControllerProvider, shop);
    };
}

// ---- The windows

void NullTownWindowController::OnInitialized(const CustomObject&) {
    Infrastructure().TopPanelController.OnButtonClick().SubscribeKeyed(this, &NullTownWindowController::OnPanelButton);
    Infrastructure().TopPanelController.SetVisibleState(true); // the first scene may be the town
    auto* toMap = View().Transform().FindObject("ToMap")->Find<Button>();
    toMap->Object().SetActive(Services().GlobalMap.IsMapAvailable());
    toMap->Clicked.Subscribe(this, &NullTownWindowController::OnMapButton);
    SceneObject* gift = View().Transform().FindObject("Gift");
    if (gift && Services().LevelGifts.AreWaiting()) ShowGift(UiRect::Of(*gift));
}

void NullTownWindowController::OnMapButton() {
    View().SetTakesTouches(false);
    Services().GlobalMapAnalytics.MetaGlobalMapButtonClick(false);
    Services().LoadScreenPresenter.LoadScene(SceneType::GlobalMap, KitchenNameType::None);
}

/// It pops up when the town has been seen.
void NullTownWindowController::ShowGift(UiRect& gift) {
    constexpr float UntilSeen = 0.8f, PopTime = 0.4f;
    IInputBlocker& input = Infrastructure().CommonViewProviders.InputBlocker();
    input.Block();
    gift.Object().SetActive(true);
    gift.Object().SetLocalScale(0);
    Sequence(this).Wait(UntilSeen).Append(ScaleTo(gift, 1, PopTime).Easing(Ease::OutBack)).Then([this, &gift, &input] {
        Services().LevelGifts.HandOver(gift, RewardType::RedGiftBox, View().Transform(), [this, &input](auto& model) {
            input.Unblock();
            OnActionDone(CreateArgs(Action::GetReward, CustomObject(model)));
        });
    });
}

/// Meant for the window in front.
void NullTownWindowController::OnPanelButton(WindowActionType action) {
    if (IsVisible()) OnActionDone(CreateArgs(action));
}
