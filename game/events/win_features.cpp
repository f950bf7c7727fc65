#include "game/events/win_features.h"

#include "game/analytics/level_window_analytics.h"
#include "game/economy/reward_window_model.h"
#include "game/events/event_strategy.h"
#include "game/frame/texts/localization_provider.h"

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
