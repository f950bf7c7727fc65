// How far the player has come in one event: his saved record, seen beside the stages that designers have planned.
// Nobody else changes the stages of the record.
#pragma once
#include "game/events/event_config.h"

class GameEventProgress {
public:
    /// A record with more stages than there are loses the last ones.
    GameEventProgress(std::vector<GameEventStage> stages, GameEventProgressRef model);

    BaseGameEventProgressModel& Model() const { return *_model; }
    /// The record of one kind of event.
    template <class T>
    T& As() const {
        return dynamic_cast<T&>(*_model);
    }

    int StageCount() const { return static_cast<int>(_stages.size()); }
    /// The first one, also when nothing has been reached yet.
    int CurrentStageIndex() const { return std::max<int>(static_cast<int>(_model->StagesProgress.size()) - 1, 0); }
    bool HasNextStage() const { return CurrentStageIndex() + 1 < StageCount(); }
    int GetCompletedStagesCount() const;
    /// Whether there is nothing left to be reached.
    bool IsComplete() const { return StageCount() > 0 && GetCompletedStagesCount() == StageCount(); }

    // What has been counted, and the goals. For a stage that there is not it is nothing.

    int GetStageProgress(int stage, GameEventTarget target) const;
    int GetCurrentStageProgress(GameEventTarget target) const { return GetStageProgress(CurrentStageIndex(), target); }
    /// Of all targets together.
    int GetStageProgressAmountTarget(int stage) const;
    /// In all stages together.
    int GetTotalProgress(GameEventTarget target) const;
    int GetStageTargetCount(int stage, GameEventTarget target) const;
    /// Of all targets together.
    int GetTotalTargetCount(int stage) const;
    const std::vector<ShopProduct>& GetStageRewards(int stage) const;
    /// Of the stage that was completed with the latest step.
    const std::vector<ShopProduct>& GetCurrentSavedRewards() const { return _model->Rewards; }

    /// Counts something in the current stage. A completed one opens the next one and leaves its rewards in the record.
    void AddProgress(GameEventTarget target, int count);
    void StartEvent(const DateTime& startDate);

private:
    const GameEventStage* Stage(int stage) const;
    const StageProgressModel* Progress(int stage) const;
    void RemoveSurplusStages();
    bool CanBeCompleted(const StageProgressModel& progress) const;

    std::vector<GameEventStage> _stages;
    GameEventProgressRef _model;
};
