// Before a level begins, a panel drops in and tells what it asks for. It goes by itself, sooner for whoever taps it;
// then the first visitors come.
#pragma once
#include "engine/motion/tween.h"
#include "engine/ui/ui_touch.h"
#include "game/ui/windows/window_controller.h"

class IKitchenCoreModelsInformer;
class IKitchenGoalsWindowListener;
class ILoadScreenPresenter;
class IProgressProvider;
class IVisitorQueueController;
class LevelDifficultyViewSwitcher;
class LevelInfoView;
class UiRect;

struct KitchenGoalsWindowServices {
    IProgressProvider& ProgressProvider;
    IKitchenCoreModelsInformer& KitchenCoreModelsInformer;
    IVisitorQueueController& VisitorQueueController;
    IKitchenGoalsWindowListener& KitchenGoalsWindowListener;
    ILoadScreenPresenter& LoadScreenPresenter;
};

class IKitchenGoalsWindowInfrastructure : public virtual IWindowInfrastructure {
public:
    virtual const KitchenGoalsWindowServices& KitchenGoalsWindow() = 0;
};

class KitchenGoalsWindowView final : public WindowView, public TouchReceiver {
public:
    void Initialize(IWindowInfrastructure& infrastructure, SceneObject& parent,
                    const CustomObject& customObject) override;
    void AccelerateAnimation() { _sequence.Speed(2); }
    void OnTouchDown(const Finger&) override { AccelerateAnimation(); }
    void Describe(auto& field) {
        WindowView::Describe(field);
        field("Panel", _movingTransform, Required);
        field("Roger", _rogerTransform, Required);
        field("LevelInfo", _levelInfoView, Required);
        field("TopPosition", _topPosition);
        field("Difficulty", _difficultyViewSwitcher, Required);
    }

protected:
    void UnsubscribeActions() override { _sequence.Kill(); }

private:
    void ShowAnimation(float delay);

    Ref<UiRect> _movingTransform, _rogerTransform;
    Ref<LevelInfoView> _levelInfoView;
    float _topPosition = 750; // of the panel, out of sight
    Ref<LevelDifficultyViewSwitcher> _difficultyViewSwitcher;
    Tween _sequence;
};

class KitchenGoalsWindowController final : public WindowControllerOf<IKitchenGoalsWindowInfrastructure> {
protected:
    void OnActionDone(const WindowActionArgs& args) override;
};
