#include "game/ui/widgets/anchor_presets.h"

#include "engine/base/text.h"

#include <stdexcept>

Vector2 RectTransformExtensions::ToViewportCoords(AnchorPreset preset) {
    auto number = static_cast<int>(preset);
    if (number < 0 || number > static_cast<int>(AnchorPreset::LowerRight))
        throw std::logic_error(Format("Didn't account for {0}", preset));
    int column = number % 3, row = number / 3;
    return {static_cast<float>(column) / 2, 1 - static_cast<float>(row) / 2};
}

void RectTransformExtensions::AnchorAndPivotToPoint(UiRect& rect, Vector2 point) {
    AnchorToPoint(rect, point);
    rect.SetPivot(point);
}

void RectTransformExtensions::PositionRelativeToParent(UiRect& rect, Vector2 point) {
    SceneObject* above = rect.Object().Parent();
    UiRect* parent = above ? UiRect::Find(*above) : nullptr;
    if (!parent)
        throw std::logic_error(
            Format("{0} needs to have a parent to be positioned relative to it.", rect.Object().Name()));
    Vector2 fromPoint = (point - rect.Pivot()) * rect.Size();
    rect.Object().SetPosition(parent->WorldPoint(point) - rect.Object().ToWorld().Direction(fromPoint));
}

void RectTransformExtensions::ApplyAnchorPreset(UiRect& rect, AnchorPreset preset, bool alsoSetPivot,
                                                bool alsoSetPosition) {
    Vector2 point = ToViewportCoords(preset);
    AnchorToPoint(rect, point);
    if (alsoSetPivot) rect.SetPivot(point);
    if (alsoSetPosition) PositionRelativeToParent(rect, point);
}

void RectTransformExtensions::ApplyAnchorPresetRecursively(UiRect& rect, AnchorPreset preset, bool alsoSetPivot,
                                                           bool alsoSetPosition) {
    ApplyAnchorPreset(rect, preset, alsoSetPivot, alsoSetPosition);
    for (SceneObject* child : rect.Object().Children())
        if (UiRect* below = UiRect::Find(*child))
            ApplyAnchorPresetRecursively(*below, preset, alsoSetPivot, alsoSetPosition);
}
