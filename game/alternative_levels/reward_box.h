// Moves the figure of a chest: it jumps when its stage is won, waits for a tap, and opens.
#pragma once
#include "game/ui/widgets/skeleton_views.h"

class AlternativeLevelRewardAnimationAdapter {
public:
    void Set(SkeletonGraphicAdapter& figure) { _figure = &figure; }
    SkeletonGraphicAdapter* Figure() const { return _figure.Get(); }
    void PlayIdle() const { Play("Idle", true, {}); }
    void PlayLoop() const { Play("Loop", true, {}); }
    /// Calls when it has landed.
    void PlayJump(std::function<void()> next) const { Play("Jump", false, std::move(next)); }
    /// Calls when the lid is off and something can rise out of it.
    void PlayReward(std::function<void()> next) const;

private:
    /// A figure that lacks the movement keeps nobody waiting.
    void Play(const std::string& animation, bool loop, std::function<void()> next) const;

    Ref<SkeletonGraphicAdapter> _figure;
};
