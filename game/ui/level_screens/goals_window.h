// Before a level begins, a panel drops in and tells what it asks for. It goes by itself, sooner for whoever taps it;
// then the first visitors come.
#pragma once
#include "engine/motion/tween.h"
#include "engine/ui/ui_touch.h"
#include "game/ui/windows/window_controller.h"

class IKitchenCoreModelsInformer;
class IKitchenGoalsWindowListener;
class IProgressProvider;
class IVisitorQueueController;
class LevelDifficultyViewSwitcher;
class LevelInfoView;
class UiRect;

struct KitchenGoalsWindowInfrastructure {
    IProgressProvider& ProgressProvider;
    IKitchenCoreModelsInformer& KitchenCoreModelsInformer;
    IVisitorQueueController& VisitorQueueController;
    IKitchenGoalsWindowListener& KitchenGoalsWindowListener;
};

class KitchenGoalsWindowView final : public WindowViewOf<KitchenGoalsWindowInfrastructure>, public TouchReceiver {
public:
    void OnInitialized(const CustomObject& payload) override;
    void AccelerateAnimation() { _sequence.Speed(2); }
    void OnTouchDown(const Finger&) override { AccelerateAnimation(); }
    void Describe(auto& field) {
        WindowView::Describe(field);
        field("Panel", _movingTransform, Required);
        field("Roger", _rogerTransform, Required);
        field("LevelInfo", _levelInfoView, Required);
        field("TopPosition", _topPosition);
        field("RoomForSigns", _roomForSigns);
        field("Difficulty", _difficultyViewSwitcher, Required);
    }

protected:
    void UnsubscribeActions() override { _sequence.Kill(); }
    void PlayOnActionSound(WindowActionType) override {} // it goes by itself

private:
    void ShowAnimation(float delay);

    Ref<UiRect> _movingTransform, _rogerTransform;
    Ref<LevelInfoView> _levelInfoView;
    float _topPosition = 750;  // of the panel, out of sight
    float _roomForSigns = 136; // below the goals
    Ref<LevelDifficultyViewSwitcher> _difficultyViewSwitcher;
    Tween _sequence;
};

class KitchenGoalsWindowController final : public WindowControllerOf<KitchenGoalsWindowInfrastructure> {
protected:
    void OnActionDone(const WindowActionArgs& args) override;
};
