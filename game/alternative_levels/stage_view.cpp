#include "game/alternative_levels/stage_view.h"

#include "engine/scene/component_class.h"
#include "engine/ui/button.h"
#include "game/alternative_levels/alternative_level_progress.h"
#include "game/economy/reward_bubble.h"
#include "game/texts/localization_provider.h"

#include <algorithm>

COMPONENT(AlternativeLevelProgressView)

size_t BoxOfStage(int stage, int totalStages, size_t boxes) {
    int last = static_cast<int>(boxes) - 1;
    if (totalStages == 1) return static_cast<size_t>(last);
    if (stage - 1 > last) Logger::LogError(Format("The long road has no chest for stage {0}", stage));
    return static_cast<size_t>(std::clamp(stage - 1, 0, last));
}

void AlternativeLevelProgressView::OnCreated() {
    _rewardBubbleView->Object().SetActive(false);
    _showBubbleButton->Clicked.Subscribe(this, [this] { _rewardBubbleView->Show(); });
}

void AlternativeLevelProgressView::InitProgressView(const AlternativeLevelStages& stages,
                                                    ILocalizationProvider& localization) {
    _stageProgress->SetText(localization.GetTranslationAndReplaceXAndY(_stageKey, std::to_string(stages.CurrentStage),
                                                                       std::to_string(stages.TotalStages)));
    ShowStage(stages.StartStageNumber(), stages.CurrentStage, stages.TotalStages);
    ShowWon(stages.CurrentIndexInsideStage - 1);
    _rewardBubbleView->Init(stages.Reward, localization);
}

void AlternativeLevelProgressView::ShowStage(int startNumber, int stage, int totalStages) {
    for (const auto& pawn : _levelPawns) pawn->SetLevelNumber(startNumber++);
    if (_stageObjects.empty()) return;
    size_t box = BoxOfStage(stage, totalStages, _stageObjects.size());
    for (size_t i = 0; i < _stageObjects.size(); i++) _stageObjects[i]->SetActive(i == box);
}

void AlternativeLevelProgressView::ShowWon(int levels) {
    SetCurrentLevelIndex(_levelPawns, levels);
    ProgressBar().SetValue(ShareOf(levels));
}
