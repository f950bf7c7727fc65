#include "game/level/upgrades/upgrade_dishware_shop.h"

#include "engine/base/text.h"
#include "engine/data/database.h"
#include "game/content/config/kitchen_cooking_model.h"
#include "game/economy/user_currency.h"
#include "game/level/data_module.h"
#include "game/level/kitchen_models.h"
#include "game/level/upgrades/user_dishware.h"
#include "game/tutorials/tutorials_progress.h"

#include <algorithm>
#include <stdexcept>

// ---- Grades

void UpgradeDishwareShopFacade::UpdateUpgradeList() { _recommended = _dataModule.GetRecommendedDishware(); }

int UpgradeDishwareShopFacade::GetCurrentGrade(const std::vector<UpgradeDishwareCommandsModel>& commands) {
    return BestGrade(_dishware, commands);
}

const GradeInfoModel* UpgradeDishwareShopFacade::NextGrade(const UpgradeDishwareModel& upgrade) {
    int current = GetCurrentGrade(upgrade.UpgradedCommands);
    const GradeInfoModel* next = nullptr;
    for (const GradeInfoModel& one : upgrade.GradeInfo)
        if (one.Grade > current && (!next || one.Grade < next->Grade)) next = &one;
    return next;
}

int UpgradeDishwareShopFacade::GetNextGrade(const UpgradeDishwareModel& upgrade) {
    const GradeInfoModel* next = NextGrade(upgrade);
    return next ? next->Grade : 0;
}

int UpgradeDishwareShopFacade::GetUpgradePrice(const UpgradeDishwareModel& upgrade) {
    const GradeInfoModel* next = NextGrade(upgrade);
    return next ? next->Price : 0;
}

int UpgradeDishwareShopFacade::GetMaxGrade(const UpgradeDishwareModel& upgrade) {
    int best = 0;
    for (const GradeInfoModel& one : upgrade.GradeInfo) best = std::max(best, one.Grade);
    return best;
}

bool UpgradeDishwareShopFacade::IsUpgradeRecommended(const UpgradeDishwareModel& upgrade) {
    const GradeInfoModel* next = NextGrade(upgrade);
    if (!next || GetCurrentGrade(upgrade.UpgradedCommands) == 0) return false;
    return std::ranges::any_of(upgrade.UpgradedCommands, [&](const UpgradeDishwareCommandsModel& one) {
        return std::ranges::any_of(_recommended, [&](const DishwareDescriptor& wanted) {
            return wanted.Dishware == one.Dishware && wanted.CommandType == one.Command && wanted.Grade >= next->Grade;
        });
    });
}

const std::vector<UpgradeDishwareModel>& UpgradeDishwareShopFacade::GetUpgradeDishware(KitchenNameType kitchen) {
    static const std::vector<UpgradeDishwareModel> None;
    const KitchenUpgradeShopModel* shop = _shop.GetKitchenUpgradeShopModel(kitchen);
    return shop ? shop->Upgrades : None;
}

// ---- Purchases

int UpgradeDishwareShopFacade::CheckDeficit(const UpgradeDishwareModel& upgrade) {
    const GradeInfoModel* next = NextGrade(upgrade);
    return next ? next->Price - _wallet.GetCurrencyWallet(CurrencyType::CoinsDistrict1).Amount : 0;
}

bool UpgradeDishwareShopFacade::TryBuyUpgrade(const UpgradeDishwareModel& upgrade) {
    const GradeInfoModel* next = NextGrade(upgrade);
    if (!next || GetCurrentGrade(upgrade.UpgradedCommands) == 0) return false;
    bool isPaid = false;
    _save.SaveTogether("a better appliance", [&] {
        isPaid = _wallet.TryRemoveCurrency(CurrencyType::CoinsDistrict1, next->Price);
        if (isPaid) Raise(upgrade, next->Grade);
    });
    return isPaid;
}

void UpgradeDishwareShopFacade::Raise(const UpgradeDishwareModel& upgrade, int grade) {
    for (const UpgradeDishwareCommandsModel& one : upgrade.UpgradedCommands) {
        if (_dishware.GetGrade(one.Dishware, one.Command) == 0) continue;
        UserNewDishwareDataModel& row = _dishware.GetDishwareCommandData(one.Dishware, one.Command);
        row.NewGrade = grade;
        _dishware.SaveDishwareCommand(row);
    }
}

void UpgradeDishwareShopFacade::Upgrade(const UpgradeDishwareModel& upgrade) {
    if (const GradeInfoModel* next = NextGrade(upgrade))
        _save.SaveTogether("a better appliance", [&] { Raise(upgrade, next->Grade); });
}

void UpgradeDishwareShopFacade::Downgrade(const UpgradeDishwareModel& upgrade) {
    int grade = GetCurrentGrade(upgrade.UpgradedCommands);
    if (grade < 2) return;
    _save.SaveTogether("a worse appliance", [&] {
        for (const UpgradeDishwareCommandsModel& one : upgrade.UpgradedCommands) {
            if (_dishware.GetGrade(one.Dishware, one.Command) == 0) continue;
            UserNewDishwareDataModel& row = _dishware.GetDishwareCommandData(one.Dishware, one.Command);
            row.NewGrade = grade - 1;
            row.PrevGrade = std::max(grade - 2, 1);
            _dishware.SaveDishwareCommand(row);
        }
    });
}

// ---- Cards

std::optional<DishwareUpgradeDataModel> ImprovementOf(const DishwareCommandModel& command, int grade) {
    auto improvement = [grade](DishwareGradeUpgradeEnum type, const auto& grades, auto value) {
        auto at = [&](int number) {
            return grades.at(std::min(static_cast<size_t>(number), grades.size()) - 1).*value;
        };
        return DishwareUpgradeDataModel{type, at(grade), at(grade + 1)};
    };
    switch (command.CommandType) {
    case DishwareCommandType::Free:
        return improvement(DishwareGradeUpgradeEnum::DishwareUpgrade, command.QuantitativeGrades,
                           &DishwareSlotAmountCommandGradeModel::SlotAmount);
    case DishwareCommandType::Source:
        return improvement(DishwareGradeUpgradeEnum::MoneyUpgrade, command.QualitativeGrades,
                           &DishwareQualityCommandGradeModel::Reward);
    case DishwareCommandType::Cooking:
        return improvement(DishwareGradeUpgradeEnum::TimeUpgrade, command.QualitativeGrades,
                           &DishwareQualityCommandGradeModel::Time);
    default: return {};
    }
}

UpgradeShopConfigurationModelProvider::UpgradeShopConfigurationModelProvider(IUpgradeDishwareShopFacade& shop,
                                                                             IKitchenCookingModelProvider& kitchens,
                                                                             IMainUserDishwareProvider& dishware,
                                                                             IUserCurrencyProvider& wallet)
    : _shop(shop), _kitchens(kitchens), _dishware(dishware), _wallet(wallet) {}

UpgradeShopConfigurationModelProvider::~UpgradeShopConfigurationModelProvider() = default;

const KitchenCookingModel& UpgradeShopConfigurationModelProvider::Kitchen(KitchenNameType kitchen) {
    if (!_kitchen || _kitchen->Kitchen != kitchen) _kitchen = _kitchens.GetKitchenCookingModel(kitchen);
    if (!_kitchen) throw std::runtime_error(Format("There is no kitchen {0} for its upgrades", kitchen));
    return *_kitchen;
}

IUpgradeShopConfigurationModelProvider::Cards
UpgradeShopConfigurationModelProvider::GetUpgradeShopConfigurationModels(KitchenNameType kitchen) {
    _shop.UpdateUpgradeList();
    Cards cards;
    for (const UpgradeDishwareModel& upgrade : _shop.GetUpgradeDishware(kitchen))
        cards[&upgrade] = CardOf(upgrade, Kitchen(kitchen));
    return cards;
}

bool UpgradeShopConfigurationModelProvider::HasRecommended(KitchenNameType kitchen) {
    _shop.UpdateUpgradeList();
    return std::ranges::any_of(_shop.GetUpgradeDishware(kitchen),
                               [this](const auto& upgrade) { return _shop.IsUpgradeRecommended(upgrade); });
}

bool UpgradeShopConfigurationModelProvider::IsUserHasEnoughCurrency(KitchenNameType kitchen) {
    int coins = _wallet.GetCurrencyWallet(CurrencyType::CoinsDistrict1).Amount;
    return std::ranges::any_of(_shop.GetUpgradeDishware(kitchen), [&](const auto& upgrade) {
        int price = _shop.GetUpgradePrice(upgrade);
        return price > 0 && price < coins;
    });
}

UpgradeShopConfigurationModel UpgradeShopConfigurationModelProvider::CardOf(const UpgradeDishwareModel& upgrade,
                                                                            const KitchenCookingModel& kitchen) {
    UpgradeShopConfigurationModel card;
    card.CurrentGrade = _shop.GetCurrentGrade(upgrade.UpgradedCommands);
    card.DishwareUpgradeDataModel = ImprovementsOf(upgrade, kitchen, card.CurrentGrade);
    card.MaxGrade = _shop.GetMaxGrade(upgrade);
    card.Price = _shop.GetUpgradePrice(upgrade);
    card.IsRecommended = _shop.IsUpgradeRecommended(upgrade);
    card.UnlockLevel = UnlockLevelOf(upgrade, kitchen, card.CurrentGrade + 1);
    for (const UpgradeDishwareCommandsModel& one : upgrade.UpgradedCommands)
        if (_dishware.GetGrade(one.Dishware, one.Command) == 0) card.Missing.push_back(one.Dishware);
    return card;
}

/// A card opens with the first of its appliances.
int UpgradeShopConfigurationModelProvider::UnlockLevelOf(const UpgradeDishwareModel& upgrade,
                                                         const KitchenCookingModel& kitchen, int grade) {
    std::vector<int> levels;
    for (const UpgradeDishwareCommandsModel& one : upgrade.UpgradedCommands)
        for (const DishwareDescriptor& unlock : kitchen.UnlockGradeInfo)
            if (unlock.Dishware == one.Dishware && unlock.CommandType == one.Command && unlock.Grade == grade)
                levels.push_back(unlock.UnlockOnLevel);
    if (levels.empty()) return 0;
    return grade == 1 ? std::ranges::min(levels) : std::ranges::max(levels);
}

/// A card tells nothing of what the player does not have yet.
std::vector<DishwareUpgradeDataModel>
UpgradeShopConfigurationModelProvider::ImprovementsOf(const UpgradeDishwareModel& upgrade,
                                                      const KitchenCookingModel& kitchen, int grade) {
    std::vector<DishwareUpgradeDataModel> improvements;
    if (grade == 0) return improvements;
    int current = 0, next = 0; // of all that gives ingredients
    for (const UpgradeDishwareCommandsModel& one : upgrade.UpgradedCommands) {
        const KitchenDishwareModel* appliance = kitchen.Dishware.Find(one.Dishware);
        const DishwareCommandModel* command = appliance ? appliance->FindCommand(one.Command) : nullptr;
        if (!command)
            throw std::runtime_error(Format("The upgrade {0} names {1} {2}, which the kitchen does not have",
                                            upgrade.UpgradeName, one.Dishware, one.Command));
        if (_dishware.GetGrade(one.Dishware, one.Command) == 0) continue;
        std::optional<DishwareUpgradeDataModel> improvement = ImprovementOf(*command, grade);
        if (!improvement) continue;
        if (upgrade.NeedSourceSum && one.Command == DishwareCommandType::Source) {
            improvement->CurrentValue = current += improvement->CurrentValue;
            improvement->NextValue = next += improvement->NextValue;
        }
        improvements.push_back(*improvement);
    }
    return improvements;
}

bool UpgradeShopAvailableStateProvider::UpgradeShopAvailable() const {
    return _tutorials.IsTutorialComplete(TutorialNameType::UpgradeShopTutorial);
}
