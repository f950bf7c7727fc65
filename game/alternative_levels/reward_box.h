// The figure of a chest: it jumps when its stage is won, waits for a tap, and opens.
#pragma once
#include "engine/base/tasks.h"
#include "game/ui/widgets/skeleton_views.h"

/// Goes on after this share of the movement, or at once when the figure lacks it.
inline Task<> PlayBox(Ref<SkeletonGraphicAdapter> box, std::string movement, float share = 1) {
    box->Play(movement, false, false);
    co_await Delay(box->GetDuration(movement) * share);
}
