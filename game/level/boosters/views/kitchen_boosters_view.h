// At the start of a level its boosters fly to the bar at the top, and light up there.
#pragma once
#include "engine/scene/object_reference.h"
#include "engine/ui/image.h"
#include "game/level/boosters/views/boosters_view_proxy.h"

struct BoosterAnimationView {
    KitchenBoosterType BoosterType = KitchenBoosterType::None;
    Ref<SceneObject> Icon; // that flies
    Ref<Image> TopBarImage;

    void Describe(auto& field) {
        field("Booster", BoosterType, Required);
        field("Icon", Icon, Required);
        field("TopBarImage", TopBarImage, Required);
    }
};

class KitchenBoostersAnimationView final : public Component, public IKitchenBoostersView {
public:
    Tween SetActiveBoostersAnimation(const std::vector<KitchenBoosterType>& boosters) override;
    void OnCreated() override;
    void Describe(auto& field) {
        field("Boosters", _views);
        field("Bar", _bar, Required);
    }

private:
    void ShowBar();
    void Fly(const BoosterAnimationView& view);

    std::vector<BoosterAnimationView> _views;
    Ref<SceneObject> _bar;                     // comes with the first booster
    std::vector<KitchenBoosterType> _animated; // that are in the bar already
};
