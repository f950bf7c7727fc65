// The booster that lets visitors, queue, level time and combo stand still for a while.
#pragma once

class IFreezeBoosterObserver {
public:
    virtual ~IFreezeBoosterObserver() = default;
    virtual bool IsFreezeBoosterUsed() const = 0;
};

/// The clocks that it stops.
class IFreezeBoosterUpdateManagersComposite {
public:
    virtual ~IFreezeBoosterUpdateManagersComposite() = default;
    virtual void SetPauseState(bool state) = 0;
    virtual void SetScale(float scale) = 0;
};
