// How a level is won and lost, each told when it matters for the first time: its goal, its limit, what must not happen;
// what has burnt; a lost level; and appliances that have just come.
#include "game/content/config/what_is_played.h"
#include "game/economy/new_dishware.h"
#include "game/frame/texts/localization_provider.h"
#include "game/kitchen/dishes/dish_controller.h"
#include "game/kitchen/dishes/dishware_composite.h"
#include "game/kitchen/dishes/views/garbage_view.h"
#include "game/kitchen/visitors/visitor_mood.h"
#include "game/lessons/kitchen_lesson.h"
#include "game/level/level_end.h"
#include "game/level/lose_conditions.h"
#include "game/level/user_dishware.h"
#include "game/level/win_conditions.h"
#include "game/ui/level_screens/kitchen_gameplay_window.h"
#include "game/ui/level_screens/lose_condition_views.h"

#include <algorithm>

using Name = TutorialNameType;

namespace {

// ---- What wins a level

/// Somebody who smiles gives a like.
class LikesTutorial final : public KitchenLesson {
public:
    struct Services {
        KitchenLessonServices Kitchen;
        ITutorialWinConditionStrategy& Goal;
    };
    explicit LikesTutorial(const Services& services)
        : KitchenLesson(Name::Likes, services.Kitchen), _goal(services.Goal) {}

protected:
    Task<> Teach() override {
        co_await Until([this] { return FindReady() != nullptr; });
        PauseLevel();
        IOrderView* order = FindReady()->VisitorView().OrderView();
        TutorialDataModel mood = Screen().Say(1);
        mood.Point(order ? &order->VisitorMoodView().MoodTransform() : nullptr,
                   {.Size = 3.15f, .Scale = Vector2{0.3f, 1}});
        co_await Show(mood);
        TutorialDataModel bar = Screen().Say(2).Point(_goal.ProgressBarTransform());
        co_await Show(bar);
        Progress().SaveTutorial(Name());
    }

private:
    Visitor FindReady() const {
        const auto& guests = Kitchen().Visitors.Visitors();
        auto ready = std::ranges::find_if(guests, [](const Visitor& one) { return one->VisitorIsReadyToBeServed(); });
        return ready == guests.end() ? nullptr : *ready;
    }

    ITutorialWinConditionStrategy& _goal;
};

// ---- What ends it

class LimitLesson : public KitchenLesson {
protected:
    using KitchenLesson::KitchenLesson;
    Task<> Teach() override {
        PauseLevel();
        TutorialDataModel screen =
            Screen().Say(1).Point(Kitchen().Targets.RestrictionViewTransform.Get(), {.HideRing = true});
        co_await Show(screen);
        Progress().SaveTutorial(Name());
    }
};

class TimeTutorial final : public LimitLesson {
public:
    explicit TimeTutorial(const Services& services) : LimitLesson(Name::TimeTutorial, services) {}
};

class DishesTargetTutorial final : public LimitLesson {
public:
    explicit DishesTargetTutorial(const Services& services) : LimitLesson(Name::DishesTargetTutorial, services) {}
};

// ---- What loses it

/// Its sign. Other lessons may begin meanwhile.
template <Name name, WindowScenarioType type, LoseCondition condition>
class LoseConditionTutorial final : public KitchenLesson {
public:
    explicit LoseConditionTutorial(const Services& services) : KitchenLesson(name, services, type) {}

protected:
    Task<> Teach() override {
        PauseLevel();
        const auto& signs = Kitchen().Targets.LoseConditionContainerView;
        LoseConditionView* sign = signs ? signs->GetLoseConditionView(condition) : nullptr;
        TutorialDataModel screen = Screen().Say(1, DirectionType::DownLeft);
        screen.Point(sign ? &sign->Transform() : nullptr, {.Size = 97, .HideRing = true});
        co_await Show(screen);
        Progress().SaveTutorial(Name());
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

/// The first burnt dish of all costs nothing, and saves what is about to burn.
class BurntDishTutorial final : public KitchenLesson {
public:
    struct Services {
        KitchenLessonServices Kitchen;
        IKitchenCoreModelsInformer& Informer;
        IGarbageViewFactory& Trash;
        IKitchenLoseConditionStrategy& Losing;
        IRestrictionItemVewProvider& Causes;
    };
    explicit BurntDishTutorial(const Services& services)
        : KitchenLesson(Name::FirstTimeBurntTutorial, services.Kitchen), _services(services) {}

protected:
    Task<> Teach() override {
        Progress().SaveTutorialToCache(Name()); // the next one counts already
        PauseLevel();
        TutorialDataModel screen = Screen().Say(1, DirectionType::UpperCenter);
        if (ITutorialDishwareController* slot = FindBurnt()) {
            screen.DoubleTapOn(PlaceOf(*slot), LookOf(*slot));
            GarbageView* trash = _services.Trash.GetOrCreate();
            if (trash && _services.Informer.CurrentKitchenType() != KitchenNameType::IceCream)
                screen.Point(&trash->Object(), {.Size = 2.52f});
        }
        co_await Show(screen);
        Finish();
        ClearUp();
        _services.Losing.Restore();
        Progress().SaveCachedTutorials();
        _services.Causes.RemoveRestrictionModel();
        _services.Causes.TryOpenRestrictionWindow();
    }

private:
    static bool IsBurnt(const std::shared_ptr<DishwareController>& slot) {
        return slot->CurrentDish() && slot->CurrentDish()->IsSpoiled();
    }
    ITutorialDishwareController* FindBurnt() const {
        for (const auto& appliance : Kitchen().Appliances.CompositeControllers()) {
            const auto& slots = appliance->DishwareControllers();
            if (auto burnt = std::ranges::find_if(slots, IsBurnt); burnt != slots.end())
                return dynamic_cast<ITutorialDishwareController*>(burnt->get());
        }
        return nullptr;
    }
    static HighlightedObjectDataModel LookOf(const ITutorialDishwareController& slot) {
        const auto& dish = dynamic_cast<const IDishwareController&>(slot).CurrentDish();
        if (dish->BaseIngredient() == KitchenIngredient::DuckSpoiledChinese)
            return {.Offset = {0, 0.5f}, .Size = 2.835f};
        return {.Offset = {0.504f, 0.063f}, .Size = 4.095f, .Scale = Vector2{0.63f, 0.315f}};
    }
    void ClearUp() const {
        for (const auto& appliance : Kitchen().Appliances.CompositeControllers())
            if (std::ranges::any_of(appliance->DishwareControllers(), IsBurnt)) appliance->RestoreSpoiledDish();
        for (const auto& appliance : Kitchen().Appliances.CompositeControllers()) appliance->UseNonstickCoating();
    }

    Services _services;
};

/// When the player has given up, and a better kitchen would help. The level is over: its clock stays as it is.
class FirstLooseTutorial final : public Lesson {
public:
    struct Services {
        LessonServices Lesson;
    };
    explicit FirstLooseTutorial(const Services& services) : Lesson(Name::FirstLoose, services.Lesson) {}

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
        Finish();
        Progress().InvokeTutorialComplete(Name());
    }

private:
    std::string TextOf(const NewDishwareTutorialInfo& info) const {
        const char* key =
            info.Type == DishwareType::Ingredient ? "Tutorial/tutorial.75.1.text" : "Tutorial/tutorial.75.2.text";
        return _services.Texts.GetTranslationAndReplaceX(key, _services.Texts.GetTranslation(info.LocalizationKey, true));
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
