// Two dishes that somebody may have to cook on the long road before the story has taught them. Which level teaches them
// stands in config/long-road-lessons.json; its first guest must want exactly that dish.
#pragma once
#include "game/lessons/lesson_choice.h"
#include "game/level/level_feature.h"
#include "game/names/kitchen_name_type.h"

class AlternativeLevelProgressApplicator;
class IKitchenCoreModelsInformer;
class ITutorialsProgressProvider;
class IUIManagerProxy;

struct AlternativeLevelTutorialModel : TutorialModel {
    std::string ChainId; // for designers
    ::KitchenNameType KitchenNameType{};

    FIELDS_AFTER(TutorialModel, ChainId, KitchenNameType)
};

struct AlternativeLevelTutorialConfig {
    std::vector<AlternativeLevelTutorialModel> Tutorials;

    void Describe(auto& field) { field("Tutorials", Tutorials, Required); }
};

/// In its levels no other lesson is due then.
class AlternativeLevelTutorialLauncher final : public ILevelFeature {
public:
    struct Services {
        const AlternativeLevelTutorialConfig& Config;
        const AlternativeLevelProgressApplicator& Progress;
        IKitchenCoreModelsInformer& Levels;
        ITutorialsProgressProvider& Lessons;
        IUIManagerProxy& UIManager;
    };
    explicit AlternativeLevelTutorialLauncher(const Services& services) : _services(services) {}
    bool StartLesson() override;

private:
    Services _services;
};
