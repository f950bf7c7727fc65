// The appliances of an upgrade, standing together as they look at one grade. Their pictures are those of the kitchen:
// the second grade of the pans is "kitchens/Pancakes/appliances/PanPancakes-2".
//
//     "UiRect": { "Size": [460, 196] }, "AppliancePictures": {}
//
// Of those that the player does not have yet he sees shadows.
#pragma once
#include "engine/base/geometry.h"
#include "engine/scene/component.h"
#include "engine/scene/object_reference.h"

#include <vector>

class Image;
struct SelectUpgradeModel;

class AppliancePictures final : public Component {
public:
    /// An appliance without a picture of this grade looks as before, and the log tells.
    void Show(const SelectUpgradeModel& upgrade, int grade);
    void Describe(auto& field) {
        field("Color", _color);
        field("Shadow", _shadow);
    }

    void OnFrame() override;

private:
    void Arrange();

    Color _color, _shadow{0.06f, 0.24f, 0.22f, 0.36f};
    Vector2 _room;                   // for which they are arranged
    std::vector<Ref<Image>> _images; // from left to right
};
