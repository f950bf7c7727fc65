// The road as it lies in its country: a pawn for each level, a chest at the end of each stage, and a mark over the pawn
// that is played next. A tap on a chest tells what is in it.
#pragma once
#include "engine/base/events.h"
#include "engine/scene/touch_area.h"
#include "engine/ui/image.h"
#include "game/alternative_levels/pawns.h"

class AlternativeLevelProgressApplicator;
class CityCamera;
struct Finger;

class AlternativeLevelRewardView final : public Component {
public:
    /// Whoever has got its reward sees it grey, with a sign.
    void Init(bool isActive);
    bool Contains(Vector2 worldPosition) const { return !_ready->IsActive() && _touchArea->Covers(worldPosition); }
    void Hide() { Object().SetActive(false); }
    // Pixels of the screen.
    Vector2 RewardBubbleScreenPosition() const;
    Vector2 RewardBoxScreenPosition() const;

    void Describe(auto& field) {
        field("TouchArea", _touchArea, Required);
        field("Bubble", _bubblePosition, Required);
        field("Box", _boxPosition, Required);
        field("Picture", _picture, Required);
        field("Glow", _glow, Required);
        field("Ready", _ready, Required);
        field("Grey", _noneActiveColor);
    }

private:
    Ref<TouchArea> _touchArea;
    Ref<SceneObject> _bubblePosition, _boxPosition, _glow, _ready;
    Ref<Image> _picture;
    Color _noneActiveColor{0.5f, 0.5f, 0.5f, 1};
};

/// One way through the country. Which one is seen follows from the number of levels.
class AltLevelScenePawnHolder final : public Component {
public:
    int PawnAmount() const { return static_cast<int>(_levelPawns.size()); }
    const std::vector<Ref<AlternativeLevelRewardView>>& RewardViews() const { return _rewardViews; }
    SceneObject& MotoMark() const { return *_mark; }
    void InitializeScene(int currentIndex);

    void Describe(auto& field) {
        field("Pawns", _levelPawns, Required);
        field("Boxes", _rewardViews, Required);
        field("Mark", _mark, Required);
    }

private:
    std::vector<Ref<AltLevelPawnView>> _levelPawns;
    std::vector<Ref<AlternativeLevelRewardView>> _rewardViews;
    Ref<SceneObject> _mark;
};

class AltLevelSceneController final : public Living {
public:
    /// Number of the stage, and where its bubble belongs, in pixels of the screen.
    Event<int, Vector2> ClickRewardEvent;

    AltLevelSceneController(CityCamera& camera, std::vector<AltLevelScenePawnHolder*> ways,
                            const AlternativeLevelProgressApplicator& progress);
    /// The camera looks at the mark.
    void SetCameraCurrentPosition();
    void ChangeMotoMarkActive(bool isActive) { _way->MotoMark().SetActive(isActive); }
    /// All chests are seen; those of the stages before the one before this are open already.
    void InitRewardView(int currentStage);
    /// Null when there is no such stage.
    AlternativeLevelRewardView* GetRewardView(int rewardStage) const;
    void StartWatchRewardTap();
    void ExitScene();

private:
    void OnTap(Finger& finger);

    CityCamera& _camera;
    AltLevelScenePawnHolder* _way;
};
