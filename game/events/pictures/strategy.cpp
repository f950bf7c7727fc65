#include "game/events/pictures/strategy.h"

#include "engine/base/describe.h"
#include "game/frame/scenes/load_scene.h"
#include "game/level/level_result.h"
#include "game/ui/windows/level_card_feature.h"

GAME_EVENT_PROGRESS(PictureGameEventProgressModel)

void PictureGameEventProgressModel::DropProgress() {
    BaseGameEventProgressModel::DropProgress();
    NeedLoadSceneFirst = false;
    WinStreak = 0;
    FinishedPicturesId.clear();
}

std::unique_ptr<BaseGameEventExecutionStrategy>
PicturesEvent::Create(const BaseGameEventExecutionStrategy::Services& services) {
    return std::make_unique<PaintPictureExecutionStrategy>(services, _levelResult.LevelResultModel());
}

void PicturesEvent::OnCardIconTapped(ILevelCard& card) {
    card.Leave();
    _scenes.LoadScene(SceneType::EventPicture, KitchenNameType::None);
}

/// Whoever has closed the game in a level has lost that one.
PaintPictureExecutionStrategy::PaintPictureExecutionStrategy(const Services& services,
                                                             const LevelResultModel& lastLevel)
    : BaseGameEventExecutionStrategy(services) {
    PaintPictureExecutionStrategy::OnLoseAttempt(lastLevel);
}

void PaintPictureExecutionStrategy::StartEvent() {
    Progress().FinishedPicturesId.clear();
    Progress().UpdateType = PictureUpdateType::None;
    BaseGameEventExecutionStrategy::StartEvent();
}

// ---- A won level

void PaintPictureExecutionStrategy::OnAddProgress(GameEventTarget target, int count) {
    if (count == 0) return;
    PictureGameEventProgressModel& record = Progress();
    int stage = EventProgress().CurrentStageIndex(), wins = EventProgress().GetStageProgressAmountTarget(stage);
    record.WinStreak++;
    record.NeedLoadSceneFirst = true;
    record.PreviousStage = {stage, wins};
    BaseGameEventExecutionStrategy::OnAddProgress(target, count);
    record.StagePreviousProgress = EventProgress().GetStageProgressAmountTarget(EventProgress().CurrentStageIndex());
    record.UpdateType = WhatHasChanged(stage, wins);
}

PictureUpdateType PaintPictureExecutionStrategy::WhatHasChanged(int stage, int wins) const {
    if (EventProgress().IsComplete()) return PictureUpdateType::EventDone;
    if (EventProgress().CurrentStageIndex() > stage) return PictureUpdateType::ChangePicture;
    bool hasGrown = EventProgress().GetStageProgressAmountTarget(stage) > wins;
    return hasGrown ? PictureUpdateType::ChangePictureProgress : PictureUpdateType::None;
}

// ---- A lost one

void PaintPictureExecutionStrategy::OnLoseAttempt(const LevelResultModel& levelResult) {
    if (LosesProgressBy(levelResult)) ResetProgress();
}

void PaintPictureExecutionStrategy::ResetProgress() {
    PictureGameEventProgressModel& record = Progress();
    record.StagePreviousProgress = EventProgress().GetStageProgressAmountTarget(EventProgress().CurrentStageIndex());
    record.WinStreak = 0;
    if (record.StagePreviousProgress > 0) {
        record.StagesProgress.back().TargetProgress.clear();
        record.UpdateType = PictureUpdateType::ResetPictureProgress;
        record.NeedLoadSceneFirst = true;
    }
    TellHandler();
}
