#include "game/ui/level_screens/goal_progress_views.h"

#include "engine/scene/component_class.h"

COMPONENT(ProgressLevelGoalView)
COMPONENT(ProgressLevelGoalContainerView)

void ProgressLevelGoalView::Init(GoalType goalType, int amount, int progressAmount, InfoBubbleView* infoBubbleView,
                                 ILocalizationProvider* localization) {
    if (!ShowFor(goalType, amount, infoBubbleView, localization) || !AmountText() || !_progressAmountText) return;
    _progressAmountText->SetText(std::to_string(progressAmount));
    if (progressAmount < amount) return;
    if (_crossObject) _crossObject->SetActive(false);
    _progressAmountText->SetStyle(AmountText()->Style());
    _progressAmountText->SetColor(AmountText()->Color());
}

void ProgressLevelGoalContainerView::Init(GoalType goalType, int target, int progress, InfoBubbleView* infoBubbleView,
                                          ILocalizationProvider* localization) {
    for (const auto& view : _goalViews) view->Init(goalType, target, progress, infoBubbleView, localization);
}

PrefabType ProgressViewPrefabTypeProvider::GetPrefabTypeByGoalType(GoalType goalType) const {
    switch (goalType) {
    case GoalType::Money: return PrefabType::WinConditionMoneyProgressCompact;
    case GoalType::Likes: return PrefabType::WinConditionLikesProgressCompact;
    case GoalType::Dishes: return PrefabType::WinConditionDishesProgressCompact;
    }
    return PrefabType::Undefined;
}
