// The appliances of an upgrade, standing together as they look at one grade. Their pictures are those of the kitchen:
// the second grade of the pans is "kitchens/Pancakes/appliances/PanPancakes-2".
//
//     "UiRect": { "Size": [460, 196] }, "AppliancePictures": {}
//     "UiRect": { "Size": [460, 196] }, "AppliancePictures": { "Color": "#00000090" }        // shadows of them
#pragma once
#include "engine/base/geometry.h"
#include "engine/scene/component.h"
#include "engine/scene/object_reference.h"
#include "game/names/kitchen_name_type.h"

#include <vector>

class Image;
struct UpgradeDishwareModel;

class AppliancePictures final : public Component {
public:
    /// An appliance without a picture of this grade looks as before, and the log tells.
    void Show(KitchenNameType kitchen, const UpgradeDishwareModel& upgrade, int grade);
    void Describe(auto& field) { field("Color", _color); }

    void OnFrame() override;

private:
    void Arrange();

    Color _color;
    Vector2 _room; // for which they are arranged
    std::vector<Ref<Image>> _images; // from left to right
};
