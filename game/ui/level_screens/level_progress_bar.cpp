#include "game/ui/level_screens/level_progress_bar.h"

#include "engine/scene/component_class.h"
#include "engine/ui/ui_motion.h"
#include "game/ui/widgets/goal_snow.h"

COMPONENT(LevelProgressBarView)

void LevelProgressBarView::Init(GoalType goalType) {
    const Ref<SceneObject>* icon = goalType == GoalType::Likes    ? &_likeIcon
                                   : goalType == GoalType::Money  ? &_coinIcon
                                   : goalType == GoalType::Dishes ? &_dishIcon
                                                                  : nullptr;
    if (!icon) return;
    for (const auto& one : {_coinIcon, _likeIcon, _dishIcon}) one->SetActive(one == *icon);
    _currentGoalIcon = *icon;
}

void LevelProgressBarView::SetFreezing(bool isFreezing) { _snowLayer->SetSnow(isFreezing); }

void LevelProgressBarView::UpdateProgress(int currentValue, int targetValue) {
    constexpr float SameProgress = 0.001f;
    _progressCountView->SetProgressValue(currentValue, targetValue);
    if (targetValue == 0) return;
    float progress = static_cast<float>(currentValue) / static_cast<float>(targetValue);
    if (std::abs(_slider->Value() - progress) >= SameProgress) Fill(progress);
}

void LevelProgressBarView::Fill(float progress) {
    constexpr float NearlyFull = 0.99f;
    _filling.Kill();
    if (_fillSpeed <= 0) return _slider->SetValue(progress);
    if (progress < NearlyFull && !_particleSystem->IsPlaying()) _particleSystem->Play();
    float seconds = std::abs(std::min(progress, 1.0f) - _slider->Value()) / _fillSpeed;
    _filling = Sequence(this).Append(SlideTo(_slider, progress, seconds)).Then([this] { _particleSystem->Stop(); });
}

void LevelProgressBarView::AnimateGoalIcon(Vector2 screenPosition) {
    constexpr float FlightTime = 0.7f;
    if (!_currentGoalIcon) return;
    Ref<SceneObject> icon = &_currentGoalIcon->Copy(&Object());
    icon->SetLocalScale(Object().LocalScale());
    icon->SetPosition(screenPosition);
    icon->SetActive(true);
    Vector2 end = _startPos->Position().XY();
    Sequence(icon.Get())
        .Append(MoveXTo(icon, end.X, FlightTime).Easing(Ease::Linear))
        .Join(MoveYTo(icon, end.Y, FlightTime).Easing(Ease::InQuart))
        .Then([icon] { icon->Destroy(); });
}

// ---- What stands for it

void LevelProgressBarViewProxy::SetController(ILevelConditionProgressView& view, GoalType goalType) {
    _bar = &view;
    _goalType = goalType;
}

void LevelProgressBarViewProxy::RemoveController(const ILevelConditionProgressView& view) {
    if (_bar == &view) _bar = nullptr;
}
