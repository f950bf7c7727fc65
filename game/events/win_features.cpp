#include "game/events/win_features.h"

#include "game/analytics/level_window_analytics.h"
#include "game/economy/reward_window_model.h"
#include "game/economy/shop_rewards.h"
#include "game/events/game_event_facade.h"
#include "game/frame/texts/localization_provider.h"
#include "game/ui/widgets/timer_views.h"

/// Null when the event does not run, or shows nothing.
template <class T>
static T* CreateView(IWinWindow& window, GameEventType type, IRunningEventsStrategyProvider& events,
                     IPrefabFactory& prefabFactory) {
    auto* views = window.Find<GameEventWinWindowComposite>();
    return views ? views->CreateView<T>(events, type, prefabFactory) : nullptr;
}

// ---- The ice cream

void IceCreamWinFeature::Show(IWinWindow& window) {
    _view = CreateView<IceCreamWinView>(window, GameEventType::IceCream, _services.Events, _services.PrefabFactory);
    if (_view) _view->Init(_services.Events, _services.SoundProvider);
}

void IceCreamWinFeature::GiveRewards() {
    IGameEventExecutionStrategy* event = _services.Events.GetGameEventStrategy(GameEventType::IceCream);
    if (!event || (event->State() != GameEventState::Working && event->State() != GameEventState::WaitComplete)) return;
    std::vector<ShopProduct> rewards = event->EventProgress().GetCurrentSavedRewards();
    if (!rewards.empty() && event->TryPayStage()) _services.Rewards.HandleRewards(rewards);
}

IWinWindowFeature::Steps IceCreamWinFeature::StepsToLeave(IWinWindow& window) {
    if (!_view || !_view->IsRunning()) return {};
    Steps steps{[this](auto next) { _view->ShowAnimated(std::move(next)); }};
    if (_view->Rewards().empty()) return steps;
    steps.push_back([this, &window](auto next) { ShowReward(window, std::move(next)); });
    steps.push_back([this](auto next) { _view->ShowCheckMark(std::move(next)); });
    return steps;
}

void IceCreamWinFeature::ShowReward(IWinWindow& window, std::function<void()> next) {
    UiRect& gift = _view->GiftTransform();
    RewardWindowModel model;
    model.AnchoredPosition = gift.PointIn(window.View().Transform());
    model.SizeDelta = gift.Size();
    model.Reward = RewardType::SimpleReward;
    model.TopPanelWindowType = WindowType::WinWindow;
    model.Rewards = _view->Rewards();
    model.GameEventType = GameEventType::IceCream;
    model.TitleText = _services.Localization.GetTranslation("wnd.IceCreamHeightAward.title", true);
    model.IsFakeRewards = true;
    window.ShowRewardWindow(model, std::move(next));
}

// ---- The cookies

void CascadingWinFeature::Show(IWinWindow& window) {
    constexpr auto Type = GameEventType::CascadingEvent;
    _view = CreateView<CascadingEventWinView>(window, Type, _services.Events, _services.PrefabFactory);
    if (!_view) return;
    _view->Hide();
    if (IGameEventExecutionStrategy* event = _services.Events.GetGameEventStrategy(Type))
        _view->ShowIfPossible(*event, _services.Localization);
    auto timer = std::make_unique<CustomTimerViewDecorator<GameEventType>>(_view->TimerView(), Type);
    timer->SetFormatProvider(_services.FormattedTimeProvider);
    _services.TimerViews.AddView<GameEventType>(timer.get());
    _timerView = std::move(timer);
}

void CascadingWinFeature::GiveRewards() {
    IGameEventExecutionStrategy* event = _services.Events.GetGameEventStrategy(GameEventType::CascadingEvent);
    if (!event || event->State() == GameEventState::None || event->State() == GameEventState::Completed) return;
    const auto* progress = dynamic_cast<const ICascadingEventProgressAdapter*>(&event->EventProgress());
    if (!progress || !(progress->IsCurrentStageCompleted() || progress->CompleteStageAtLastGame())) return;
    if (!event->TryPayStage()) return;
    int stage = progress->CurrentStageIndex() - (progress->IsCurrentStageCompleted() ? 0 : 1);
    std::vector<ShopProduct> rewards = progress->GetStageRewards(stage);
    _services.Rewards.HandleRewards(rewards);
    _services.Analytics.SendGiftReceived(rewards);
}

IWinWindowFeature::Steps CascadingWinFeature::StepsToLeave(IWinWindow& window) {
    if (!_view) return {};
    Steps steps{[this](auto next) { _view->RunIconRewardAnimation(std::move(next)); }};
    if (!_view->HasNextRewardAnimation()) return steps;
    steps.push_back([&window](auto next) { window.WaitWhenUserClick(std::move(next)); });
    steps.push_back([this](auto next) { _view->ContinueAnimation(std::move(next)); });
    return steps;
}

// ---- The pictures

void PicturesWinFeature::Show(IWinWindow& window) {
    window.View().ActionDone().Subscribe(this, &PicturesWinFeature::OnActionDone);
}

void PicturesWinFeature::OnActionDone(const WindowActionArgs& args) {
    RewardWindowModel reward;
    if (args.ActionType != WindowActionType::GetReward || !args.CustomObject.TryGetValue(reward) ||
        reward.GameEventType != GameEventType::PaintPictures)
        return;
    if (auto* event = _events.GetGameEventStrategy(GameEventType::PaintPictures))
        _analytics.SendGiftReceived(event->EventProgress());
}
