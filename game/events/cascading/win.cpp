#include "game/events/cascading/win.h"

#include "engine/scene/component_class.h"
#include "engine/scene/object_motion.h"
#include "engine/ui/ui_motion.h"
#include "game/economy/animated_counter.h"
#include "game/economy/shown_currency.h"
#include "game/events/cascading/strategy.h"
#include "game/frame/sound/sound_provider.h"
#include "game/frame/time/keyed_timer_views.h"
#include "game/ui/windows/prefab_factory.h"

COMPONENT(CascadingEventWinView)
DESCRIBED(ChestReward)

// ---- What has happened

void CascadingEventWinView::Show(const CascadingEventExecutionStrategy& hunt, const Services& services) {
    _services.emplace(services);
    TimerView().SetFormatProvider(services.FormattedTime);
    const GameEventProgress& progress = hunt.EventProgress();
    int current = progress.CurrentStageIndex();
    _isLast = progress.IsComplete();
    _clock->SetActive(!_isLast);
    bool isCompleted = _isLast || hunt.Progress().CompleteStageAtLastGame;
    int shown = isCompleted && !_isLast ? current - 1 : current;
    _old = hunt.Progress().PreviousStageProgress;
    _current = progress.GetStageProgress(shown, GameEventTarget::Dishes);
    _target = progress.GetTotalTargetCount(shown);
    _gift = _icons->ViewOf(progress, shown);
    const std::vector<ShopProduct>& rewards = progress.GetStageRewards(shown);
    if (_gift) _gift->SetValue(rewards[0], services.Localization);
    if (isCompleted) _rewards = rewards;
    if (isCompleted && !_isLast) {
        _nextCurrent = progress.GetCurrentStageProgress(GameEventTarget::Dishes);
        _nextTarget = progress.GetTotalTargetCount(current);
        _nextGift = _icons->ViewOf(progress, current);
        if (_nextGift) _nextReward = progress.GetStageRewards(current)[0];
    }
    _icons->Show(_gift.Get());
    _progressBar->UpdateProgressBar(_old, _target);
    _coming = Come();
}

/// It swings a little when it has come down.
Tween CascadingEventWinView::Come() {
    constexpr float AfterWindow = 4;
    Vector2 place = _block->AnchoredPosition(), size = _block->Size();
    _block->SetAnchoredPosition(place + Vector2{0, size.Y * 2});
    return Sequence(this)
        .Wait(AfterWindow)
        .Append(MoveAnchoredTo(_block, place, 0.3f).Easing(Ease::InSine))
        .Append(ResizeTo(_block, size + Vector2{0, 60}, 0.1f).Easing(Ease::OutSine))
        .Append(ResizeTo(_block, size, 1).Easing(Ease::OutElastic, 1, 0.5f));
}

// ---- The bar fills

Tween CascadingEventWinView::BeginStep() { return _step = Sequence(this).Speed(_timeScale); }

/// Also for what is still to come.
void CascadingEventWinView::SetTimeScale(float scale) {
    _timeScale = scale;
    _step.Speed(scale);
    _chest->SetSpeed(scale);
}

/// A player in a hurry is here before the block.
void CascadingEventWinView::RunIconRewardAnimation(std::function<void()> callback) {
    _coming.Complete();
    if (_old == _current && !HasNextRewardAnimation()) return callback(); // no cookies in this level
    if (_gift) _iconPlace = _gift->Object().Position().XY();
    Tween sequence = BeginStep();
    sequence.Append(FlyCookie()).Append([this] {
        _iconSparks->Restart();
        FillBar().Speed(_timeScale);
    });
    float half = _progressBar->Duration() / 2;
    sequence.Wait(half);
    if (_gift) sequence.Append([this] { _gift->ScaleImage(0.2f, 0.3f); });
    sequence.Wait(std::max(half, 0.3f));
    if (HasNextRewardAnimation() && _gift)
        sequence.Append(FlyGiftToCentre());
    else
        sequence.Wait(0.5f); // so that it can be read
    sequence.Then(std::move(callback));
}

Tween CascadingEventWinView::FlyCookie() {
    UiRect& place = UiRect::Of(_cookie->Object());
    Vector2 start = place.AnchoredPosition();
    CubicPath path(std::vector<Vector3>(_cookieWay.begin(), _cookieWay.end()));
    return Sequence(this)
        .Append([this] {
            _cookie->Object().SetActive(true);
            _cookie->SetAlpha(1);
        })
        .Append(TweenNumber(this, 0, 1, 0.7f,
                            [&place, start, path](float t) { place.SetAnchoredPosition(start + path.PointAt(t).XY()); })
                    .Easing(Ease::InSine))
        .Append([this] { _cookie->Object().SetActive(false); });
}

// ---- A stage is completed

Tween CascadingEventWinView::Fly(CascadingEventRewardView& icon, Vector2 from, Vector2 to, float seconds) {
    Vector2 bend = (from + to) / 2 + Vector2{0, std::abs(to.X - from.X) * 0.3f};
    return MoveAlong(&icon, CubicPath({from, bend, bend, to}), seconds)
        .OnStart([&icon] { icon.SetTrailState(true); })
        .Then([&icon] { icon.SetTrailState(false); });
}

/// It jumps out of the block and stays in the middle until the player has seen it.
Tween CascadingEventWinView::FlyGiftToCentre() {
    constexpr float FlyTime = 1;
    Vector2 centre = _centreSparks->Object().Position().XY();
    return Sequence(this)
        .Append(_gift->JumpImage(60, 1))
        .Append([this] {
            _glow->SetActive(true);
            _gift->ShowCount(false);
        })
        .Append(Fly(*_gift, _iconPlace, centre, FlyTime))
        .Join(ScaleTo(_gift, 1.5f, FlyTime))
        .Append([this] {
            _gift->ShowCount(true);
            _services->Sounds.PlaySound(SoundGroup::Cascade_Event_Reward);
            _centreShine->SetActive(true);
            _centreSparks->Restart();
        });
}

void CascadingEventWinView::ContinueAnimation(std::function<void()> callback) {
    _callback = std::move(callback);
    if (_isLast) return OpenChest();
    BeginStep().Append(TakeGift()).Append(BringNextGift()).Then([this] {
        _glow->SetActive(false);
        Tween filling = _progressBar->SetValue(_nextTarget, _nextCurrent, _nextTarget);
        BeginStep().Append(filling).Then([this] { Finish(); });
    });
}

Tween CascadingEventWinView::TakeGift() {
    if (!_gift) return {};
    return Sequence(this)
        .Append([this] { _gift->ShowCount(false); })
        .Append(ScaleTo(_gift, 2, 0.6f))
        .Append(ScaleTo(_gift, 0, 0.8f).Easing(Ease::InOutSine))
        .Append([this] {
            _gift->Object().SetActive(false);
            _services->ShownCurrency.OpenGifts(_rewards);
            for (const ShopProduct& reward : _rewards) _services->Counters.UpdateCounter(reward.Type);
            _centreSparks->Restart();
        });
}

/// The same icon may come back, with another count.
Tween CascadingEventWinView::BringNextGift() {
    if (!_nextGift) return Sequence(this).Append([this] { _centreShine->SetActive(false); });
    constexpr float FlyTime = 0.5f;
    Vector2 centre = _centreSparks->Object().Position().XY();
    return Sequence(this)
        .Append([this, centre] {
            _nextGift->Object().SetPosition(centre);
            _nextGift->Object().SetLocalScale(0);
            _nextGift->SetValue(*_nextReward, _services->Localization);
            _nextGift->Object().SetActive(true);
            _nextGift->ShowCount(false);
        })
        .Append(ScaleTo(_nextGift, 2, 0.6f).Easing(Ease::OutCubic))
        .Append([this] { _nextGift->ShowCount(true); })
        .Wait(2)
        .Append([this] {
            _centreShine->SetActive(false);
            _nextGift->ShowCount(false);
        })
        .Append(Fly(*_nextGift, centre, _iconPlace, FlyTime))
        .Join(ScaleTo(_nextGift, 1, FlyTime))
        .Append([this] {
            _services->Sounds.PlaySound(SoundGroup::Cascade_Event_Reward);
            _iconSparks->Restart();
            _nextGift->ShowCount(true);
        })
        .Wait(1);
}

// ---- The last stage is completed

void CascadingEventWinView::OpenChest() {
    _services->Sounds.PlaySound(SoundGroup::Cascade_Event_FinalReward);
    _icons->Show(nullptr);
    _chest->Object().SetActive(true);
    _chest->Play(0, "1_Box_start");
    Ref<SkeletonEntry> opening = _chest->Queue(0, "3_Box_open");
    if (!opening) return ShowChestRewards();
    opening->Completed.SubscribeOnce(this, &CascadingEventWinView::OnChestOpened);
}

/// They pop out together, and leave one after the other.
void CascadingEventWinView::ShowChestRewards() {
    constexpr float Appearing = 1, Hiding = 1, BeforeEnd = 1.5f;
    _chest->Object().SetActive(false);
    _block->Object().SetActive(false);
    _grid->SetActive(true);
    _grid->SetLocalScale(0);
    Tween sequence = BeginStep().Append(ScaleTo(_grid, 2, Appearing).Easing(Ease::OutBack)).Append([this] {
        _centreShine->SetActive(false);
    });
    sequence.Wait(1);
    for (size_t i = 0; i < _chestRewards.size(); i++) {
        const ChestReward& place = _chestRewards[i];
        CascadingEventRewardView* icon = i < _rewards.size() ? _icons->GetProductView(_rewards[i].Type) : nullptr;
        place.Place->SetActive(icon != nullptr);
        if (!icon) continue;
        icon->Object().SetParent(place.Place.Get(), KeepPlace::Local);
        icon->SetValue(_rewards[i], _services->Localization);
        icon->Object().SetActive(true);
        icon->ShowCount(true);
        sequence.Wait(0.1f).Append([this, icon, sparks = place.Sparks] {
            Sequence(this).Append(ScaleTo(icon, 0, Hiding)).Insert(Hiding * 0.8f, [sparks] { sparks->Restart(); });
        });
    }
    sequence.Wait(BeforeEnd).Then([this] {
        _services->ShownCurrency.OpenGifts(_rewards);
        _services->AllCounters.UpdateCountersImminently();
        Finish();
    });
}

void CascadingEventWinView::Finish() {
    if (auto callback = std::exchange(_callback, {})) callback();
}

// ---- In the window

void CascadingWinFeature::Show(IWinWindow& window) {
    _view = nullptr;
    auto* hunt = FindRunning<CascadingEventExecutionStrategy>(_services.Events);
    if (!hunt || !hunt->HasCounted()) return;
    _view = _services.PrefabFactory.Create<CascadingEventWinView>(PrefabType::CascadingWinWindowIcon,
                                                                  &window.View().Transform());
    if (!_view) return;
    _view->Show(*hunt, _services.View);
    _timerView =
        std::make_unique<CustomTimerViewDecorator<GameEventType>>(_view->TimerView(), GameEventType::CascadingEvent);
    _services.TimerViews.AddView(_timerView.get());
}

IWinWindowFeature::Steps CascadingWinFeature::StepsToLeave(IWinWindow& window) {
    if (!_view) return {};
    Steps steps{[this](auto next) { _view->RunIconRewardAnimation(std::move(next)); }};
    if (!_view->HasNextRewardAnimation()) return steps;
    steps.push_back([&window](auto next) { window.WaitWhenUserClick(std::move(next)); });
    steps.push_back([this](auto next) { _view->ContinueAnimation(std::move(next)); });
    return steps;
}
