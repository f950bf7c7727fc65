#include "game/level/boosters/views/boosters_info_window.h"

#include "engine/base/text.h"
#include "engine/scene/component_class.h"
#include "game/level/boosters/booster_config.h"
#include "game/level/boosters/user_booster.h"
#include "game/ui/windows/window_controller_factory.h"

COMPONENT(BoosterInfoItem)
COMPONENT(BoostersInfoWindow)
WINDOW_CONTROLLER(BoostersInfoWindow, BoostersInfoWindowController)

void BoosterInfoItem::Show(const std::string& description, const std::string& opensAt, bool isUnlocked) {
    _description->SetText(description);
    _description->SetColor(isUnlocked ? _activeColor : _greyColor);
    _lockText->SetText(opensAt);
    _icon->SetActive(isUnlocked);
    _greyIcon->SetActive(!isUnlocked);
    _lock->SetActive(!isUnlocked);
}

void BoostersInfoWindow::OnInitialized(const CustomObject&) {
    const BoostersInfoWindowInfrastructure& services = Services();
    for (const auto& item : _items) {
        const BoosterConfig* config = services.BoosterConfigs.GetConfig(item->BoosterType());
        int opensAt = (config ? config->UnlockLevel : 0) + 1;
        item->Show(Localize(Format("Booster/booster.{0}.description", static_cast<int>(item->BoosterType()))),
                   Format("{0} {1}", opensAt, Localize("Common/common.levelShort")),
                   services.Boosters.IsBoosterAvailable(item->BoosterType()));
    }
}
