// A challenge was lost, and there is no second attempt.
#pragma once
#include "game/ui/mascot/mascot.h"
#include "game/ui/windows/window_controller.h"

class IKitchenCoreModelsInformer;
class Label;

class IProofLevelLoseWindowInfrastructure : public virtual IWindowInfrastructure {
public:
    virtual IMascotFactory& MascotFactory() = 0;
    virtual IKitchenCoreModelsInformer& KitchenCoreModelsInformer() = 0;
};

class ProofLevelLoseWindow final : public WindowView {
public:
    void Initialize(IWindowInfrastructure& infrastructure, SceneObject& parent,
                    const CustomObject& customObject) override;
    void Describe(auto& field) {
        WindowView::Describe(field);
        field("Title", _title, Required);
    }

private:
    Ref<Label> _title;
};

/// Roger comes along, and is sorry.
class ProofLevelLoseWindowController final : public WindowControllerOf<IProofLevelLoseWindowInfrastructure> {
protected:
    void Initialize(const CustomObject& customObject, IWindowInfrastructure& infrastructure,
                    SceneObject& parent) override;
    void OnActionDone(const WindowActionArgs& args) override;
};
