// Holds a rectangle at one of the nine points of the one above: corners, edges, middle.
//
//     RectTransformExtensions::ApplyAnchorPreset(badge, AnchorPreset::UpperRight, true, true);
//
// Its size stays. Everything else about rectangles is asked of the UiRect itself.
#pragma once
#include "engine/ui/ui_rect.h"

ENUM(AnchorPreset, UpperLeft, UpperCenter, UpperRight, MiddleLeft, MiddleCenter, MiddleRight, LowerLeft, LowerCenter,
     LowerRight)

class RectTransformExtensions {
public:
    /// In shares of width and height.
    static Vector2 ToViewportCoords(AnchorPreset preset);
    static void AnchorToPoint(UiRect& rect, Vector2 point) { rect.SetAnchor(UiAnchor::At(point)); }
    static void AnchorAndPivotToPoint(UiRect& rect, Vector2 point);
    /// Lies within the rectangle above as that point does: in its corner, at its edge.
    static void PositionRelativeToParent(UiRect& rect, Vector2 point);
    static void ApplyAnchorPreset(UiRect& rect, AnchorPreset preset, bool alsoSetPivot = false,
                                  bool alsoSetPosition = false);
    /// ... and everything below it.
    static void ApplyAnchorPresetRecursively(UiRect& rect, AnchorPreset preset, bool alsoSetPivot = false,
                                             bool alsoSetPosition = false);
};
