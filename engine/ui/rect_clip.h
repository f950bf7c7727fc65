// Cuts off whatever below its object stands out of its rectangle: the window of a scroll area.
#pragma once
#include "engine/scene/draw_list.h"
#include "engine/ui/ui_rect.h"

class RectClip : public ClipArea {
public:
    Rect Area() const override { return UiRect::Of(Object()).Area(); }
    void Describe(auto&) {}
};
