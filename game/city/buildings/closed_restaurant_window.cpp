#include "game/city/buildings/closed_restaurant_window.h"

#include "engine/scene/component_class.h"
#include "game/content/config/restaurant_icons.h"
#include "game/ui/windows/ui_manager_proxy.h"
#include "game/ui/windows/window_controller_factory.h"

COMPONENT(ClosedRestaurantNoticeWindowView)
WINDOW_CONTROLLER(ClosedRestaurantNoticeWindow, WindowController)

void ClosedRestaurantNoticeWindowView::OnInitialized(const CustomObject& payload) {
    KitchenNameType kitchen = KitchenNameType::Pancakes;
    payload.TryGetValue(kitchen);
    _imageIconKitchen->SetPicture(Services().NextRestaurantIconConfig.GetPicture(kitchen));
    _buttonComplete->Clicked.Subscribe(this, &ClosedRestaurantNoticeWindowView::OnComplete);
}

/// As if the way to the next level had been taken in the town itself.
void ClosedRestaurantNoticeWindowView::OnComplete() {
    CloseWindow();
    Services().UIManagerProxy.ExecuteWindowControllerAction(
        WindowType::MetagameMainWindow, WindowActionType::MetagameWindowOpenSelectLevelWindow, CustomObject::Empty);
}
