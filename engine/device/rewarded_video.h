// Videos that the player watches for a reward.
#pragma once
#include <functional>

class RewardedVideo {
public:
    virtual ~RewardedVideo() = default;
    virtual bool IsAvailable() = 0;
    /// Shows a video of that length. One of `onReward` and `onFailed` is called, then `onClosed`, each once, on the
    /// main thread and never inside this call. Any of them may be empty. `succeeds` is for developers: how a video that
    /// is only played ends.
    virtual void Show(float seconds, bool succeeds, std::function<void()> onReward, std::function<void()> onFailed,
                      std::function<void()> onClosed) = 0;
};
