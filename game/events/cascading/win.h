// The cookie hunt in the window of a won level. The cookies of the level fill the bar. What a stage brings flies from
// there to the middle, and with the last one a chest opens. All of it has been paid with the level.
#pragma once
#include "engine/scene/particles.h"
#include "engine/scene/skeleton.h"
#include "game/events/cascading/icons.h"
#include "game/events/event_progress_bar.h"
#include "game/ui/windows/win_window_feature.h"

class CascadingEventExecutionStrategy;
class IAnimatedCounterViewComposite;
class ICounterUIRewardUpdater;
class IFakeUserCurrencyProvider;

/// One of the rewards that come out of the chest.
struct ChestReward {
    Ref<SceneObject> Place;
    Ref<Particles> Sparks;

    void Describe(auto& field) {
        field("Place", Place, Required);
        field("Sparks", Sparks, Required);
    }
};

class CascadingEventWinView final : public Component {
public:
    struct Services {
        ILocalizationProvider& Localization;
        IFormattedTimeProvider& FormattedTime;
        ISoundProvider& Sounds;
        ICounterUIRewardUpdater& Counters;
        IAnimatedCounterViewComposite& AllCounters;
        IFakeUserCurrencyProvider& ShownCurrency;
    };
    /// Comes down from above, a little later than the window.
    void Show(const CascadingEventExecutionStrategy& hunt, const Services& services);
    AutoFormatTimerView& TimerView() const { return *_clock->FindBelow<AutoFormatTimerView>(true); }

    // Each calls back when it is over.

    void RunIconRewardAnimation(std::function<void()> callback);
    /// A stage was completed: the player has seen what it brings, and now gets it.
    bool HasNextRewardAnimation() const { return !_rewards.empty(); }
    const std::vector<ShopProduct>& Rewards() const { return _rewards; }
    void ContinueAnimation(std::function<void()> callback);
    /// The player is in a hurry.
    void SetTimeScale(float scale);

    void Describe(auto& field) {
        field("Block", _block, Required);
        field("Clock", _clock, Required);
        field("Bar", _progressBar, Required);
        field("Rewards", _icons, Required);
        field("IconGlow", _glow, Required);
        field("IconSparks", _iconSparks, Required);
        field("Cookie", _cookie, Required);
        field("CookieWay", _cookieWay, Required);
        field("CentreShine", _centreShine, Required);
        field("CentreSparks", _centreSparks, Required);
        field("Chest", _chest, Required);
        field("Grid", _grid, Required);
        field("ChestRewards", _chestRewards, Required);
    }

private:
    Tween Come();
    Tween BeginStep();
    Tween FillBar() const { return _progressBar->SetValue(_old, _current, _target); }
    Tween FlyCookie();
    Tween FlyGiftToCentre();
    Tween Fly(CascadingEventRewardView& icon, Vector2 from, Vector2 to, float seconds);
    Tween TakeGift();
    Tween BringNextGift();
    void OpenChest();
    void OnChestOpened(SkeletonEntry&) { ShowChestRewards(); }
    void ShowChestRewards();
    void Finish();

    Ref<UiRect> _block;
    Ref<SceneObject> _clock;
    Ref<GameEventProgressBar> _progressBar;
    Ref<CascadingEventRewardIconStorage> _icons;
    Ref<SceneObject> _glow;
    Ref<Particles> _iconSparks;
    Ref<Image> _cookie;
    std::vector<Vector2> _cookieWay; // four points, from where it lies
    Ref<SceneObject> _centreShine;
    Ref<Particles> _centreSparks;
    Ref<Skeleton> _chest;
    Ref<SceneObject> _grid;
    std::vector<ChestReward> _chestRewards;

    std::optional<Services> _services;
    int _old = 0, _current = 0, _target = 0; // cookies of the stage that is shown first
    int _nextCurrent = 0, _nextTarget = 0;   // of the one after it
    std::vector<ShopProduct> _rewards;       // of the completed stage
    std::optional<ShopProduct> _nextReward;
    bool _isLast = false; // there is no stage after it
    Ref<CascadingEventRewardView> _gift, _nextGift;
    Vector2 _iconPlace; // in the world, once the block is there
    Tween _coming, _step;
    float _timeScale = 1;
    std::function<void()> _callback;
};

class CascadingWinFeature final : public IWinWindowFeature {
public:
    struct Services {
        IRunningEventsStrategyProvider& Events;
        IPrefabFactory& PrefabFactory;
        ProxyTimerViewStorage<GameEventType>& TimerViews;
        CascadingEventWinView::Services View;
    };
    explicit CascadingWinFeature(const Services& services) : _services(services) {}
    void Show(IWinWindow& window) override;
    std::vector<ShopProduct> HiddenGifts() override { return _view ? _view->Rewards() : std::vector<ShopProduct>(); }
    Steps StepsToLeave(IWinWindow& window) override;
    void SetTimeScale(float scale) override {
        if (_view) _view->SetTimeScale(scale);
    }

private:
    Services _services;
    Ref<CascadingEventWinView> _view;
    std::unique_ptr<IKeyedTimerView<GameEventType>> _timerView;
};
