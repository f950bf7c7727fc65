// The gift of the cookie jar drops into the level and opens. What was in it flies to where it helps: a coin to the
// combos, a doughnut and a snowflake to their boosters.
#pragma once
#include "engine/motion/tween.h"
#include "engine/scene/object_reference.h"
#include "engine/scene/skeleton.h"
#include "engine/ui/ui_rect.h"
#include "game/ui/windows/window_controller.h"

class ITutorialFacade;
struct KitchenGameplayTargets;

struct CookieJarRewardModel {
    int Gifts = 0;
    std::function<void()> BeginLevel; // when they have been seen
};

struct CookieJarRewardWindowInfrastructure {
    KitchenGameplayTargets& Level;
    ITutorialFacade& Tutorials;
};

class CookieJarRewardWindowView final : public WindowViewOf<CookieJarRewardWindowInfrastructure> {
public:
    void OnInitialized(const CustomObject& payload) override;
    void Block(WindowType) override {}
    void Unblock() override {}

    // The first time a lesson leads through it.

    void Open();
    /// What was in the gift has flown to its places, and it is shown how the jar goes on.
    bool IsLessonShown() const { return _lesson->IsActive(); }
    /// The level begins with what was in the gift.
    void CloseWindow(const CustomObject& customObject = {}) override;

    void Describe(auto& field) {
        WindowView::Describe(field);
        field("Start", _startPosition, Required);
        field("Gift", _gift, Required);
        field("GiftGroup", _giftGroup, Required);
        field("Figure", _figure, Required);
        field("Coins", _coins, Required);
        field("Doughnuts", _doughnuts, Required);
        field("Snowflake", _snowflake, Required);
        field("ComboSparks", _comboSparks, Required);
        field("DoughnutSparks", _doughnutSparks, Required);
        field("SnowflakeSparks", _snowflakeSparks, Required);
        field("Lesson", _lesson, Required);
        field("Jars", _jars, Required);
        field("Arrows", _arrows, Required);
    }

private:
    Tween Drop();
    void OnOpened(SkeletonEntry&);
    void Fly();
    void ShowLesson();
    Tween FlyTo(SceneObject* picture, SceneObject* target, SceneObject& sparks, float scale);

    Ref<UiRect> _startPosition, _gift;
    Ref<CanvasGroup> _giftGroup;
    Ref<Skeleton> _figure;
    std::vector<Ref<SceneObject>> _coins;     // one for each number of gifts
    std::vector<Ref<SceneObject>> _doughnuts; // from two gifts on
    Ref<SceneObject> _snowflake;              // of three gifts
    Ref<SceneObject> _comboSparks, _doughnutSparks, _snowflakeSparks;
    CookieJarRewardModel _model;
    bool _isClosing = false, _isTaught = false;
    Ref<SceneObject> _lesson;
    std::vector<Ref<UiRect>> _jars, _arrows; // the jar fills, one picture after the other
};
