// Whoever gives up a level of the second path hears how far back he falls.
#pragma once
#include "engine/scene/object_reference.h"
#include "engine/ui/label.h"
#include "game/level/level_feature.h"

class IAlternativeLevelProgressInformer;
class IKitchenCoreModelsInformer;
class IPrefabFactory;

/// Beside the mascot.
class AlternativeLevelsMascotCloudView final : public Component {
public:
    void InitView(IAlternativeLevelProgressInformer& informer);
    void Describe(auto& field) {
        field("To", _to, Required);
        field("From", _from, Required);
    }

private:
    Ref<Label> _to, _from;
};

class AlternativeLevelFeature final : public ILevelFeature {
public:
    AlternativeLevelFeature(IAlternativeLevelProgressInformer& progress, IKitchenCoreModelsInformer& levels,
                            IPrefabFactory& pieces)
        : _progress(progress), _levels(levels), _pieces(pieces) {}
    SceneObject* WarnOfLoss(SceneObject& clouds) override;

private:
    IAlternativeLevelProgressInformer& _progress;
    IKitchenCoreModelsInformer& _levels;
    IPrefabFactory& _pieces;
    Ref<AlternativeLevelsMascotCloudView> _cloud;
};
