#include "game/analytics/observers/upgrade_observers.h"

#include "engine/base/join.h"
#include "engine/base/text.h"
#include "game/frame/log/logger.h"
#include "game/level/upgrades/upgrade_shop_config.h"
#include "game/level/upgrades/user_dishware.h"

#include <algorithm>

std::string UserUpgradeDishwareAnalyticsProvider::GetUpgrades(KitchenNameType kitchen) const {
    const KitchenUpgradeShopModel* shop = _shop.GetKitchenUpgradeShopModel(kitchen);
    if (!shop) return {};
    OrderedMap<std::string, std::string> grades;
    for (const UpgradeDishwareModel& upgrade : shop->Upgrades) {
        if (grades.Contains(upgrade.UpgradeName))
            Logger::LogWarning("Duplicates dishware with name " + upgrade.UpgradeName);
        else
            grades[upgrade.UpgradeName] = GradeOf(upgrade);
    }
    return Join(grades, ", ", [](const auto& one) { return Format("{0}_{1}", one.first, one.second); });
}

std::string UserUpgradeDishwareAnalyticsProvider::GradeOf(const UpgradeDishwareModel& upgrade) const {
    if (upgrade.UpgradedCommands.empty()) return {};
    const UpgradeDishwareCommandsModel& first = upgrade.UpgradedCommands.front();
    int grade = _dishware.GetGrade(first.Dishware, first.Command);
    bool hasBetter = std::ranges::any_of(upgrade.GradeInfo, [=](const auto& one) { return one.Grade > grade; });
    return hasBetter ? std::to_string(grade) : "MAX";
}

void BaseUpgradeDishwareAnalyticsEventObserver::OnEvent(KitchenNameType kitchen, const UpgradeDishwareModel& upgrade,
                                                        int grade, int coinsPrice, int gemsPrice) {
    Tell([&] {
        if (grade <= 1) return;
        ValueMap data{{GetEventType(), LevelNames().GetLastPlayedLevelName()}, {"coinsPrice", coinsPrice}};
        if (gemsPrice > 0) data["Use_Gems"] = std::to_string(gemsPrice);
        Analytics().SendEvent(AnalyticsEventType::Upgrades, NameOf(kitchen),
                              {{Format("{0}_{1}", upgrade.UpgradeName, grade), data}});
    });
}
