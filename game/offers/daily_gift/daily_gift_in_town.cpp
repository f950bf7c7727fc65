#include "game/offers/daily_gift/daily_gift_in_town.h"

#include "engine/ui/button.h"
#include "game/offers/daily_gift/daily_gifts.h"
#include "game/ui/widgets/button_animation.h"
#include "game/ui/windows/prefab_factory.h"

BaseMapIcon* DailyGiftMapIconProvider::GetIcon() {
    if (!_gifts.IsDailyGiftUnlocked() || !_gifts.IsDailyGiftAvailableByServerTime()) {
        if (_icon) std::exchange(_icon, nullptr)->RemoveIcon();
        return nullptr;
    }
    if (_icon) return _icon.Get();
    _icon = _pieces.Create<MapIcon>(PrefabType::DailyGiftMapIcon);
    if (_icon) _icon->OnClick.Subscribe(this, [this] { OnClick(WindowActionType::Show, WindowType::DailyGiftWindow); });
    return _icon.Get();
}

void DailyGiftWindowActions::InitActions(WindowScenario& town) {
    using Window = WindowType;
    using Action = WindowActionType;
    town.AddGreeting(Window::DailyGiftWindow);
    town.AddOpening(Window::DailyGiftWindow, Action::VideoAdNoVideo, Window::MessageWindow);
    town.AddOpening(Window::DailyGiftWindow, Action::DailyGiftShowGiftCalendarInfo, Window::GiftsCalendarInfoWindow);
    town.AddOpening(Window::DailyGiftWindow, Action::Show, Window::GiftsCalendarBuyWindow);
    town.AddOpening(Window::DailyGiftWindow, Action::GetReward, Window::RewardScreen);
    for (Window calendar : {Window::GiftsCalendarInfoWindow, Window::GiftsCalendarBuyWindow}) town.AddClosing(calendar);
}
