#include "game/alternative_levels/lessons.h"

#include "engine/device/assets.h"
#include "game/alternative_levels/alternative_level_progress.h"
#include "game/content/config/kitchen_level_model.h"
#include "game/content/config/what_is_played.h"
#include "game/lessons/restaurant_lesson.h"
#include "game/ui/windows/ui_manager_proxy.h"

#include <algorithm>

using Name = TutorialNameType;

DESCRIBED(AlternativeLevelTutorialConfig)

static const AssetKind<AlternativeLevelTutorialConfig> lessons("config/long-road-lessons");

bool AlternativeLevelTutorialLauncher::StartLesson() {
    const KitchenLevelModel* level = _services.Levels.CurrentLevelModel();
    if (!level || level->LevelType != LevelType::Alternative ||
        _services.Progress.State() == AlternativeLevelState::NotActive)
        return false;
    auto found = std::ranges::find_if(_services.Config.Tutorials, [level](const AlternativeLevelTutorialModel& one) {
        return one.KitchenNameType == level->Kitchen && std::to_string(one.LevelNumber) == level->LevelNumber;
    });
    if (found == _services.Config.Tutorials.end() || _services.Lessons.IsTutorialComplete(found->NameType))
        return false;
    _services.Lessons.SetActiveTutorial(found->NameType);
    _services.UIManager.ExecuteModalScenario(found->ScenarioType, {});
    return true;
}

// ---- The lessons

namespace {

/// The guest is on his way while his fish is fried.
class TeachToCookFishAlternativeLevels final : public RestaurantLesson {
public:
    explicit TeachToCookFishAlternativeLevels(const Services& services)
        : RestaurantLesson(Name::AlternativeLevelsFirstLevelInFish, services) {}

protected:
    Task<> Teach() override {
        PauseLevel();
        co_await LetTap(Dishware::FishBowlSeafood, {.Phrase = 1});
        OnlyWatch();
        co_await Cook(Dishware::FishGrillSeafood);
        co_await LetTap(Dishware::FishGrillSeafood, {.Size = 2.2f});
        co_await WaitForGuest();
        co_await LetServe(Dishware::FishPlateSeafood, {});
    }
};

class TeachToCookIceCreamAlternativeLevels final : public RestaurantLesson {
public:
    explicit TeachToCookIceCreamAlternativeLevels(const Services& services)
        : RestaurantLesson(Name::AlternativeLevelsFirstLevelInIceCream, services) {}

protected:
    Task<> Teach() override {
        PauseLevel();
        co_await LetTap(Dishware::WaffelMakerIceCream, {.Phrase = 1});
        co_await LetCook(Dishware::WaffelMakerIceCream, {.Phrase = 2});
        Tap(Dishware::WaffelMakerIceCream);
        co_await LetTap(Dishware::ContainerRedIceCream, {.Phrase = 3, .Size = 2.4f});
        co_await LetCook(Dishware::SpoonIceCream, {.Size = 2.4f});
        co_await LetTap(Dishware::SpoonIceCream, {.Size = 2.4f});
        co_await LetTap(Dishware::CaramelTopingIceCream, {.Size = 2.2f, .Onto = Dishware::PlateIceCream});
        co_await WaitForGuest();
        co_await LetServe(Dishware::PlateIceCream, {.Phrase = 4});
    }
    /// Won or not.
    void Learn() override { Progress().SaveTutorial(Name()); }
};

} // namespace

WINDOW_SCENARIO(AlternativeLevelsFirstLevelInFish, TeachToCookFishAlternativeLevels)
WINDOW_SCENARIO(AlternativeLevelsFirstLevelInIceCream, TeachToCookIceCreamAlternativeLevels)
