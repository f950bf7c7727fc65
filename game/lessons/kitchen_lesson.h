// A lesson in a running level. The level stands still while the player reads, and goes on while something cooks. The
// screen lies over the kitchen, so the lesson taps on its appliances in his place.
#pragma once
#include "game/kitchen/visitors/visitor_entity.h"
#include "game/lessons/lesson.h"
#include "game/names/kitchen_dishware.h"

class DishwareController;
class IDishControllerFactory;
class IDishwareControllersProvider;
class ILevelResultProvider;
class IMainUpdateManager;
class IRecipeChainProviderComposite;
class ITutorialWinConditionStrategy;
class IVisitorQueueController;
struct DishModel;
struct KitchenGameplayTargets;

struct KitchenLessonServices {
    LessonServices Lesson;
    IMainUpdateManager& Clock;
    IDishwareControllersProvider& Appliances;
    IVisitorEntityStorage& Visitors;
    IVisitorQueueController& Queue;
    IDishControllerFactory& Dishes;
    IRecipeChainProviderComposite& Recipes;
    KitchenGameplayTargets& Targets;
    ITutorialWinConditionStrategy& Goal;
    ILevelResultProvider& Attempt;
};

class KitchenLesson : public Lesson {
public:
    using Services = KitchenLessonServices;
    KitchenLesson(TutorialNameType name, const Services& services,
                  WindowScenarioType type = WindowScenarioType::Tutorial)
        : Lesson(name, services.Lesson, type), _services(services) {}

protected:
    /// Clocks of appliances and visitors stand still.
    void PauseLevel();
    void ResumeLevel();
    void Finish() override;

    // Appliances. Of each one the first place is meant; null when the level has none.

    DishwareController* Slot(KitchenDishware dishware) const;
    /// Where the finger points.
    SceneObject* Place(KitchenDishware dishware) const;
    static SceneObject* PlaceOf(const DishwareController& slot);
    /// As if the player had. But it is no attempt of his own: closing the game now costs no life.
    void Tap(KitchenDishware dishware);
    void Tap(DishwareController* slot);
    /// The level goes on until the appliance has cooked what it holds, and then stands still.
    Task<> Cook(KitchenDishware dishware);

    // Visitors.

    /// Somebody stands at the counter at once; null when there is no place or no order.
    Visitor CallVisitor();
    /// Whoever is still on his way is there.
    static void HurryUp(VisitorEntity& visitor);
    void BeginQueue();
    /// The level goes on until he waits for his order, and then stands still.
    Task<> Wait(Visitor visitor);
    /// The same with whoever comes and wants exactly this. Null when nobody does.
    Task<Visitor> WaitForOrder(std::vector<KitchenIngredient> dish);
    /// What he wants. Null when he has nobody, or has gone.
    static SceneObject* OrderOf(const Visitor& visitor);

    /// Puts a dish like this one, still at the beginning of its recipe or not, on the first place that takes it, and
    /// gives that place; null when there is none.
    enum class Recipe { AsItIs, FromTheBeginning };
    DishwareController* Prepare(DishModel dish, Recipe recipe);

    const Services& Kitchen() const { return _services; }

private:
    void ReturnToBeginning(DishModel& dish) const;

    Services _services;
};

/// How orders are shown beside what is tapped: with the visitor who wants it.
inline const HighlightedObjectDataModel LikeAnOrder{.Offset = {-0.1f, -0.15f}, .Size = 4.8f};
/// And the bin, which stands on its place.
inline const HighlightedObjectDataModel LikeTrash{.Offset = {0, 0.75f}, .Size = 2.52f};
