// The tower in the window of a won level: it comes in from the right, grows, and goes. Who has reached a gift opens it
// there. It has been paid with the level.
#pragma once
#include "game/events/icecream/tower.h"
#include "game/ui/windows/win_window_feature.h"

class IFakeUserCurrencyProvider;
class IPrefabFactory;
class IRunningEventsStrategyProvider;

class IceCreamWinTower final : public Component {
public:
    /// As it was before the level.
    void Init(const GameEventProgress& progress, ISoundProvider& sounds);
    /// Those that have just been reached.
    const std::vector<ShopProduct>& Rewards() const { return _rewards; }
    UiRect& GiftTransform() const { return _tower->GiftTransform(_gifts - 1); }

    // Each calls back when it is over.

    void ShowAnimated(std::function<void()> callback);
    void ShowCheckMark(std::function<void()> callback);
    void SetTimeScale(float scale);
    void Describe(auto& field) { field("Tower", _tower, Required); }

private:
    Tween Come(float seconds);
    Tween Go();
    void Hide();

    Ref<IceCreamProgressView> _tower;
    int _wins = 0, _gifts = 0;
    std::vector<ShopProduct> _rewards;
    Tween _sequence;
    float _timeScale = 1;
};

class IceCreamWinFeature final : public IWinWindowFeature {
public:
    struct Services {
        IRunningEventsStrategyProvider& Events;
        IPrefabFactory& Pieces;
        ISoundProvider& Sounds;
        ILocalizationProvider& Localization;
        IFakeUserCurrencyProvider& ShownCurrency;
    };
    explicit IceCreamWinFeature(const Services& services) : _services(services) {}
    void Show(IWinWindow& window) override;
    std::vector<ShopProduct> HiddenGifts() override { return _view ? _view->Rewards() : std::vector<ShopProduct>(); }
    Steps StepsToLeave(IWinWindow& window) override;
    void SetTimeScale(float scale) override {
        if (_view) _view->SetTimeScale(scale);
    }

private:
    void ShowReward(IWinWindow& window, std::function<void()> next);

    Services _services;
    Ref<IceCreamWinTower> _view;
};
