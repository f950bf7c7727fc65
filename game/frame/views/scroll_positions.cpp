#include "game/frame/views/scroll_positions.h"

#include "engine/ui/layout.h"
#include "engine/ui/scroll_area.h"

Vector2 ScrollRectExtensions::GetSnapToPositionToBringChildIntoView(const ScrollArea&, const UiRect& child) {
    Layouts::Settle();
    return -child.Object().LocalPosition().XY();
}

Vector2 ScrollRectExtensions::GetSnapToPositionToBringChildIntoViewByX(const ScrollArea& scroll, const UiRect& child) {
    return {GetSnapToPositionToBringChildIntoView(scroll, child).X, 0};
}

Vector2 ScrollRectExtensions::GetSnapToPositionToBringChildIntoViewByY(const ScrollArea& scroll, const UiRect& child) {
    Layouts::Settle();
    auto* layout = scroll.Content() ? scroll.Content()->Object().Find<Layout>() : nullptr;
    return {0, -child.AnchoredPosition().Y - (layout ? layout->Padding().Top : 0)};
}
