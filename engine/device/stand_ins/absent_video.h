// A device on which no video can be shown.
#pragma once
#include "engine/base/life.h"
#include "engine/device/rewarded_video.h"
#include "engine/device/stand_ins/call_list.h"

class AbsentVideo final : public RewardedVideo, public Living {
public:
    bool IsAvailable() override { return false; }
    /// Fails in the next frame.
    void Show(float seconds, bool succeeds, std::function<void()> onReward, std::function<void()> onFailed,
              std::function<void()> onClosed) override;

    CallList Calls;
};
