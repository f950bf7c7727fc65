// How much is left of a level: its time, or the visitors who still come. When a booster brings more of it, it flies
// there, and then the number grows.
#pragma once
#include "engine/motion/tween.h"
#include "engine/ui/image.h"
#include "engine/ui/label.h"
#include "game/frame/time/timer_view.h"
#include "game/names/kitchen_booster_type.h"

#include <limits>

class IFreezeBoosterObserver;
class IOrderControllerStorage;
class IRestrictionBoosterModelProvider;
class IUseBoostersCommonStrategy;
class RestrictionBoostersUseView;

/// A picture that looks different while everything is frozen.
struct FreezingPicture {
    Ref<::Image> Image;
    PictureRef Frozen;

    void Describe(auto& field) {
        field("Image", Image, Required);
        field("Frozen", Frozen, Required);
    }
};

class RestrictionView : public Component {
public:
    void Describe(auto& field) {
        field("Text", _text, Required);
        field("Booster", _useView, Required);
        field("Freezing", _freezing);
    }

protected:
    void Init(IRestrictionBoosterModelProvider& boosterModel, IUseBoostersCommonStrategy& boosters,
              IFreezeBoosterObserver& freezeBooster, KitchenBoosterType ownBooster);
    /// False when it is shown already.
    bool SetValue(int value);
    Label& Text() const { return *_text; }

private:
    void OnBoosterUsed(KitchenBoosterType booster);
    void OnFreezeBooster(bool isFreezing);
    void Pulse();
    void ShowValue(int value);

    Ref<Label> _text;
    Ref<RestrictionBoostersUseView> _useView;
    std::vector<FreezingPicture> _freezing;

    IRestrictionBoosterModelProvider* _boosterModel = nullptr;
    KitchenBoosterType _ownBooster = KitchenBoosterType::None;
    int _value = std::numeric_limits<int>::min();
    bool _isBoosterFlying = false;
    Tween _pulse;
};

class RestrictionTimerView final : public RestrictionView, public ICustomTimerView {
public:
    void Init(IRestrictionBoosterModelProvider& boosterModel, IUseBoostersCommonStrategy& boosters,
              IFreezeBoosterObserver& freezeBooster) {
        RestrictionView::Init(boosterModel, boosters, freezeBooster, KitchenBoosterType::ExtraTime);
    }
    void SetTimeLeft(float seconds) override;
    void Describe(auto& field) { RestrictionView::Describe(field); }
};

class RestrictionVisitorCountView final : public RestrictionView {
public:
    void Init(IRestrictionBoosterModelProvider& boosterModel, IUseBoostersCommonStrategy& boosters,
              IFreezeBoosterObserver& freezeBooster, IOrderControllerStorage& orders);
    void Describe(auto& field) { RestrictionView::Describe(field); }

private:
    void OnOrdersChanged(int count) { SetValue(count); }
};
