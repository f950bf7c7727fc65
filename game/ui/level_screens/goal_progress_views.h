// How far the player has come towards the goal of a level that did not go well.
#pragma once
#include "game/names/prefab_type.h"
#include "game/ui/level_screens/level_info.h"

#include <map>

/// "350 of 650". A goal that has been reached loses its cross.
class ProgressLevelGoalView final : public LevelGoalView {
public:
    void Init(GoalType goalType, int amount, int progressAmount, InfoBubbleView* infoBubbleView,
              ILocalizationProvider* localization);
    void Describe(auto& field) {
        LevelGoalView::Describe(field);
        field("Progress", _progressAmountText);
        field("Cross", _crossObject);
    }

private:
    Ref<Label> _progressAmountText;
    Ref<SceneObject> _crossObject;
};

class ProgressLevelGoalContainerView final : public Component {
public:
    void Init(GoalType goalType, int target, int progress, InfoBubbleView* infoBubbleView,
              ILocalizationProvider* localization);
    void OnFieldsRead() override { Object().FillWhenEmpty(_goalViews); }
    void Describe(auto& field) { field("Goals", _goalViews); }

private:
    std::vector<Ref<ProgressLevelGoalView>> _goalViews;
};

/// Smaller ones, made where they are needed.
class ProgressViewPrefabTypeProvider final {
public:
    /// Undefined when there is none.
    PrefabType GetPrefabTypeByGoalType(GoalType goalType) const;
};
