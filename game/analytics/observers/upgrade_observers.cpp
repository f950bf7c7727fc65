#include "game/analytics/observers/upgrade_observers.h"

#include "engine/base/text.h"
#include "game/economy/upgrade_shop_config.h"
#include "game/frame/log/logger.h"
#include "game/level/user_dishware.h"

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
    std::string text;
    for (const auto& [name, grade] : grades) text += Format("{0}{1}_{2}", text.empty() ? "" : ", ", name, grade);
    return text;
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
