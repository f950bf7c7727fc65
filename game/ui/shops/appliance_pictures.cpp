#include "game/ui/shops/appliance_pictures.h"

#include "engine/base/log.h"
#include "engine/base/text.h"
#include "engine/scene/component_class.h"
#include "engine/scene/scene.h"
#include "engine/ui/image.h"
#include "game/economy/upgrades/upgrade_shop_config.h"

#include <algorithm>

COMPONENT(AppliancePictures)

namespace {

/// Each once, also when several of its operations are raised.
std::vector<KitchenDishware> AppliancesOf(const UpgradeDishwareModel& upgrade) {
    std::vector<KitchenDishware> appliances;
    for (const UpgradeDishwareCommandsModel& command : upgrade.UpgradedCommands)
        if (std::find(appliances.begin(), appliances.end(), command.Dishware) == appliances.end())
            appliances.push_back(command.Dishware);
    return appliances;
}

} // namespace

void AppliancePictures::Show(KitchenNameType kitchen, const UpgradeDishwareModel& upgrade, int grade) {
    std::vector<KitchenDishware> appliances = AppliancesOf(upgrade);
    while (_images.size() < appliances.size()) {
        SceneObject& object = Object().Scene()->Make("Appliance", &Object());
        object.Add<Image>().SetColor(_color);
        _images.emplace_back(object.Find<Image>());
    }
    for (size_t i = 0; i < appliances.size(); i++) {
        std::string picture = Format("kitchens/{0}/appliances/{1}-{2}", NameOf(kitchen), NameOf(appliances[i]), grade);
        if (Pictures::Exists(picture))
            _images[i]->SetPicture(Pictures::Get(picture));
        else
            Log::Error(Format("Sprites collection for {0} have not grade {1}!", upgrade.UpgradeName, grade));
    }
    Arrange();
}

/// Side by side on the floor. Three or more stand closer, and every second one a little behind its neighbours.
void AppliancePictures::Arrange() {
    constexpr float CloseStep = 0.58f, Behind = 0.3f;
    auto count = static_cast<float>(_images.size());
    bool isCrowd = _images.size() > 2;
    Vector2 room = UiRect::Of(Object()).Size();
    float width = isCrowd ? room.X / (1 + CloseStep * (count - 1)) : room.X / std::max(count, 1.0f);
    float height = isCrowd ? room.Y / (1 + Behind) : room.Y;
    float step = isCrowd ? width * CloseStep : width;
    for (size_t i = 0; i < _images.size(); i++) {
        if (!_images[i]->Picture()) continue;
        Vector2 size = _images[i]->Picture()->Size;
        float scale = std::min(width / size.X, height / size.Y);
        bool isBehind = isCrowd && i % 2 == 1;
        UiRect& place = _images[i]->Place();
        place.SetAnchor(UiAnchor::At({0.5f, 0}));
        place.SetPivot({0.5f, 0});
        place.SetSize(size * scale);
        place.SetAnchoredPosition(
            {(static_cast<float>(i) - (count - 1) / 2) * step, isBehind ? size.Y * scale * Behind : 0});
        if (isBehind) place.Object().SetSiblingIndex(0);
    }
}
