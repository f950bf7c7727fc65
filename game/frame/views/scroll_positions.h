// Where the content of a list must lie, so that one of its pieces comes into view.
#pragma once
#include "engine/base/geometry.h"

class ScrollArea;
class UiRect;

class ScrollRectExtensions {
public:
    static Vector2 GetSnapToPositionToBringChildIntoView(const ScrollArea& scroll, const UiRect& child);
    static Vector2 GetSnapToPositionToBringChildIntoViewByX(const ScrollArea& scroll, const UiRect& child);
    static Vector2 GetSnapToPositionToBringChildIntoViewByY(const ScrollArea& scroll, const UiRect& child);
};
