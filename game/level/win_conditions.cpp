#include "game/level/win_conditions.h"

#include "engine/base/text.h"
#include "game/content/config/visitor_level_model.h"
#include "game/content/config/what_is_played.h"
#include "game/level/boosters/freeze_booster.h"
#include "game/level/earnings/level_money.h"
#include "game/level/goal_bar.h"
#include "game/level/level_parameters.h"
#include "game/tutorials/tutorial_facade.h"

::GoalType TutorialWinConditionStrategy::GoalType() const { return _informer.LevelParametersProvider().Goal(); }

void TutorialWinConditionStrategy::Initialize() {
    switch (GoalType()) {
    case GoalType::Money:
        _money.OnMoneyCountChanged().SubscribeKeyed(this, &TutorialWinConditionStrategy::OnMoneyCountChanged);
        break;
    case GoalType::Likes:
    case GoalType::Dishes: break;
    default:
        throw std::invalid_argument(Format("Can not create win condition strategy for Primary goal {0}!", GoalType()));
    }
    _targetValue = _informer.LevelParametersProvider().CurrentGoalTargetCount();
    _freezeBooster.OnFreezeBooster().SubscribeKeyed(this, &TutorialWinConditionStrategy::OnFreezeBooster);
}

void TutorialWinConditionStrategy::SetCurrentValue(int value) {
    _currentValue = value;
    if (_view) _view->UpdateProgress(_currentValue, _targetValue);
    if (_currentValue >= _targetValue) _conditionFulfilled = true;
}

// ---- What counts

void TutorialWinConditionStrategy::OnMoneyCountChanged() {
    constexpr float ShareForLesson = 0.7f;
    SetCurrentValue(_money.TotalMoney());
    if (_targetValue <= 0 || static_cast<float>(_currentValue) / static_cast<float>(_targetValue) >= ShareForLesson)
        _tutorials.OnTutorialEvent(TutorialStartEventType::Earn70PercentMoney, {});
}

void TutorialWinConditionStrategy::VisitorReceiveDish() {
    if (GoalType() == GoalType::Dishes) SetCurrentValue(_currentValue + 1);
}

void TutorialWinConditionStrategy::OrderComplete(VisitorMood visitorMood) {
    if (GoalType() == GoalType::Likes && visitorMood == VisitorMood::Happy) SetCurrentValue(_currentValue + 1);
}

void TutorialWinConditionStrategy::Win() {
    if (std::exchange(_isWon, true)) return;
    _conditionFulfilled = true;
    _onWin();
}

// ---- What is seen

void TutorialWinConditionStrategy::InitView(ILevelConditionProgressView& view) {
    _view = &view;
    view.UpdateProgress(_currentValue, _targetValue);
}

void TutorialWinConditionStrategy::OnFreezeBooster(bool isFreezing) {
    if (_view) _view->SetFreezing(isFreezing);
}

SceneObject* TutorialWinConditionStrategy::ProgressBarTransform() const {
    return _view ? _view->ProgressBarTransform() : nullptr;
}
