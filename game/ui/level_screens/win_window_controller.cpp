#include "game/ui/level_screens/win_window_controller.h"

#include "game/analytics/level_analytics.h"
#include "game/analytics/level_window_analytics.h"
#include "game/economy/animated_counter.h"
#include "game/economy/shown_currency.h"
#include "game/economy/user_currency.h"
#include "game/frame/log/logger.h"
#include "game/kitchen/dishes/kitchen_sound_player.h"
#include "game/level/district_settings.h"
#include "game/level/earnings/level_money.h"
#include "game/level/leave_level.h"
#include "game/level/level_result.h"
#include "game/tutorials/tutorial_facade.h"
#include "game/ui/shared_windows/message_window.h"
#include "game/ui/shared_windows/video_ads.h"
#include "game/ui/windows/top_panel.h"

void WinWindowController::OnInitialized(const CustomObject&) {
    // The counters go back to what the player had before.
    CollectCoins();
    Services().AnimatedCounterViewComposite.UpdateCountersImminently();
    Services().KitchenSoundPlayer.StopLoopingSounds();
    Services().TutorialFacade.OnTutorialEvent(TutorialStartEventType::WinWindow, {});
    Infrastructure().TopPanelController.SetWindow(WindowType::Undefined);
    MyView().Init(CreateViewModel());
}

void WinWindowController::SubscribeActions() {
    WindowControllerOf::SubscribeActions();
    MyView().ClickPlayVideoBtnEvent.Subscribe(this, &WinWindowController::OnClickShowVideoAds);
    MyView().WinWindowContinueButtonClicked.Subscribe(this, &WinWindowController::WinWindowContinueButtonClicked);
    MyView().CollectCoinsEvent.Subscribe(this, &WinWindowController::CollectCoins);
}

void WinWindowController::UnsubscribeActions() {
    WindowControllerOf::UnsubscribeActions();
    if (!WindowObject()) return;
    MyView().ClickPlayVideoBtnEvent.Unsubscribe(this, &WinWindowController::OnClickShowVideoAds);
    MyView().WinWindowContinueButtonClicked.Unsubscribe(this, &WinWindowController::WinWindowContinueButtonClicked);
    MyView().CollectCoinsEvent.Unsubscribe(this, &WinWindowController::CollectCoins);
}

void WinWindowController::Close() {
    Services().AnimatedCounterViewComposite.UpdateCountersImminently();
    WindowControllerOf::Close();
}

WinWindowModel WinWindowController::CreateViewModel() const {
    const LevelResultModel& result = Services().LevelResultProvider.LevelResultModel();
    WinWindowModel model;
    for (const auto& [currency, amount] : result.Rewards)
        if (currency == CurrencyType::Stars)
            model.StarsCount = amount;
        else
            model.SecondaryReward[currency] = amount;
    model.ComboCoins = result.ComboCoins;
    return model;
}

/// What has been won still has to fly there. What was bought or spent in the level counts already.
void WinWindowController::CollectCoins() {
    const LevelResultModel& result = Services().LevelResultProvider.LevelResultModel();
    Services().FakeUserCurrencyProvider.RemoveAll();
    for (CurrencyType currency : {CurrencyType::Stars, CurrencyType::CoinsDistrict1, CurrencyType::Gems}) {
        const int *amount = result.CurrenciesAfterWin.Find(currency), *won = result.Rewards.Find(currency);
        if (amount) Services().FakeUserCurrencyProvider.SetFakeCurrency(currency, *amount - (won ? *won : 0));
    }
}

// ---- The player goes on, or watches a video

void WinWindowController::WinWindowContinueButtonClicked() {
    Services().AnimatedCounterViewComposite.UpdateCountersImminently();
    Services().WinLevelAnalyticsEventObserver.OnEvent(AnalyticsEventType::Win);
    Services().LeaveLevelController.OnWinLevel();
}

void WinWindowController::OnClickShowVideoAds() {
    if (!Services().VideoAdProvider.IsAvailable()) {
        Logger::LogWarning("Видео недоступно!");
        return TellNoVideo();
    }
    auto call = [self = Ref<WinWindowController>(this)](void (WinWindowController::*what)()) {
        return [self, what] {
            if (self) (self.Get()->*what)();
        };
    };
    Services().VideoAdProvider.Show(
        call(&WinWindowController::UseBonus), call(&WinWindowController::OnFailed),
        [view = Ref<WinWindowView>(&MyView())] {
            if (view) view->OnVideoAdClosed();
        },
        VideoAdPlacements::AfterWinLevel);
}

void WinWindowController::UseBonus() {
    IMoneyCountProvider& money = Services().MoneyCountProvider;
    if (!money.TryUseBonusMoney()) return;
    Services().UserCurrencyProvider.AddCurrency(Services().CurrentDistrictSettingsProvider.GetDistrictSoftCurrency(),
                                                money.MoneyForVideoAd());
    MyView().RefreshLevelMoney(money.TotalMoney() - money.MoneyForCombo());
    Services().VideoAdsAnalyticsEventObserver.OnEvent(AnalyticsEventType::BonusCoinsAds);
}

void WinWindowController::OnFailed() {
    TellNoVideo();
    MyView().OnShowVideoFailed();
}

void WinWindowController::TellNoVideo() {
    OnActionDone(CreateArgs(WindowActionType::VideoAdNoVideo, CustomObject(MessageWindowModel::NoVideo())));
}
