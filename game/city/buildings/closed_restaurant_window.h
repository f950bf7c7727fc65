// Tells that the restaurant at whose door somebody knocks is still closed, and leads to the next level. Opens with the
// restaurant.
#pragma once
#include "engine/ui/button.h"
#include "engine/ui/image.h"
#include "game/ui/windows/window_controller.h"

class IUIManagerProxy;
struct NextRestaurantIconConfig;

struct ClosedRestaurantNoticeWindowInfrastructure {
    IUIManagerProxy& UIManagerProxy;
    const ::NextRestaurantIconConfig& NextRestaurantIconConfig;
};

class ClosedRestaurantNoticeWindowView final : public WindowViewOf<ClosedRestaurantNoticeWindowInfrastructure> {
public:
    void OnInitialized(const CustomObject& payload) override;
    void Describe(auto& field) {
        WindowView::Describe(field);
        field("Complete", _buttonComplete, Required);
        field("Kitchen", _imageIconKitchen, Required);
    }

private:
    void OnComplete();

    Ref<Button> _buttonComplete;
    Ref<Image> _imageIconKitchen;
};
