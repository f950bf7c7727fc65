// Videos that a player may watch for a reward.
#pragma once
#include "engine/base/enumerations.h"
#include "engine/base/fields.h"

#include <functional>

class IProgressProvider;

ENUM(VideoAdPlacements, OtherReward = 0, RestoreAttempt = 1, AfterWinLevel = 2)

class IVideoAdProvider {
public:
    virtual ~IVideoAdProvider() = default;
    virtual bool IsAvailable() = 0;
    virtual bool CanShow(VideoAdPlacements placement) = 0;
    /// Calls either `onReward` or `onFailed`, and then `onClosed`, each once and never inside this call. Each may be
    /// missing.
    virtual void Show(std::function<void()> onReward, std::function<void()> onFailed, std::function<void()> onClosed,
                      VideoAdPlacements placement) = 0;
};

class IVideoAdAvailabilityProvider {
public:
    virtual ~IVideoAdAvailabilityProvider() = default;
    /// There is one now, and the player has come far enough to be offered it.
    virtual bool IsAdAvailable(VideoAdPlacements placement) = 0;
};

/// The asset "config/video-ads".
struct AdConfigModel {
    int VideoAdUnlockLevel = 0; // must have been won
    FIELDS(VideoAdUnlockLevel)
};

class VideoAdAvailabilityProvider final : public IVideoAdAvailabilityProvider {
public:
    VideoAdAvailabilityProvider(IVideoAdProvider& videos, IProgressProvider& progress, const AdConfigModel& config)
        : _videos(videos), _progress(progress), _config(config) {}
    bool IsAdAvailable(VideoAdPlacements placement) override;

private:
    IVideoAdProvider& _videos;
    IProgressProvider& _progress;
    const AdConfigModel& _config;
};
