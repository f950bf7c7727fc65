/*
 * Gives every child the same room, independently of the others, and shrinks each one that is too
 * large by a single scale for both axes.
 */
#include "engine/ui/fit_layout.h"

#include "engine/scene/component_class.h"

COMPONENT(FitLayout)

Vector2 FitLayout::Measure(std::span<const Child> children) const {
    Vector2 needed;
    for (const Child& child : children) needed = {std::max(needed.X, child.Size.X), std::max(needed.Y, child.Size.Y)};
    return needed;
}

void FitLayout::Arrange(std::span<const Child> children, const Rect& room) const {
    for (const Child& child : children) {
        float scale = 1;
        for (Axis axis : {Axis::X, Axis::Y}) {
            GiveRoom(child, axis, Along(axis, room.Min), Along(axis, room.Size()), Along(axis, Align()));
            // In a room of 200 x 50 a child of 250 x 60 gets 0.8, the smaller of 0.8 and 0.83.
            // Stretched sides count as 0 and are passed over.
            if (Along(axis, child.Size) > 0)
                scale = std::min(scale, Along(axis, room.Size()) / Along(axis, child.Size));
        }
        child.Place->SetLookScale(std::max(scale, 0.0f));
    }
}
