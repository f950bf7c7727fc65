// A gift on a progress bar wants to be opened: it ducks, leaps and shakes.
#pragma once
#include "engine/motion/tween.h"
#include "engine/scene/object_reference.h"

class UiRect;

class ProgressBarGiftShakeAnimation {
public:
    explicit ProgressBarGiftShakeAnimation(UiRect& gift) : _giftRt(&gift) {}
    /// The gift stands afterwards as it did before.
    Tween Run() const;

private:
    Ref<UiRect> _giftRt;
};
