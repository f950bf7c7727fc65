// How a level is won and lost, each told when it matters for the first time: its goal, its limit, what must not happen;
// what has burnt; a lost level; and appliances that have just come.
#include "game/content/config/what_is_played.h"
#include "game/kitchen/dishes/dishware_mediator.h"
#include "game/kitchen/dishes/views/garbage_view.h"
#include "game/lessons/kitchen_lesson.h"
#include "game/level/lose_conditions.h"
#include "game/level/upgrades/new_dishware.h"
#include "game/level/upgrades/user_dishware.h"
#include "game/level/win_conditions.h"
#include "game/running_level/level_end.h"
#include "game/texts/localization_provider.h"
#include "game/ui/level_screens/kitchen_gameplay_window.h"
#include "game/ui/level_screens/lose_condition_views.h"

#include <algorithm>

using Name = TutorialNameType;

namespace {

// ---- What wins a level

/// Somebody who smiles gives a like.
class LikesTutorial final : public KitchenLesson {
public:
    explicit LikesTutorial(const Services& services) : KitchenLesson(Name::Likes, services) {}

protected:
    Task<> Teach() override {
        const std::vector<Visitor>& guests = Kitchen().Visitors.Visitors();
        co_await Until([&] { return !guests.empty(); });
        Visitor guest = guests.front();
        co_await Wait(guest);
        TutorialDataModel mood = Screen().Say(1).Point(OrderOf(guest), LikeAnOrder);
        co_await Show(mood);
        TutorialDataModel bar = Screen().Say(2).Point(Kitchen().Goal.ProgressBarTransform());
        co_await Show(bar);
        Progress().SaveTutorial(Name());
    }
};

// ---- Its counters and signs

/// One of them is shown, and that is all.
class SignLesson : public KitchenLesson {
protected:
    using KitchenLesson::KitchenLesson;
    Task<> Explain(SceneObject* sign, HighlightedObjectDataModel look, DirectionType mascot) {
        PauseLevel();
        TutorialDataModel screen = Screen().Say(1, mascot).Point(sign, std::move(look));
        co_await Show(screen);
        Progress().SaveTutorial(Name());
    }
};

class TimeTutorial final : public SignLesson {
public:
    explicit TimeTutorial(const Services& services) : SignLesson(Name::TimeTutorial, services) {}

protected:
    Task<> Teach() override {
        return Explain(Kitchen().Targets.RestrictionViewTransform.Get(), {}, DirectionType::Center);
    }
};

class DishesTargetTutorial final : public SignLesson {
public:
    explicit DishesTargetTutorial(const Services& services) : SignLesson(Name::DishesTargetTutorial, services) {}

protected:
    Task<> Teach() override { return Explain(Kitchen().Goal.ProgressBarTransform(), {}, DirectionType::Center); }
};

/// What loses a level. Other lessons may begin meanwhile.
template <Name name, WindowScenarioType type, LoseCondition condition>
class LoseConditionTutorial final : public SignLesson {
public:
    explicit LoseConditionTutorial(const Services& services) : SignLesson(name, services, type) {}

protected:
    Task<> Teach() override {
        const auto& signs = Kitchen().Targets.LoseConditionContainerView;
        LoseConditionView* sign = signs ? signs->GetLoseConditionView(condition) : nullptr;
        return Explain(sign ? &sign->Transform() : nullptr, {.Size = 97}, DirectionType::DownLeft);
    }
};
using TrashLoseConditionTutorial =
    LoseConditionTutorial<Name::TrashLoseConditionTutorial, WindowScenarioType::TutorialTrashLoseCondition,
                          LoseCondition::MovedToTrashDish>;
using MoodLoseConditionTutorial =
    LoseConditionTutorial<Name::VisitorMoodLooseConditionTutorial, WindowScenarioType::TutorialVisitorMoodLoseCondition,
                          LoseCondition::DisappointedVisitor>;
using BurnLoseConditionTutorial =
    LoseConditionTutorial<Name::BurnTutorial, WindowScenarioType::TutorialBurnLoseCondition,
                          LoseCondition::SpoiledDish>;

// ---- What has burnt

/// The first time it costs nothing, and what is about to burn has time again.
class BurntDishTutorial final : public KitchenLesson {
public:
    struct Services {
        KitchenLessonServices Kitchen;
        IKitchenCoreModelsInformer& Informer;
        IGarbageViewFactory& Trash;
        IKitchenLoseConditionStrategy& Losing;
        IRestrictionItemVewProvider& Causes;
        IKitchenDishwareMediator& Dishware;
    };
    explicit BurntDishTutorial(const Services& services)
        : KitchenLesson(Name::FirstTimeBurntTutorial, services.Kitchen), _services(services) {}

protected:
    Task<> Teach() override {
        Progress().SaveTutorialToCache(Name()); // the next one counts already
        PauseLevel();
        TutorialDataModel screen = Screen().Say(1, DirectionType::UpperCenter);
        if (DishwareController* slot = FindBurnt()) {
            screen.DoubleTapOn(PlaceOf(*slot), {.Size = 2.6f});
            GarbageView* trash = _services.Trash.GetOrCreate();
            if (trash && _services.Informer.CurrentKitchenType() != KitchenNameType::IceCream)
                screen.Point(&trash->Object(), LikeTrash);
        }
        co_await Show(screen);
        Finish();
        _services.Dishware.OnRestoreLose(LoseCondition::SpoiledDish);
        _services.Losing.Restore();
        Progress().SaveCachedTutorials();
        _services.Causes.RemoveRestrictionModel();
        _services.Causes.TryOpenRestrictionWindow();
    }

private:
    static bool IsBurnt(const std::shared_ptr<DishwareController>& slot) {
        return slot->CurrentDish() && slot->CurrentDish()->IsSpoiled();
    }
    DishwareController* FindBurnt() const {
        for (const auto& appliance : Kitchen().Appliances.CompositeControllers()) {
            const auto& slots = appliance->DishwareControllers();
            if (auto burnt = std::ranges::find_if(slots, IsBurnt); burnt != slots.end()) return burnt->get();
        }
        return nullptr;
    }

    Services _services;
};

/// When the player has given up, and a better kitchen would help. The level is over: its clock stays as it is.
class FirstLooseTutorial final : public Lesson {
public:
    explicit FirstLooseTutorial(const Services& services) : Lesson(Name::FirstLoose, services) {}

protected:
    Task<> Teach() override {
        co_await Show(Screen().Say(1, DirectionType::UpperCenter).Bright());
        Progress().SaveTutorial(Name());
    }
};

// ---- New appliances

/// Comes again for each one. The level waits for its end, and then goes on by itself.
class NewDishwareInfoTutorial final : public Lesson {
public:
    struct Services {
        LessonServices Lesson;
        IMainUserDishwareProvider& Owned;
        ILocalizationProvider& Texts;
    };
    explicit NewDishwareInfoTutorial(const Services& services)
        : Lesson(Name::NewDishwareInfoTutorial, services.Lesson), _services(services) {}

protected:
    Task<> Teach() override {
        PhraseCustomDataModel phrase{.Type = Name(), .Index = 1, .DirectionType = DirectionType::UpperCenter};
        if (const NewDishwareTutorialInfo* info = _services.Owned.NewDishwareTutorialInfo())
            phrase.CustomText = TextOf(*info);
        co_await Show(Screen().Say(phrase).Bright());
    }

private:
    std::string TextOf(const NewDishwareTutorialInfo& info) const {
        const char* key =
            info.Type == DishwareType::Ingredient ? "Tutorial/tutorial.75.1.text" : "Tutorial/tutorial.75.2.text";
        return _services.Texts.GetTranslationAndReplaceX(key,
                                                         _services.Texts.GetTranslation(info.LocalizationKey, true));
    }

    Services _services;
};

} // namespace

WINDOW_SCENARIO(Likes, LikesTutorial)
WINDOW_SCENARIO(Time, TimeTutorial)
WINDOW_SCENARIO(Dishes, DishesTargetTutorial)
WINDOW_SCENARIO(TutorialTrashLoseCondition, TrashLoseConditionTutorial)
WINDOW_SCENARIO(TutorialVisitorMoodLoseCondition, MoodLoseConditionTutorial)
WINDOW_SCENARIO(TutorialBurnLoseCondition, BurnLoseConditionTutorial)
WINDOW_SCENARIO(TutorialBurntDish, BurntDishTutorial)
WINDOW_SCENARIO(FirstLooseTutorial, FirstLooseTutorial)
WINDOW_SCENARIO(NewDishwareInfoTutorial, NewDishwareInfoTutorial)
