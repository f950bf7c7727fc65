#include "game/kitchen/dishes/animation/skeleton_animation_builder.h"

#include "engine/base/describe.h"

#include <stdexcept>

DESCRIBED(SimpleSkeletonAnimationModel)
DESCRIBED(SkeletonAnimationModel)

float SkeletonAnimationSequenceBuilder::LengthOf(const std::string& animation) const {
    if (!_skeleton.Has(animation)) throw std::invalid_argument("Not found " + animation);
    return _skeleton.LengthOf(animation);
}

void SkeletonAnimationSequenceBuilder::ShowFirstPicture(bool setToSetupPose) {
    _skeleton.Step(0);
    if (setToSetupPose && _skeleton.IsActive()) _skeleton.SetToSetupPose();
}

void SkeletonAnimationSequenceBuilder::BuildAnimation(const SimpleSkeletonAnimationModel& model, float fullDuration,
                                                      bool scaleTime, bool setToSetupPose) {
    float length = LengthOf(model.AnimationName);
    float speed = length > 0 && fullDuration != 0 ? 1 : 0;
    if (scaleTime && fullDuration > 0 && length > 0) speed = length / fullDuration;

    _skeleton.ClearTracks();
    bool isLooping = fullDuration < 0 || (fullDuration > 0 && model.Loop);
    _skeleton.Play(0, model.AnimationName, isLooping)->Speed = speed;
    ShowFirstPicture(setToSetupPose);
}

void SkeletonAnimationSequenceBuilder::AddAnimation(const SkeletonAnimationModel& model, float fullDuration) {
    float length = LengthOf(model.AnimationName);
    float speed = length > 0 && fullDuration != 0 ? 1 : 0;
    if (fullDuration > 0) {
        float target = model.UseAbsolute ? model.RelativeDuration : model.RelativeDuration * fullDuration - _nextDelay;
        speed = target > 0 ? length / target : 0;
    }
    _skeleton.Queue(0, model.AnimationName, fullDuration < 0, _nextDelay)->Speed = speed;
    _nextDelay += model.RelativeDuration;
}

void SkeletonAnimationSequenceBuilder::BuildSequenceFrom(const std::vector<SkeletonAnimationModel>& models,
                                                         float fullDuration, bool setToSetupPose) {
    _skeleton.ClearTracks();
    size_t count = fullDuration > 0 ? models.size() : 1;
    for (size_t i = 0; i < count; i++) AddAnimation(models.at(i), fullDuration);
    ShowFirstPicture(setToSetupPose);
}
