// Movements of pieces of the user interface, beside those that every object has (engine/scene/object_motion.h).
//
//     MoveAnchoredTo(_panel, {0, 40}, 0.3f);
//     FillTo(_bar, 0.8f, 0.5f).Then([this] { ShowReward(); });
#pragma once
#include "engine/scene/object_motion.h"

class Image;
class ScrollArea;
class Slider;
class UiRect;

// From the anchor.
Tween MoveAnchoredTo(Moved<UiRect> rect, Vector2 position, float seconds);
Tween MoveAnchoredXTo(Moved<UiRect> rect, float x, float seconds);
Tween MoveAnchoredYTo(Moved<UiRect> rect, float y, float seconds);
Tween MoveAnchoredBy(Moved<UiRect> rect, Vector2 way, float seconds);

Tween ResizeTo(Moved<UiRect> rect, Vector2 size, float seconds);
Tween FillTo(Moved<Image> image, float share, float seconds);
/// The slider raises Changed on its way.
Tween SlideTo(Moved<Slider> slider, float value, float seconds);
/// From the lower left end (0, 0) to the upper right one (1, 1).
Tween ScrollTo(Moved<ScrollArea> area, Vector2 position, float seconds);
