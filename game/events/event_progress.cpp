#include "game/events/event_progress.h"

static int CountOf(GameEventTarget target, const std::vector<GameEventStageTargetModel>& targets) {
    auto found = std::ranges::find(targets, target, &GameEventStageTargetModel::Target);
    return found == targets.end() ? 0 : found->Count;
}
static int SumOf(const std::vector<GameEventStageTargetModel>& targets) {
    int sum = 0;
    for (const GameEventStageTargetModel& one : targets) sum += one.Count;
    return sum;
}

GameEventProgress::GameEventProgress(std::vector<GameEventStage> stages, GameEventProgressRef model)
    : _stages(std::move(stages)), _model(std::move(model)) {
    RemoveSurplusStages();
}

void GameEventProgress::RemoveSurplusStages() {
    if (_model->StagesProgress.size() > _stages.size()) _model->StagesProgress.resize(_stages.size());
}

// ---- What there is

const GameEventStage* GameEventProgress::Stage(int stage) const {
    return stage >= 0 && stage < StageCount() ? &_stages[stage] : nullptr;
}

const StageProgressModel* GameEventProgress::Progress(int stage) const {
    const auto& reached = _model->StagesProgress;
    return stage >= 0 && stage < static_cast<int>(reached.size()) ? &reached[stage] : nullptr;
}

int GameEventProgress::GetCompletedStagesCount() const {
    const auto& reached = _model->StagesProgress;
    return static_cast<int>(reached.size()) - (reached.empty() || reached.back().IsCompleted ? 0 : 1);
}

int GameEventProgress::GetStageProgress(int stage, GameEventTarget target) const {
    const StageProgressModel* progress = Progress(stage);
    return progress ? CountOf(target, progress->TargetProgress) : 0;
}
int GameEventProgress::GetStageProgressAmountTarget(int stage) const {
    const StageProgressModel* progress = Progress(stage);
    return progress ? SumOf(progress->TargetProgress) : 0;
}
int GameEventProgress::GetTotalProgress(GameEventTarget target) const {
    int sum = 0;
    for (const StageProgressModel& one : _model->StagesProgress) sum += CountOf(target, one.TargetProgress);
    return sum;
}
int GameEventProgress::GetStageTargetCount(int stage, GameEventTarget target) const {
    const GameEventStage* found = Stage(stage);
    return found ? CountOf(target, found->Targets) : 0;
}
int GameEventProgress::GetTotalTargetCount(int stage) const {
    const GameEventStage* found = Stage(stage);
    return found ? SumOf(found->Targets) : 0;
}
const std::vector<ShopProduct>& GameEventProgress::GetStageRewards(int stage) const {
    static const std::vector<ShopProduct> none;
    const GameEventStage* found = Stage(stage);
    return found ? found->Rewards : none;
}

// ---- What changes it

void GameEventProgress::AddProgress(GameEventTarget target, int count) {
    RemoveSurplusStages();
    auto& reached = _model->StagesProgress;
    _model->Rewards.clear();
    if (_stages.empty()) return;
    if (reached.empty()) reached.emplace_back();
    StageProgressModel& current = reached.back();
    if (!current.IsCompleted) {
        auto found = std::ranges::find(current.TargetProgress, target, &GameEventStageTargetModel::Target);
        if (found == current.TargetProgress.end()) found = current.TargetProgress.insert(found, {target, 0});
        found->Count += count;
        current.IsCompleted = CanBeCompleted(current);
    }
    if (!current.IsCompleted) return;
    _model->Rewards = GetStageRewards(CurrentStageIndex());
    if (HasNextStage()) reached.push_back({CurrentStageIndex() + 1, {}, false});
}

bool GameEventProgress::CanBeCompleted(const StageProgressModel& progress) const {
    return std::ranges::all_of(_stages[CurrentStageIndex()].Targets, [&](const GameEventStageTargetModel& goal) {
        return CountOf(goal.Target, progress.TargetProgress) >= goal.Count;
    });
}

void GameEventProgress::StartEvent(const DateTime& startDate) {
    _model->Rewards.clear();
    _model->StagesProgress.clear();
    _model->EventNumber++;
    _model->StartDate = startDate;
}
