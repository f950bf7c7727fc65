#include "tools/playing/kitchen_visit.h"

#include "engine/application/application.h"
#include "engine/inject/container.h"
#include "game/content/config/kitchen_cooking_model.h"
#include "game/economy/user_dishware.h"
#include "game/frame/load/load_screen_presenter.h"
#include "game/level/kitchen_models.h"
#include "game/level/level_progress.h"

static void GiveAppliances(const KitchenCookingModel& kitchen, int grade) {
    auto& owned = Application::Services().Get<IMainUserDishwareProvider>();
    for (const auto& [dishware, appliance] : kitchen.Dishware)
        for (const DishwareCommandModel& command : appliance.Commands) {
            UserNewDishwareDataModel& row = owned.GetDishwareCommandData(dishware, command.CommandType);
            row.PrevGrade = grade;
            row.NewGrade = grade;
            owned.SaveDishwareCommand(row);
        }
}

void VisitKitchen(KitchenNameType kitchen, int grade, int level) {
    Container& services = Application::Services();
    auto model = services.Get<IKitchenCookingModelProvider>().GetKitchenCookingModel(kitchen);
    if (!model) throw std::runtime_error("there is no restaurant " + NameOf(kitchen));
    if (grade > 0) GiveAppliances(*model, grade);

    auto& progress = services.Get<IDistrictLevelProgressProvider>();
    DistrictLevelProgressModel& district =
        progress.GetUserProgress(services.Get<IProgressProvider>().CurrentDistrict());
    KitchenFirstLastLevelNumber levels = services.Get<IKitchenLevelModelProvider>().GetLevelsInfo(kitchen);
    district.MaxAvailableLevel = level > 0 ? level : grade > 0 ? levels.LastLevel : levels.FirstLevel;
    progress.SaveProgress(district);
    services.Get<ILoadScreenPresenter>().LoadScene(SceneType::Core, kitchen);
}
