// A visit to the painter's studio: what has changed is shown, and a finished picture is handed over with its gift.
#pragma once
#include "game/events/pictures/room.h"
#include "game/names/scene_type.h"
#include "game/names/tutorial_name_type.h"
#include "game/ui/windows/input_blocker.h"
#include "game/ui/windows/window_scenario.h"

class ILoadScreenPresenter;
class ITutorialsProgressProvider;
class PictureMainWindowView;
class PicturesAnalyticsEventObserver;

class PaintPictureScenario final : public WindowScenario {
public:
    struct Services {
        IWindowControllerProvider& WindowControllers;
        PictureRoomController& Room;
        ReadyPictureViewer& Viewer;
        ILoadScreenPresenter& Scenes;
        ITutorialsProgressProvider& Lessons;
        IInputBlocker& InputBlocker;
        PicturesAnalyticsEventObserver& Analytics;
    };
    explicit PaintPictureScenario(const Services& services);
    void Execute(const CustomObject& payload) override;

protected:
    void InitializeActions() override;

private:
    /// Null when it is not open.
    PictureMainWindowView* Window() const;

    Task<> Visit(CustomObject payload);
    Task<> ShowWhatHasChanged();
    Task<> ShowNewState();
    Task<> GivePicture();
    Task<> ShowReward();
    Task<> ShowLoss();
    Task<> TeachRoom();
    Task<> Teach(TutorialNameType lesson, SceneObject* shown);
    Task<> WaitForTap();

    void OnRewardClosed();
    void ShowUI(bool isShown) const;
    void Leave(SceneType next);

    Services _services;
    InputBlockUIHelper _input;
    Moment _rewardClosed;
};
