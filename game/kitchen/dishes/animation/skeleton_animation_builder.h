// Puts skeletal animations on a skeleton so that they last as long as they are told to: faster or slower than they were
// drawn. No time at all shows their first picture, less than none lets them go on for ever.
#pragma once
#include "engine/base/fields.h"
#include "engine/scene/skeleton.h"

#include <string>
#include <vector>

struct SimpleSkeletonAnimationModel {
    std::string AnimationName;
    bool Loop = false;

    FIELDS(AnimationName, Loop)
};

/// One of several that follow each other.
struct SkeletonAnimationModel {
    std::string AnimationName;
    float RelativeDuration = 1; // a share of the whole time ...
    bool UseAbsolute = false;   // ... or seconds

    FIELDS(AnimationName, RelativeDuration, UseAbsolute)
};

class SkeletonAnimationSequenceBuilder {
public:
    explicit SkeletonAnimationSequenceBuilder(Skeleton& skeleton) : _skeleton(skeleton) {}
    void BuildAnimation(const SimpleSkeletonAnimationModel& model, float fullDuration, bool scaleTime,
                        bool setToSetupPose);
    /// Made for two: one that lasts some seconds, and one for the rest of the time.
    void BuildSequenceFrom(const std::vector<SkeletonAnimationModel>& models, float fullDuration, bool setToSetupPose);

private:
    void AddAnimation(const SkeletonAnimationModel& model, float fullDuration);
    float LengthOf(const std::string& animation) const;
    void ShowFirstPicture(bool setToSetupPose);

    Skeleton& _skeleton;
    float _nextDelay = 0;
};
