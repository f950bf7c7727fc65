#include "game/level/upgrades/recommended_grades.h"

#include "game/content/config/kitchen_cooking_model.h"
#include "game/content/config/kitchen_level_model.h"
#include "game/frame/basics/natural_order.h"
#include "game/level/kitchen_models.h"
#include "game/level/upgrades/user_dishware.h"

void RecommendedGrades::Set(KitchenNameType kitchen) const {
    if (auto model = Kitchens.GetKitchenCookingModel(kitchen)) {
        std::vector<KitchenDishware> appliances;
        for (const auto& [dishware, appliance] : model->Dishware) appliances.push_back(dishware);
        Dishware.DeleteAll(appliances);
    }
    auto levels = Levels.GetLevelsByKitchen(kitchen);
    std::erase(levels, nullptr);
    HumanStringSorter::Sort(levels, [](const auto& level) -> const std::string& { return level->LevelNumber; });
    if (levels.empty() || !levels.front()->MetaData.RecommendedDishwareInfo) return;
    for (const DishwareDescriptor& one : *levels.front()->MetaData.RecommendedDishwareInfo) {
        if (one.Grade == 0) continue;
        UserNewDishwareDataModel& row = Dishware.GetDishwareCommandData(one.Dishware, one.CommandType);
        row.NewGrade = one.Grade;
        row.PrevGrade = 1;
        Dishware.SaveDishwareCommand(row);
    }
}
