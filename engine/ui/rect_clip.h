// Cuts off whatever below its object stands out of its rectangle: the window of a scroll area. A cloth that is being
// rolled out is seen only up to a share of its width, from the left.
#pragma once
#include "engine/scene/draw_list.h"
#include "engine/ui/ui_rect.h"

class RectClip : public ClipArea {
public:
    void SetFill(float fill) { _fill = fill; }
    Rect Area() const override;
    void Describe(auto& field) { field("Fill", _fill); }

private:
    float _fill = 1;
};
