// Whoever gives up a level of the long road hears how far back he falls.
#pragma once
#include "engine/scene/object_reference.h"
#include "engine/ui/label.h"
#include "game/level/level_feature.h"

class AlternativeLevelAnalyticsEventSender;
class AlternativeLevelProgressApplicator;
class AlternativeLevelTimer;
class IKitchenCoreModelsInformer;
class IPrefabFactory;

/// Beside the mascot.
class AlternativeLevelsMascotCloudView final : public Component {
public:
    void InitView(const AlternativeLevelProgressApplicator& informer);
    void Describe(auto& field) {
        field("To", _to, Required);
        field("From", _from, Required);
    }

private:
    Ref<Label> _to, _from;
};

class AlternativeLevelFeature final : public ILevelFeature {
public:
    AlternativeLevelFeature(const AlternativeLevelProgressApplicator& progress, IKitchenCoreModelsInformer& levels,
                            AlternativeLevelTimer& timer, IPrefabFactory& pieces,
                            AlternativeLevelAnalyticsEventSender& analytics)
        : _progress(progress), _levels(levels), _timer(timer), _pieces(pieces), _analytics(analytics) {}
    SceneObject* WarnOfLoss(SceneObject& clouds) override;
    WindowType AfterLoss() override;
    void OnDecided(WindowType window, bool goesOn, int gems) override;

private:
    bool WouldFall() const;

    const AlternativeLevelProgressApplicator& _progress;
    IKitchenCoreModelsInformer& _levels;
    AlternativeLevelTimer& _timer;
    IPrefabFactory& _pieces;
    AlternativeLevelAnalyticsEventSender& _analytics;
    Ref<AlternativeLevelsMascotCloudView> _cloud;
};
