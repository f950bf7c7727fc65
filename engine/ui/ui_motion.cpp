#include "engine/ui/ui_motion.h"

#include "engine/motion/property.h"
#include "engine/ui/image.h"
#include "engine/ui/scroll_area.h"
#include "engine/ui/slider.h"

namespace {

constexpr Property position([](UiRect& rect) { return rect.AnchoredPosition(); }, &UiRect::SetAnchoredPosition);
constexpr Property positionX([](UiRect& rect) { return rect.AnchoredPosition().X; },
                             [](UiRect& rect, float x) { rect.SetAnchoredPosition({x, rect.AnchoredPosition().Y}); });
constexpr Property positionY([](UiRect& rect) { return rect.AnchoredPosition().Y; },
                             [](UiRect& rect, float y) { rect.SetAnchoredPosition({rect.AnchoredPosition().X, y}); });
constexpr Property size(&UiRect::Size, &UiRect::SetSize);
constexpr Property fill(&Image::Fill, &Image::SetFill);
constexpr Property slider(&Slider::Value, &Slider::SetValue);
constexpr Property scroll(&ScrollArea::Position, &ScrollArea::SetPosition);

} // namespace

Tween MoveAnchoredTo(Moved<UiRect> rect, Vector2 end, float seconds) { return position.To(rect.Get(), end, seconds); }
Tween MoveAnchoredXTo(Moved<UiRect> rect, float x, float seconds) { return positionX.To(rect.Get(), x, seconds); }
Tween MoveAnchoredYTo(Moved<UiRect> rect, float y, float seconds) { return positionY.To(rect.Get(), y, seconds); }
Tween MoveAnchoredBy(Moved<UiRect> rect, Vector2 way, float seconds) { return position.By(rect.Get(), way, seconds); }

Tween ResizeTo(Moved<UiRect> rect, Vector2 end, float seconds) { return size.To(rect.Get(), end, seconds); }
Tween FillTo(Moved<Image> image, float share, float seconds) { return fill.To(image.Get(), share, seconds); }
Tween SlideTo(Moved<Slider> moved, float value, float seconds) { return slider.To(moved.Get(), value, seconds); }
Tween ScrollTo(Moved<ScrollArea> area, Vector2 end, float seconds) { return scroll.To(area.Get(), end, seconds); }
