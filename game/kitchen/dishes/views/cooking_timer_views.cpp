/*
 * Shows how far cooking or spoiling has come, in two ways. The skeletal clock gets the whole time
 * in Run and then moves by itself, with a stored speed that pause and resume apply; the picture is
 * set anew with each SetProgress.
 */
#include "game/kitchen/dishes/views/cooking_timer_views.h"

#include "engine/scene/component_class.h"

COMPONENT(DishwareCookingSkeletonTimerView)
COMPONENT(DishwareCookingTimerView)

void DishwareCookingSkeletonTimerView::Run(DishwareCommandType dishwareCommandType, float time) {
    constexpr float TooShortToSee = 0.11f;
    // Also keeps the division below away from zero.
    if (time < TooShortToSee) return;
    bool isCooking = dishwareCommandType == DishwareCommandType::Cooking;
    if (!isCooking && dishwareCommandType != DishwareCommandType::Spoiling) return Hide();

    const char* clock = isCooking ? "timer_cook" : "timer_burn";
    // A clock animation of 2 seconds for an operation of 8 gets the speed 0.25 and ends together
    // with it.
    _foregroundSpeed = _foreground->LengthOf(clock) / time;
    _foreground->Play(0, clock, true);
    if (isCooking) {
        _background->Play(0, "bg_static", true);
    } else {
        _background->Play(0, "bg_anim", true);
        // The delay is two thirds of the time: 6 for an operation of 9.
        _background->Queue(0, "bg_anim_colour", true, 2 * time / 3);
    }
    Object().SetActive(true);
    ApplySpeeds();
    _background->Step(0);
    _foreground->Step(0);
}

void DishwareCookingSkeletonTimerView::ApplySpeeds() {
    // The speed is kept apart from the pause, so a clock started during a pause stands still until
    // Resume.
    _foreground->SetSpeed(IsOnPause() ? 0 : _foregroundSpeed);
    _background->SetSpeed(IsOnPause() ? 0 : 1);
}

void DishwareCookingSkeletonTimerView::Hide() {
    _background->ClearTracks();
    _foreground->ClearTracks();
    Object().SetActive(false);
}

void DishwareCookingTimerView::SetProgress(float progress) {
    _image->Object().SetActive(true);
    // A progress of 0.25 leaves 0.75 of the picture filled.
    _image->SetFill(1 - progress);
}

void DishwareCookingTimerView::Hide() { _image->Object().SetActive(false); }
