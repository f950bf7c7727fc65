#include "game/level/upgrades/user_dishware.h"

#include "game/content/config/kitchen_level_model.h"
#include "game/frame/settings/local_settings.h"
#include "game/level/kitchen_models.h"
#include "game/level/upgrades/new_dishware.h"
#include "game/level/upgrades/upgrade_shop_config.h"

#include <algorithm>
#include <cstdlib>

int BestGrade(const IUserDishwareProvider& dishware, const std::vector<UpgradeDishwareCommandsModel>& commands) {
    int best = 0;
    for (const UpgradeDishwareCommandsModel& one : commands)
        best = std::max(best, dishware.GetGrade(one.Dishware, one.Command));
    return best;
}

MainUserDishwareProvider::MainUserDishwareProvider(IUserNewDishwareDataTableProvider& table,
                                                   IUpgradeShopNewDishwareInformer& informer,
                                                   IKitchenLevelModelProvider& levels, const MainConfig& mainConfig,
                                                   ILocalSettingsProvider& localSettings,
                                                   IUpgradeShopGradeInfoModelProvider& shop)
    : _table(table),
      _informer(informer),
      _levels(levels),
      _mainConfig(mainConfig),
      _localSettings(localSettings),
      _shop(shop),
      _rows(table.GetUserDishware()) {}

UserNewDishwareDataModel* MainUserDishwareProvider::Find(KitchenDishware dishware,
                                                         DishwareCommandType commandType) const {
    for (const auto& row : _rows)
        if (row->KitchenDishwareType == dishware && row->DishwareCommandType == commandType) return row.get();
    return nullptr;
}

UserNewDishwareDataModel& MainUserDishwareProvider::Add(KitchenDishware dishware, DishwareCommandType commandType,
                                                        int prevGrade, int newGrade) {
    auto row = std::make_unique<UserNewDishwareDataModel>();
    row->KitchenDishwareType = dishware;
    row->DishwareCommandType = commandType;
    row->PrevGrade = prevGrade;
    row->NewGrade = newGrade;
    return *_rows.emplace_back(std::move(row));
}

int MainUserDishwareProvider::GetGrade(KitchenDishware dishware, DishwareCommandType commandType) const {
    const UserNewDishwareDataModel* row = Find(dishware, commandType);
    return row ? row->NewGrade : 0;
}

std::vector<UserNewDishwareDataModel*> MainUserDishwareProvider::GetDishwareUpgrades(KitchenDishware dishware) {
    std::vector<UserNewDishwareDataModel*> rows;
    for (const auto& row : _rows)
        if (row->KitchenDishwareType == dishware) rows.push_back(row.get());
    return rows;
}

UserNewDishwareDataModel& MainUserDishwareProvider::GetDishwareCommandData(KitchenDishware dishware,
                                                                           DishwareCommandType commandType) {
    UserNewDishwareDataModel* row = Find(dishware, commandType);
    return row ? *row : Add(dishware, commandType, 0, 0);
}

void MainUserDishwareProvider::SaveDishwareCommand(UserNewDishwareDataModel& row) { SaveRow(_table, row); }

// ---- What a level brings

bool MainUserDishwareProvider::IsFirstOfItsKitchen(const KitchenLevelModel& level) const {
    return level.LevelType == LevelType::None &&
           std::atoi(level.LevelNumber.c_str()) == _levels.GetLevelsInfo(level.Kitchen).FirstLevel;
}

int MainUserDishwareProvider::GradeOfNew(KitchenNameType kitchen, KitchenDishware dishware,
                                         DishwareCommandType commandType) const {
    const KitchenUpgradeShopModel* shop = _shop.GetKitchenUpgradeShopModel(kitchen);
    if (!shop) return 1;
    for (const UpgradeDishwareModel& upgrade : shop->Upgrades)
        for (const UpgradeDishwareCommandsModel& one : upgrade.UpgradedCommands)
            if (one.Dishware == dishware && one.Command == commandType)
                return std::max(1, BestGrade(*this, upgrade.UpgradedCommands));
    return 1;
}

void MainUserDishwareProvider::Update(const KitchenLevelModel* level) {
    _newDishwareTutorialInfo = nullptr;
    if (!level) return;
    if (level->MetaData.RecommendedDishwareInfo) {
        // The first level of a restaurant comes with all that stands there; later ones show what is new.
        bool isFirst = IsFirstOfItsKitchen(*level);
        bool givesGrades = _mainConfig.UseRecommendedDishware && _localSettings.IsCheatEnabled();
        std::vector<KitchenDishware> added;
        for (const DishwareDescriptor& needed : *level->MetaData.RecommendedDishwareInfo) {
            if (needed.Grade == 0) continue;
            UserNewDishwareDataModel* row = Find(needed.Dishware, needed.CommandType);
            if (!row || row->PrevGrade == 0) added.push_back(needed.Dishware); // not seen in the kitchen yet
            if (!row) {
                int grade =
                    givesGrades ? needed.Grade : GradeOfNew(level->Kitchen, needed.Dishware, needed.CommandType);
                Add(needed.Dishware, needed.CommandType, isFirst ? 1 : 0, grade);
            } else if (givesGrades && row->NewGrade != needed.Grade) {
                row->PrevGrade = isFirst ? needed.Grade : needed.Grade - 1;
                row->NewGrade = needed.Grade;
            }
        }
        Tell(added);
    }
    SaveRows(_table, _rows);
}

void MainUserDishwareProvider::Tell(const std::vector<KitchenDishware>& added) {
    for (KitchenDishware dishware : added) _informer.AddDishware(dishware);
    const UpgradeShopDishwareInfo* last = _informer.LastAddedDishware();
    _newDishwareTutorialInfo = last ? _informer.GetNewDishwareTutorialInfo(last->Dishware) : nullptr;
}

void MainUserDishwareProvider::DeleteAll(const std::vector<KitchenDishware>& dishware) {
    std::erase_if(_rows, [&](const auto& row) {
        if (std::count(dishware.begin(), dishware.end(), row->KitchenDishwareType) == 0) return false;
        if (row->Id != 0) _table.Delete(*row);
        return true;
    });
}
