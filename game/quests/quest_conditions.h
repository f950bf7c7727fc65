// When a piece of the story may run: what must have been done, and how the buildings must look.
#pragma once
#include "game/city/tile_group_progress.h"

#include <optional>
#include <string>
#include <vector>

/// A building, and the number of a state that it takes or must have.
struct StateChangeModel {
    std::string BuildId;
    int Stage = -1;

    void Describe(auto& field) {
        field("BuildId", BuildId);
        field("Stage", Stage);
    }
};

struct CustomizeGroupConditionModel {
    std::string BuildId;
    CustomizeStyle Style = CustomizeStyle::Default;

    void Describe(auto& field) {
        field("BuildId", BuildId);
        field("Style", Style);
    }
};

struct QuestConditionModel {
    std::vector<std::string> BlockQuest;            // must be completed
    std::vector<std::string> NotFinishedBlockQuest; // must not

    void Describe(auto& field) {
        field("BlockQuest", BlockQuest);
        field("NotFinishedBlockQuest", NotFinishedBlockQuest);
    }
};

struct QuestBehaviourCommandCondition {
    std::optional<::QuestConditionModel> QuestConditionModel;
    std::vector<CustomizeGroupConditionModel> CustomizeGroupConditionModels;
    std::vector<StateChangeModel> StateTileCondition;

    void Describe(auto& field) {
        field("QuestConditionModel", QuestConditionModel);
        field("CustomizeGroupConditionModels", CustomizeGroupConditionModels);
        field("StateTileCondition", StateTileCondition);
    }
};
