// The window of the lives: how many there are, when the next one comes, and how to get one at once.
#pragma once
#include "game/economy/trade_contract.h"
#include "game/ui/windows/window_controller.h"

class AutoFormatTimerView;
class Button;
class HeathIconBounceAnimation;
class IAnimatedCounterViewComposite;
class IKitchenCoreModelsInformer;
class ILivesAnalyticsEventObserver;
class ILoadScreenPresenter;
class IProgressProvider;
class IUserHealthFacade;
class IVideoAdProvider;
class IVideoAdsAnalyticsEventObserver;
class Label;
struct UserHealthConfigModel;

struct HealthWindowInfrastructure {
    IUserHealthFacade& UserHealth;
    const UserHealthConfigModel& Config;
    IVideoAdProvider& VideoAds;
    ITradeShopFacade& TradeShop;
    ITradeShopContractProvider& Contracts;
    IAnimatedCounterViewComposite& Counters;
    IKitchenCoreModelsInformer& Informer;
    IProgressProvider& Progress;
    ILoadScreenPresenter& LoadScreenPresenter;
    IVideoAdsAnalyticsEventObserver& VideoAnalytics;
    ILivesAnalyticsEventObserver& LivesAnalytics;
};

/// With `true` as payload it was opened by the window that offers a level.
class HealthWindowView final : public WindowViewOf<HealthWindowInfrastructure> {
public:
    Event<> ShowVideoAdsEvent;

    void OnInitialized(const CustomObject& payload) override;
    void OnFrame() override;
    void Describe(auto& field) {
        WindowView::Describe(field);
        field("Buy", _buy, Required);
        field("Price", _price, Required);
        field("Video", _video, Required);
        field("LetsGo", _letsGo, Required);
        field("Title", _title, Required);
        field("Count", _count, Required);
        field("FullMessage", _fullMessage, Required);
        field("TimerMessage", _timerMessage, Required);
        field("LetsGoMessage", _letsGoMessage, Required);
        field("Timer", _timer, Required);
        field("Endless", _endless, Required);
        field("Heart", _heart);
    }

private:
    void Refresh();
    void OnLivesChange(int);
    void OnLetsGo();
    void OnVideo() { ShowVideoAdsEvent(); }

    Ref<Button> _buy, _video, _letsGo;
    Ref<Label> _price, _title, _count, _fullMessage, _timerMessage, _letsGoMessage;
    Ref<AutoFormatTimerView> _timer;
    Ref<SceneObject> _endless;
    Ref<HeathIconBounceAnimation> _heart;

    const TradeContractModel* _contract = nullptr;
    bool _openedFromSelectLevel = false;
};

class HealthWindowController final : public WindowControllerOf<HealthWindowInfrastructure, HealthWindowView> {
protected:
    void SubscribeActions() override;
    void OnActionDone(const WindowActionArgs& args) override;

private:
    void Buy(const WindowActionArgs& args);
    void LetsGo(const WindowActionArgs& args);
    void OnShowVideo();
    void TellNoVideo();
    static void OnVideoWatched(const HealthWindowInfrastructure& services);
};
