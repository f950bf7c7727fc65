// A challenge was lost, and there is no second attempt.
#pragma once
#include "game/ui/mascot/mascot.h"
#include "game/ui/windows/window_controller.h"

class IKitchenCoreModelsInformer;
class Label;

struct ProofLevelLoseWindowInfrastructure {
    IMascotFactory& MascotFactory;
    IKitchenCoreModelsInformer& KitchenCoreModelsInformer;
};

class ProofLevelLoseWindow final : public WindowViewOf<ProofLevelLoseWindowInfrastructure> {
public:
    void OnInitialized(const CustomObject& payload) override;
    void Describe(auto& field) {
        WindowView::Describe(field);
        field("Title", _title, Required);
    }

private:
    Ref<Label> _title;
};

/// Roger comes along, and is sorry.
class ProofLevelLoseWindowController final : public WindowControllerOf<ProofLevelLoseWindowInfrastructure> {
protected:
    void OnInitialized(const CustomObject& payload) override;
    void OnActionDone(const WindowActionArgs& args) override;
};
