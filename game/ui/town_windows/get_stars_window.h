// Tells that stars come from won levels, and leads to the next one. With `true` as payload somebody lacks them just
// now.
#pragma once
#include "game/ui/windows/window_controller.h"

class IKitchenCoreModelsInformer;
class ILoadScreenPresenter;
class IProgressProvider;
class IUserHealthFacade;
class Label;

struct GetStarsWindowInfrastructure {
    IProgressProvider& ProgressProvider;
    IKitchenCoreModelsInformer& KitchenCoreModelsInformer;
    IUserHealthFacade& UserHealthFacade;
    ILoadScreenPresenter& LoadScreenPresenter;
};

class GetStarsWindowView final : public WindowView {
public:
    void OnInitialized(const CustomObject& payload) override;
    void Describe(auto& field) {
        WindowView::Describe(field);
        field("Title", _title, Required);
    }

private:
    Ref<Label> _title;
};

class GetStarsWindowController final : public WindowControllerOf<GetStarsWindowInfrastructure> {
protected:
    void OnActionDone(const WindowActionArgs& args) override;

private:
    void StartLevel(const WindowActionArgs& args);
};
