#include "game/ui/shared_windows/health_window.h"

#include "engine/scene/component_class.h"
#include "engine/ui/button.h"
#include "engine/ui/label.h"
#include "game/analytics/level_analytics.h"
#include "game/content/config/kitchen_config.h"
#include "game/content/config/kitchen_level_model.h"
#include "game/content/config/what_is_played.h"
#include "game/economy/animated_counter.h"
#include "game/frame/log/logger.h"
#include "game/frame/scenes/load_scene.h"
#include "game/level/level_progress.h"
#include "game/level/lives/user_health.h"
#include "game/ui/shared_windows/message_window.h"
#include "game/ui/shared_windows/video_ads.h"
#include "game/ui/widgets/heart_bounce.h"
#include "game/ui/widgets/timer_views.h"
#include "game/ui/windows/window_controller_factory.h"

COMPONENT(HealthWindowView)
WINDOW_CONTROLLER(HealthPointWindow, HealthWindowController)

// ---- What is seen

void HealthWindowView::OnInitialized(const CustomObject& payload) {
    _contract = Services().Contracts.TryGetContact(TradeContractType::GemsToHealthPoints);
    if (!_contract)
        Logger::LogError(Format("Can't get trade contract for {0}!", TradeContractType::GemsToHealthPoints));
    payload.TryGetValue(_openedFromSelectLevel);
    _timer->SetFormatProvider(ViewProviders().FormattedTimeProvider());
    _video->Clicked.Subscribe(this, &HealthWindowView::OnVideo);
    _letsGo->Clicked.Subscribe(this, &HealthWindowView::OnLetsGo);
    Services().UserHealth.OnLivesChange().SubscribeKeyed(this, &HealthWindowView::OnLivesChange);
    Refresh();
}

void HealthWindowView::OnLivesChange(int) {
    if (_heart) _heart->DoAnimation();
}

void HealthWindowView::OnLetsGo() {
    OnActionDone(_openedFromSelectLevel ? WindowActionType::HealthWindowLetsGoBtnClickFromSelectLevel
                                        : WindowActionType::HealthWindowLetsGoBtnClick);
}

void HealthWindowView::OnFrame() {
    if (HasServices() && !(_heart && _heart->IsAnimating())) Refresh();
}

static int PriceOf(const TradeContractModel* contract) { return contract ? contract->GemPrice().value_or(0) : 0; }

void HealthWindowView::Refresh() {
    struct Look {
        const char *Title, *FullMessage, *TimerMessage, *LetsGoMessage;
    };
    static const std::map<UserHealthState, Look> looks = {
        {UserHealthState::Endless,
         {"wnd.health.endlessLivesTitle", nullptr, "wnd.health.endlessLivesMsg", "wnd.health.timeToPlay"}},
        {UserHealthState::Full, {"wnd.health.lives", "wnd.health.livesRefilled", nullptr, "wnd.health.fullSet"}},
        {UserHealthState::NotFull, {"wnd.health.lives", nullptr, "wnd.health.getLifeIn", "wnd.health.enoughLives"}},
        {UserHealthState::Empty, {"wnd.health.noLives", nullptr, "wnd.health.getLifeIn", nullptr}}};
    IUserHealthFacade& health = Services().UserHealth;
    UserHealthState state = health.GetState();
    const Look& look = looks.at(state);
    auto show = [this](const Ref<Label>& label, const char* key) { label->SetText(key ? Localize(key) : ""); };
    show(_title, look.Title);
    show(_fullMessage, look.FullMessage);
    show(_timerMessage, look.TimerMessage);
    show(_letsGoMessage, look.LetsGoMessage);

    bool isEndless = state == UserHealthState::Endless, isEmpty = state == UserHealthState::Empty;
    _count->SetText(isEndless ? "" : std::to_string(health.CurrentHealth()));
    _endless->SetActive(isEndless);
    _timer->Object().SetActive(state != UserHealthState::Full);
    _timer->SetTimeLeft(isEndless ? health.EndlessHealthTimeLeft() : health.HealthRestoreTimeLeft());
    _letsGo->Object().SetActive(!isEmpty);
    _video->Object().SetActive(isEmpty && Services().VideoAds.IsAvailable() &&
                               Services().VideoAds.CanShow(VideoAdPlacements::RestoreAttempt));
    _buy->Object().SetActive(isEmpty && _contract);
    _price->SetText(std::to_string(PriceOf(_contract)));
}

// ---- What is done

void HealthWindowController::SubscribeActions() {
    WindowControllerOf::SubscribeActions();
    MyView().ShowVideoAdsEvent.SubscribeKeyed(this, &HealthWindowController::OnShowVideo);
}

void HealthWindowController::OnActionDone(const WindowActionArgs& args) {
    switch (args.ActionType) {
    case WindowActionType::CloseWindow:
        WindowControllerOf::OnActionDone(args); // other windows may wait for it
        return Close();
    case WindowActionType::BuyHealthPoints: return Buy(args);
    case WindowActionType::HealthWindowLetsGoBtnClick: return LetsGo(args);
    default: return WindowControllerOf::OnActionDone(args);
    }
}

/// While the heart still bounces, the button can be tapped again; and a life may have come by itself.
void HealthWindowController::Buy(const WindowActionArgs& args) {
    const HealthWindowInfrastructure& services = Services();
    if (services.UserHealth.HealthIsOk()) return;
    if (services.TradeShop.TryExchange(TradeContractType::GemsToHealthPoints))
        services.Counters.UpdateCounters();
    else
        WindowControllerOf::OnActionDone(CreateArgs(WindowActionType::BuyHealthPointsTrue, args.CustomObject));
}

/// Some levels begin without a window before them.
void HealthWindowController::LetsGo(const WindowActionArgs& args) {
    const HealthWindowInfrastructure& services = Services();
    const KitchenLevelModel* level = services.Informer.CurrentLevelModel();
    if (!level || !level->HideStartScreenWindow) return WindowControllerOf::OnActionDone(args);
    services.Progress.Save();
    services.LoadScreenPresenter.LoadScene(SceneType::Core, level->Kitchen);
}

void HealthWindowController::OnShowVideo() {
    IVideoAdProvider& videos = Services().VideoAds;
    Logger::Log(Format("Video Ad is loaded = {0}", videos.IsAvailable()));
    if (!videos.IsAvailable()) return TellNoVideo();
    // The player may have closed the window meanwhile; what he has watched counts all the same.
    Ref<HealthWindowController> self = this;
    videos.Show([services = Services()] { OnVideoWatched(services); },
                [self] {
                    if (self) self->TellNoVideo();
                },
                {}, VideoAdPlacements::RestoreAttempt);
}

void HealthWindowController::OnVideoWatched(const HealthWindowInfrastructure& services) {
    services.UserHealth.ChangeHealth(services.Config.WatchAdHpGain, ChangeHeathReason::AdWatch);
    services.VideoAnalytics.OnEvent(AnalyticsEventType::LifeRestoreAds);
    services.LivesAnalytics.OnEvent(AnalyticsEventType::Added1Life);
}

void HealthWindowController::TellNoVideo() {
    WindowControllerOf::OnActionDone(
        CreateArgs(WindowActionType::VideoAdShowFailed, CustomObject(MessageWindowModel::NoVideo())));
}
