// The painter comes to town, or says goodbye.
#pragma once
#include "engine/ui/image.h"
#include "engine/ui/label.h"
#include "game/ui/windows/window_controller.h"
#include "game/ui/windows/window_scenario.h"

class GameEventLauncher;
class ITutorialFacade;
class PicturesAnalyticsEventObserver;
struct PicturesGameEventConfig;

struct PicturesMetaWindowInfrastructure {
    GameEventLauncher& Events;
    ITutorialFacade& Tutorials;
    const PicturesGameEventConfig& Pictures;
    PicturesAnalyticsEventObserver& Analytics;

    /// Else he says goodbye.
    bool IsStartWindow() const;
};

class PicturesMetaWindowView final : public WindowViewOf<PicturesMetaWindowInfrastructure> {
public:
    void OnInitialized(const CustomObject& payload) override;
    void Describe(auto& field) {
        WindowView::Describe(field);
        field("Title", _title, Required);
        field("MainText", _mainText, Required);
        field("Start", _start, Required);
        field("Finish", _finish, Required);
        field("Pictures", _pictures, Required);
        field("Main", _mainButton, Required);
        field("Close", _closeButton, Required);
    }

private:
    Ref<Label> _title, _mainText;
    Ref<SceneObject> _start, _finish;
    std::vector<Ref<Image>> _pictures;
    Ref<Button> _mainButton, _closeButton;
};

class PicturesMetaWindowController final
    : public WindowControllerOf<PicturesMetaWindowInfrastructure, PicturesMetaWindowView> {
protected:
    void OnActionDone(const WindowActionArgs& args) override;
};

/// What follows it in the town.
class PicturesWindowActions final : public IAdditionalWindowActionHandler {
public:
    void InitActions(WindowScenario& town) override;
};
