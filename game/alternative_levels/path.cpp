#include "game/alternative_levels/path.h"

#include "engine/device/touch.h"
#include "engine/scene/component_class.h"
#include "engine/scene/scene.h"
#include "game/alternative_levels/alternative_level_progress.h"
#include "game/city/camera/city_camera.h"

COMPONENT(AlternativeLevelRewardView)
COMPONENT(AltLevelScenePawnHolder)

// ---- A chest

void AlternativeLevelRewardView::Init(bool isActive) {
    Object().SetActive(true);
    _picture->SetColor(isActive ? Color{1, 1, 1, 1} : _noneActiveColor);
    _glow->SetActive(isActive);
    _ready->SetActive(!isActive);
}

static Vector2 OnScreen(const SceneObject& place) {
    return place.Scene()->MainCamera()->ToScreen(place.Position().XY());
}
Vector2 AlternativeLevelRewardView::RewardBubbleScreenPosition() const { return OnScreen(*_bubblePosition); }
Vector2 AlternativeLevelRewardView::RewardBoxScreenPosition() const { return OnScreen(*_boxPosition); }

// ---- A way

void AltLevelScenePawnHolder::InitializeScene(int currentIndex) {
    SetCurrentLevelIndex(_levelPawns, currentIndex);
    const AltLevelPawnView& next = *_levelPawns[static_cast<size_t>(std::clamp(currentIndex, 0, PawnAmount() - 1))];
    _mark->SetPosition(next.MarkPosition());
    _mark->SetActive(false);
    for (const auto& box : _rewardViews) box->Hide();
}

// ---- The one that is walked

/// As long as the road, or the first one that is longer.
static AltLevelScenePawnHolder* Choose(const std::vector<AltLevelScenePawnHolder*>& ways, int levels) {
    auto isLongEnough = [levels](auto* way) { return way->PawnAmount() >= levels; };
    auto fits = std::ranges::find(ways, levels, &AltLevelScenePawnHolder::PawnAmount);
    if (fits == ways.end()) fits = std::ranges::find_if(ways, isLongEnough);
    return fits == ways.end() ? ways.front() : *fits;
}

// The container hands out lists by value.
// NOLINTNEXTLINE(performance-unnecessary-value-param)
AltLevelSceneController::AltLevelSceneController(CityCamera& camera, std::vector<AltLevelScenePawnHolder*> ways,
                                                 const AlternativeLevelProgressApplicator& progress)
    : _camera(camera), _way(Choose(ways, static_cast<int>(progress.TotalLevels().size()))) {
    for (AltLevelScenePawnHolder* way : ways) way->Object().SetActive(way == _way);
    _way->InitializeScene(progress.CurrentIndex());
}

void AltLevelSceneController::SetCameraCurrentPosition() { _camera.SetPosition(_way->MotoMark().Position().XY()); }

void AltLevelSceneController::InitRewardView(int currentStage) {
    int box = 0;
    for (const auto& view : _way->RewardViews()) view->Init(box++ >= currentStage - 1);
}

AlternativeLevelRewardView* AltLevelSceneController::GetRewardView(int rewardStage) const {
    const auto& boxes = _way->RewardViews();
    bool exists = rewardStage >= 1 && rewardStage <= static_cast<int>(boxes.size());
    return exists ? boxes[static_cast<size_t>(rewardStage) - 1].Get() : nullptr;
}

void AltLevelSceneController::StartWatchRewardTap() {
    Touch::Tap().SubscribeKeyed(this, &AltLevelSceneController::OnTap);
}
void AltLevelSceneController::ExitScene() { Touch::Tap().Unsubscribe(this, &AltLevelSceneController::OnTap); }

void AltLevelSceneController::OnTap(Finger& finger) {
    if (finger.BeganOverUi) return;
    Vector2 point = _camera.ToWorld(finger.Position);
    int stage = 0;
    for (const auto& box : _way->RewardViews()) {
        stage++;
        if (box->Contains(point)) return ClickRewardEvent(stage, box->RewardBubbleScreenPosition());
    }
}
