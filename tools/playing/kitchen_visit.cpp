#include "tools/playing/kitchen_visit.h"

#include "engine/application/application.h"
#include "engine/inject/container.h"
#include "game/content/config/kitchen_cooking_model.h"
#include "game/content/config/kitchen_level_model.h"
#include "game/frame/scenes/load_scene.h"
#include "game/level/kitchen_models.h"
#include "game/level/level_chain_rewards.h"
#include "game/level/level_jump.h"
#include "game/level/level_progress.h"
#include "game/level/lives/first_endless_life.h"
#include "game/level/upgrades/user_dishware.h"
#include "game/offers/adaptive_show_point.h"
#include "game/offers/daily_gift/daily_gifts.h"
#include "game/offers/personal/offers.h"
#include "game/offers/piggy_bank/piggy_bank.h"
#include "game/storage/user_data.h"
#include "game/tutorials/tutorial_facade.h"
#include "game/tutorials/tutorials_progress.h"

#include <algorithm>

static void Give(KitchenDishware dishware, DishwareCommandType command, int grade) {
    auto& owned = Application::Services().Get<IMainUserDishwareProvider>();
    UserNewDishwareDataModel& row = owned.GetDishwareCommandData(dishware, command);
    row.PrevGrade = grade;
    row.NewGrade = grade;
    owned.SaveDishwareCommand(row);
}

void ForgetGiftsBefore(int level) {
    auto& gifts = Application::Services().Get<ILevelsChainRewardsProvider>();
    for (int passed = 1; passed < level; passed++)
        if (!gifts.GetRewardForLevel(passed).empty()) gifts.ReceiveReward(passed);
    Container& services = Application::Services();
    services.Get<IProgressProvider>().TryOpenNewKitchen(services.Get<IProgressProvider>().MaxAvailableKitchen());
    if (services.Get<ICanGiveEndlessLifeChecker>().CanGiveEndlessLife())
        services.Get<IUserDataProvider>().SetUserReceivedFirstEndlessLife(true);
}

/// What is given and sold has greeted him.
static void MeetOffers(Container& services) {
    services.Get<DailyGifts>().CountAsGiven();
    if (services.Get<IProgressProvider>().MaxAvailableLevel() <= 1) return;
    services.Get<PiggyBank>().Launch();
    services.Get<PiggyBank>().SetPromoWasShow();
    services.Get<Offers>().Launch();
    services.Get<IOfferAdaptiveShowPoint>().CheckNeedShowOffer();
}

void LearnAllLessons(Container& services) {
    auto& lessons = services.Get<ITutorialsProgressProvider>();
    constexpr TutorialNameType UpgradeShop = TutorialNameType::UpgradeShopTutorial;
    bool isShopOpen = services.Get<IProgressProvider>().MaxAvailableLevel() >=
                      services.Get<ITutorialFacade>().GetTutorialLevelByName(UpgradeShop);
    for (TutorialNameType lesson : ValuesOf<TutorialNameType>())
        if ((lesson != UpgradeShop || isShopOpen) && !lessons.IsTutorialComplete(lesson))
            lessons.SaveTutorialToCache(lesson);
    lessons.SaveCachedTutorials();
}

void LearnEverything(Container& services) {
    LearnAllLessons(services);
    if (services.Find<Offers>()) MeetOffers(services); // a game may be without them
}

static void Enter(KitchenNameType kitchen, int level) {
    Container& services = Application::Services();
    FillRecord<LevelJump>(services).To(level);
    ForgetGiftsBefore(level);
    LearnEverything(services);
    services.Get<ILoadScreenPresenter>().LoadScene(SceneType::Core, kitchen);
}

void VisitKitchen(KitchenNameType kitchen, int grade, int level) {
    Container& services = Application::Services();
    auto model = services.Get<IKitchenCookingModelProvider>().GetKitchenCookingModel(kitchen);
    if (!model) throw std::runtime_error("there is no restaurant " + NameOf(kitchen));
    if (grade > 0)
        for (const auto& [dishware, appliance] : model->Dishware)
            for (const DishwareCommandModel& command : appliance.Commands) Give(dishware, command.CommandType, grade);
    KitchenFirstLastLevelNumber levels = services.Get<IKitchenLevelModelProvider>().GetLevelsInfo(kitchen);
    Enter(kitchen, level > 0 ? level : grade > 0 ? levels.LastLevel : levels.FirstLevel);
}

void VisitLevel(int number, const std::vector<TutorialNameType>& lessons) {
    auto& levels = Application::Services().Get<IKitchenLevelModelProvider>();
    auto level = levels.GetKitchenLevelModelByNumber(DistrictType::CookingCity, number);
    if (!level) throw std::runtime_error(fmt::format("there is no level {}", number));
    auto before = levels.GetKitchenLevelModelByNumber(DistrictType::CookingCity, std::max(1, number - 1));
    auto stoodThere = [&](KitchenDishware dishware) {
        const auto& all = *before->MetaData.RecommendedDishwareInfo;
        return std::any_of(all.begin(), all.end(), [&](const auto& one) { return one.Dishware == dishware; });
    };
    for (const DishwareDescriptor& one : *level->MetaData.RecommendedDishwareInfo)
        if (number > 1 && stoodThere(one.Dishware)) Give(one.Dishware, one.CommandType, one.Grade);
    Enter(level->Kitchen, number);
    for (TutorialNameType lesson : lessons)
        Application::Services().Get<ITutorialsProgressProvider>().DeleteTutorial(lesson);
}
