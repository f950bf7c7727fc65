#include "game/economy/upgrades/recommended_grades.h"

#include "game/content/config/kitchen_cooking_model.h"
#include "game/content/config/kitchen_level_model.h"
#include "game/content/config/what_is_played.h"
#include "game/frame/basics/natural_order.h"
#include "game/level/kitchen_models.h"
#include "game/level/level_progress.h"
#include "game/level/user_dishware.h"

void RecommendedGrades::SetForFirstLevel(KitchenNameType kitchen) const {
    DropAll(kitchen);
    auto levels = _services.Levels.GetLevelsByKitchen(kitchen);
    std::erase(levels, nullptr);
    HumanStringSorter::Sort(levels, [](const auto& level) -> const std::string& { return level->LevelNumber; });
    Set(levels.empty() ? nullptr : levels.front().get());
}

void RecommendedGrades::SetForCurrentLevel(KitchenNameType kitchen) const {
    std::string number = std::to_string(_services.Progress.MaxAvailableLevel());
    if (kitchen == _services.Played.CurrentKitchenType())
        for (const auto& level : _services.Levels.GetLevelsByKitchen(kitchen))
            if (level && level->LevelNumber == number) {
                DropAll(kitchen);
                return Set(level.get());
            }
    SetForFirstLevel(kitchen);
}

void RecommendedGrades::DropAll(KitchenNameType kitchen) const {
    auto model = _services.Kitchens.GetKitchenCookingModel(kitchen);
    if (!model) return;
    std::vector<KitchenDishware> appliances;
    for (const auto& [dishware, appliance] : model->Dishware) appliances.push_back(dishware);
    _services.Dishware.DeleteAll(appliances);
}

void RecommendedGrades::Set(const KitchenLevelModel* level) const {
    if (!level || !level->MetaData.RecommendedDishwareInfo) return;
    for (const DishwareDescriptor& one : *level->MetaData.RecommendedDishwareInfo) {
        if (one.Grade == 0) continue;
        UserNewDishwareDataModel& row = _services.Dishware.GetDishwareCommandData(one.Dishware, one.CommandType);
        row.NewGrade = one.Grade;
        row.PrevGrade = 1;
        _services.Dishware.SaveDishwareCommand(row);
    }
}
