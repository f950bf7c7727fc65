#include "game/events/icecream/win.h"

#include "engine/scene/component_class.h"
#include "engine/ui/ui_motion.h"
#include "game/economy/reward_window_model.h"
#include "game/economy/shown_currency.h"
#include "game/events/icecream/strategy.h"
#include "game/texts/localization_provider.h"
#include "game/ui/windows/prefab_factory.h"

COMPONENT(IceCreamWinTower)

void IceCreamWinTower::Init(const GameEventProgress& progress, ISoundProvider& sounds) {
    Hide();
    _wins = progress.GetTotalProgress(GameEventTarget::Levels);
    _gifts = progress.GetCompletedStagesCount();
    _rewards = progress.GetCurrentSavedRewards();
    _tower->Init(_wins - 1, _gifts - (_rewards.empty() ? 0 : 1), &sounds);
}

void IceCreamWinTower::Hide() {
    UiRect& place = UiRect::Of(Object());
    place.SetAnchoredPosition({place.Size().X, 0});
    Object().SetActive(false);
}

Tween IceCreamWinTower::Come(float seconds) {
    Object().SetActive(true);
    return MoveAnchoredXTo(UiRect::Of(Object()), 0, seconds).Easing(Ease::OutBack, 0.4f); // it comes from far
}
Tween IceCreamWinTower::Go() {
    UiRect& place = UiRect::Of(Object());
    return Sequence(this).Append(MoveAnchoredXTo(place, place.Size().X, 0.15f).Easing(Ease::InBack)).Append([this] {
        Hide();
    });
}

void IceCreamWinTower::ShowAnimated(std::function<void()> callback) {
    _sequence = Sequence(this).Append(Come(0.4f)).Append(_tower->AnimateProgress(_wins, _gifts)).Append(Go());
    _sequence.Speed(_timeScale).Then(std::move(callback));
}
void IceCreamWinTower::ShowCheckMark(std::function<void()> callback) {
    _sequence = Sequence(this).Append(Come(0.3f)).Append(_tower->ShowCheckMark(_gifts)).Wait(0.2f).Append(Go());
    _sequence.Speed(_timeScale).Then(std::move(callback));
}

void IceCreamWinTower::SetTimeScale(float scale) {
    _timeScale = scale;
    _sequence.Speed(scale);
}

// ---- When it comes

void IceCreamWinFeature::Show(IWinWindow& window) {
    _view = nullptr;
    auto* event = FindRunning<IceCreamExecutionStrategy>(_services.Events);
    if (!event || !event->HasGrown()) return;
    _view = _services.Pieces.Create<IceCreamWinTower>(PrefabType::IceCreamWinWindowIcon, &window.View().Transform());
    if (_view) _view->Init(event->EventProgress(), _services.Sounds);
}

IWinWindowFeature::Steps IceCreamWinFeature::StepsToLeave(IWinWindow& window) {
    if (!_view) return {};
    Steps steps{[this](auto next) { _view->ShowAnimated(std::move(next)); }};
    if (_view->Rewards().empty()) return steps;
    steps.push_back([this, &window](auto next) { ShowReward(window, std::move(next)); });
    steps.push_back([this](auto next) { _view->ShowCheckMark(std::move(next)); });
    return steps;
}

void IceCreamWinFeature::ShowReward(IWinWindow& window, std::function<void()> next) {
    _services.ShownCurrency.OpenGifts(_view->Rewards()); // the counters run when it arrives there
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
