// Leads to the views of boosters on the screen of the level, for services that outlive it.
#pragma once
#include "engine/base/life.h"
#include "engine/motion/tween.h"
#include "game/names/kitchen_booster_type.h"

#include <vector>

class IFreeBoosterView;

/// Shows with which boosters the level is played.
class IKitchenBoostersView {
public:
    virtual ~IKitchenBoostersView() = default;
    /// Over when all that were shown before are in their places; new ones are still flying then.
    virtual Tween SetActiveBoostersAnimation(const std::vector<KitchenBoosterType>& boosters) = 0;
};

class IBoostersViewProxy {
public:
    virtual ~IBoostersViewProxy() = default;
    virtual void Add(IFreeBoosterView& view) = 0;
    /// Those that still exist.
    virtual std::vector<IFreeBoosterView*> GetViews(KitchenBoosterType type) const = 0;
    virtual void SetKitchenBoostersView(IKitchenBoostersView& view) = 0;
    /// Null when no level is on the screen.
    virtual IKitchenBoostersView* GetKitchenBoostersView() const = 0;
};

class BoostersViewProxy final : public IBoostersViewProxy {
public:
    void Add(IFreeBoosterView& view) override;
    std::vector<IFreeBoosterView*> GetViews(KitchenBoosterType type) const override;
    void SetKitchenBoostersView(IKitchenBoostersView& view) override { _kitchenBoostersView = &view; }
    IKitchenBoostersView* GetKitchenBoostersView() const override { return _kitchenBoostersView.Get(); }

private:
    std::vector<Ref<IFreeBoosterView>> _views;
    Ref<IKitchenBoostersView> _kitchenBoostersView;
};
