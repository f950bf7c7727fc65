#include "game/alternative_levels/reward_box.h"

#include "engine/base/tasks.h"

void AlternativeLevelRewardAnimationAdapter::Play(const std::string& animation, bool loop,
                                                  std::function<void()> next) const {
    bool exists = _figure && _figure->GetDuration(animation) > 0;
    if (exists) {
        SkeletonGraphicAdapter::Callback onEnd;
        if (next) onEnd = [next](SkeletonEntry&) { next(); };
        _figure->Play(animation, loop, false, std::move(onEnd));
    } else if (next) {
        next();
    }
}

void AlternativeLevelRewardAnimationAdapter::PlayReward(std::function<void()> next) const {
    constexpr float ShareUntilOpen = 0.65f;
    float seconds = _figure ? _figure->GetDuration("Open") : 0;
    if (seconds <= 0) return next();
    Play("Open", false, {});
    After(_figure.Get(), seconds * ShareUntilOpen, std::move(next));
}
