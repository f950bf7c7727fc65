// Videos that a player may watch for a reward.
#pragma once
#include "engine/base/enumerations.h"

#include <functional>

ENUM(VideoAdPlacements, OtherReward = 0, RestoreAttempt = 1, AfterWinLevel = 2)

class IVideoAdAdapter {
public:
    virtual ~IVideoAdAdapter() = default;
    virtual bool IsAvailable() = 0;
    virtual bool CanShow(VideoAdPlacements placement) = 0;
    /// Calls either `onReward` or `onFailed`, and then `onClosed`. Each may be missing.
    virtual void Show(std::function<void()> onReward, std::function<void()> onFailed, std::function<void()> onClosed,
                      VideoAdPlacements placement) = 0;
};

class IVideoAdProvider : public virtual IVideoAdAdapter {};
