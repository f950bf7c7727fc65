// When a piece of the story may run: what must have been done, and how the buildings must look.
#pragma once
#include "engine/base/fields.h"
#include "game/names/customize_style.h"

#include <optional>
#include <string>
#include <vector>

/// A building, and the number of a state that it takes or must have.
struct StateChangeModel {
    std::string BuildId;
    int Stage = -1;

    FIELDS(BuildId, Stage)
};

struct CustomizeGroupConditionModel {
    std::string BuildId;
    CustomizeStyle Style = CustomizeStyle::Default;

    FIELDS(BuildId, Style)
};

struct QuestConditionModel {
    std::vector<std::string> BlockQuest;            // must be completed
    std::vector<std::string> NotFinishedBlockQuest; // must not

    FIELDS(BlockQuest, NotFinishedBlockQuest)
};

struct QuestBehaviourCommandCondition {
    std::optional<::QuestConditionModel> QuestConditionModel;
    std::vector<CustomizeGroupConditionModel> CustomizeGroupConditionModels;
    std::vector<StateChangeModel> StateTileCondition;

    FIELDS(QuestConditionModel, CustomizeGroupConditionModels, StateTileCondition)
};
