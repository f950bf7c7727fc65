// Before a level of the road: its card, and the stage that it belongs to.
#pragma once
#include "game/alternative_levels/stage_view.h"
#include "game/frame/time/timer_view.h"
#include "game/ui/level_screens/select_level_window.h"
#include "game/ui/widgets/timer_views.h"

class AlternativeLevelProgressApplicator;
class AlternativeLevelTimer;

struct RoadCardWindowInfrastructure {
    IKitchenCoreModelsInformer& KitchenCoreModelsInformer;
    const AlternativeLevelProgressApplicator& Progress;
    AlternativeLevelTimer& Timer;
    IUserHealthFacade& UserHealthFacade;
    IKitchenBoosterController& BoosterController;
    IBoosterViewDataModelFactory& BoosterViewDataModelFactory;
    ILoadScreenPresenter& LoadScreenPresenter;
};

class AlternativeLevelSelectLevelWindowView final : public BaseSelectLevelWindowView, public ICustomTimerView {
public:
    AlternativeLevelProgressView& ProgressView() const { return *_progressView; }
    AutoFormatTimerView& Time() const { return *_time; }
    /// At the end it is seen that the road is over. Its level can still be played.
    void SetTimeLeft(float seconds) override;
    void Describe(auto& field) {
        BaseSelectLevelWindowView::Describe(field);
        field("Progress", _progressView, Required);
        field("Time", _time, Required);
        field("Running", _running, Required);
        field("Over", _over, Required);
    }

private:
    Ref<AlternativeLevelProgressView> _progressView;
    Ref<AutoFormatTimerView> _time;
    Ref<SceneObject> _running, _over;
};

class AlternativeLevelBriefingWindowController final
    : public WindowControllerOf<RoadCardWindowInfrastructure, AlternativeLevelSelectLevelWindowView> {
public:
    void Show() override;
    void Block(WindowType windowType) override;
    void Unblock() override;

protected:
    void OnInitialized(const CustomObject& payload) override;
    void UnsubscribeActions() override;

private:
    const KitchenLevelModel* Level() const;
    void UpdateBoosterData();
    void OnStartLevel(const std::vector<KitchenBoosterType>& startBoosters);

    WindowType _blockedWindow = WindowType::Undefined;
};
