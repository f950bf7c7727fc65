#include "game/ui/shops/appliance_pictures.h"

#include "engine/base/log.h"
#include "engine/base/text.h"
#include "engine/scene/component_class.h"
#include "engine/scene/scene.h"
#include "engine/ui/image.h"
#include "game/ui/shops/shop_window_models.h"

#include <algorithm>
#include <cmath>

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

void AppliancePictures::Show(const SelectUpgradeModel& upgrade, int grade) {
    std::vector<KitchenDishware> appliances = AppliancesOf(*upgrade.Upgrade);
    while (_images.size() < appliances.size())
        _images.emplace_back(&Object().Scene()->Make("Appliance", &Object()).Add<Image>());
    const std::vector<KitchenDishware>& missing = upgrade.Card.Missing;
    for (size_t i = 0; i < appliances.size(); i++) {
        bool isMissing = std::find(missing.begin(), missing.end(), appliances[i]) != missing.end();
        _images[i]->SetColor(isMissing ? _shadow : _color);
        std::string picture =
            Format("kitchens/{0}/appliances/{1}-{2}", NameOf(upgrade.Kitchen), NameOf(appliances[i]), grade);
        if (Pictures::Exists(picture))
            _images[i]->SetPicture(Pictures::Get(picture));
        else
            Log::Error(Format("Sprites collection for {0} have not grade {1}!", upgrade.Upgrade->UpgradeName, grade));
    }
    Arrange();
}

/// A shelf gives its room to all that stand on it, when the last one has come.
void AppliancePictures::OnFrame() {
    if (UiRect::Of(Object()).Size() != _room) Arrange();
}

/// Side by side on the floor, and wide ones get more room. Three or more stand closer, and every second one a little
/// behind its neighbours. Shadows fall on the wall.
void AppliancePictures::Arrange() {
    constexpr float Closeness = 0.7f, Behind = 0.12f; // of the room's height
    _room = UiRect::Of(Object()).Size();
    bool isCrowd = _images.size() > 2;
    float closeness = isCrowd ? Closeness : 1;
    float height = isCrowd ? _room.Y * (1 - Behind) : _room.Y;

    std::vector<float> widths, centres; // in the beginning not in pixels
    for (const auto& image : _images) {
        Vector2 size = image->Picture() ? image->Picture()->Size : Vector2{1, 1};
        widths.push_back(std::sqrt(size.X / size.Y));
        centres.push_back(centres.empty() ? widths[0] / 2
                                          : centres.back() + (widths.end()[-2] + widths.back()) / 2 * closeness);
    }
    float pixels = _images.empty() ? 0 : _room.X / (centres.back() + widths.back() / 2);

    for (size_t i = 0; i < _images.size(); i++) {
        if (!_images[i]->Picture()) continue;
        Vector2 size = _images[i]->Picture()->Size;
        size = size * std::min(widths[i] * pixels / size.X, height / size.Y);
        bool isBehind = isCrowd && i % 2 == 1;
        UiRect& place = _images[i]->Place();
        place.SetAnchor(UiAnchor::At({0, 0}));
        place.SetPivot({0.5f, 0});
        place.SetSize(size);
        place.SetAnchoredPosition({centres[i] * pixels, isBehind ? _room.Y * Behind : 0});
        if (isBehind) place.Object().SetSiblingIndex(0);
    }
    for (const auto& image : _images)
        if (image->Color() == _shadow) image->Object().SetSiblingIndex(0);
}
