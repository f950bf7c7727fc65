// A stage of the road in a window: its five levels, the golden way through them, and the chest behind the last one.
#pragma once
#include "game/alternative_levels/pawns.h"
#include "game/ui/level_screens/stage_progress_view.h"

class ILocalizationProvider;
struct AlternativeLevelStages;

class AlternativeLevelProgressView final : public BaseLevelProgressView {
public:
    /// As far as the player has come in it.
    void InitProgressView(const AlternativeLevelStages& stages, ILocalizationProvider& localization);

    /// Their numbers, and the chest.
    void ShowStage(int startNumber, int stage, int totalStages);
    /// So many of the five are won.
    void ShowWon(int levels);
    static float ShareOf(int wonLevels) { return static_cast<float>(wonLevels) / 4; }
    AltLevelPawnView& Pawn(int index) const { return *_levelPawns.at(static_cast<size_t>(index)); }

    void OnCreated() override;
    void Describe(auto& field) {
        BaseLevelProgressView::Describe(field);
        field("Pawns", _levelPawns, Required);
        field("Boxes", _stageObjects);
        field("Stage", _stageProgress, Required);
        field("StageKey", _stageKey);
        field("Bubble", _rewardBubbleView, Required);
        field("ShowBubble", _showBubbleButton, Required);
    }

private:
    std::vector<Ref<AltLevelPawnView>> _levelPawns;
    std::vector<Ref<SceneObject>> _stageObjects; // none where the chest moves by itself
    Ref<Label> _stageProgress;
    std::string _stageKey = "wnd.AlternativeLevels.stage";
    Ref<RewardBubbleView> _rewardBubbleView;
    Ref<Button> _showBubbleButton;
};

/// Which of the boxes, counted from 0, belongs to a stage: one of its own for each, and the last one for a short road.
size_t BoxOfStage(int stage, int totalStages, size_t boxes);
