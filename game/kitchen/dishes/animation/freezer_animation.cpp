#include "game/kitchen/dishes/animation/freezer_animation.h"

#include "engine/base/text.h"
#include "engine/scene/component_class.h"
#include "game/kitchen/dishes/views/dishware_view_adapter.h"

#include <utility>

COMPONENT(FreeserHawaiiAnimationCommand)

static constexpr size_t Opening = 2; // the last phase

void FreeserHawaiiAnimationCommand::OnFieldsRead() {
    if (!_skeletonAnimation) _skeletonAnimation = Object().FindBelow<Skeleton>(true);
}

void FreeserHawaiiAnimationCommand::PlayAnimation(const CustomAnimationParameters& parameters,
                                                  IDishwareViewAdapter* dishwareViewAdapter,
                                                  std::function<void()> onFinishAnimation) {
    if (!_skeletonAnimation) return;
    _grade = parameters.GradeAnimation;
    _onFullFinishAnimations = std::move(onFinishAnimation);

    // The lid takes its time, unless there is less than that for the whole. It is open a little before the end.
    constexpr float LidTime = 0.4f, ShortestFreezing = 0.05f, Rest = 0.1f, AtOnce = 0.11f;
    constexpr float Shortest = 2 * LidTime + ShortestFreezing;
    float time = parameters.Duration - Rest;
    bool isInstant = parameters.Duration <= AtOnce;
    if (isInstant)
        _durations = {0, 0, LidTime};
    else if (time < Shortest)
        _durations = {LidTime * time / Shortest, ShortestFreezing * time / Shortest, LidTime * time / Shortest};
    else
        _durations = {LidTime, time - 2 * LidTime, LidTime};

    SkeletonSkinNameSettings settings{.ShouldChangeSkin = true, .UseDishGrade = true};
    int bowlGrade =
        dishwareViewAdapter ? dishwareViewAdapter->GetCurrentDishwareCommandGrade(DishwareCommandType::Source) : 1;
    SkeletonAnimationSkinHelper::SetSkin(*_skeletonAnimation, settings, {bowlGrade, 1, 1});
    _skeletonAnimation->Object().SetActive(true);
    _skeletonAnimation->SetSpeed(_isPause ? 0 : 1);
    _skeletonAnimation->Completed.SubscribeKeyed(this, &FreeserHawaiiAnimationCommand::OnAnimationCompleted);
    PlayPhase(isInstant ? Opening : 0); // what is ready at once needs no lid that falls on it
}

void FreeserHawaiiAnimationCommand::PlayPhase(size_t phase) {
    static const char* const names[] = {"fridge_{0}_close", "fridge_{0}_cooking", "fridge_{0}_open"};
    _phase = phase;
    SkeletonAnimationSequenceBuilder(*_skeletonAnimation)
        .BuildAnimation({Format(names[phase], _grade), false}, _durations[phase], true, false);
}

void FreeserHawaiiAnimationCommand::OnAnimationCompleted(SkeletonEntry& entry) {
    if (entry.HasNext()) return;
    if (_phase + 1 < _durations.size()) return PlayPhase(_phase + 1);
    _skeletonAnimation->Completed.Unsubscribe(this, &FreeserHawaiiAnimationCommand::OnAnimationCompleted);
    if (auto callback = std::exchange(_onFullFinishAnimations, nullptr)) callback();
}

void FreeserHawaiiAnimationCommand::StopAnimation() {
    _onFullFinishAnimations = nullptr;
    if (_skeletonAnimation && _phase != Opening)
        _skeletonAnimation->SetSpeed(0); // an opening lid does not stop halfway
}

void FreeserHawaiiAnimationCommand::SetPause(bool isPaused) {
    _isPause = isPaused;
    if (_skeletonAnimation) _skeletonAnimation->SetSpeed(isPaused ? 0 : 1);
}
