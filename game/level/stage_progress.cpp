#include "game/level/stage_progress.h"

#include "game/level/level_result.h"

StageProgressProvider::StageProgressProvider(ILevelStatisticsProgressDataTableProvider& table)
    : _table(table), _lastPlayed(Find(LevelInfo::LastPlayed)), _lastWon(Find(LevelInfo::LastWon)) {}

LevelStatisticsProgressModel* StageProgressProvider::Find(LevelInfo info) {
    for (const auto& [level, progress] : _progress)
        if (Has(progress->LevelInfo.Get(), info)) return progress.get();
    std::unique_ptr<LevelStatisticsProgressModel> stored = _table.GetStageByInfo(info);
    if (!stored) return nullptr;
    std::unique_ptr<LevelStatisticsProgressModel>& place = _progress[{stored->District, stored->LevelNumber}];
    if (place) _otherRows.push_back(std::move(place));
    place = std::move(stored);
    return place.get();
}

LevelStatisticsProgressModel& StageProgressProvider::GetProgress(DistrictType district, int level) {
    std::unique_ptr<LevelStatisticsProgressModel>& progress = _progress[{district, level}];
    if (!progress) progress = _table.GetProgress(district, level);
    if (!progress) {
        progress = std::make_unique<LevelStatisticsProgressModel>();
        progress->District = district;
        progress->LevelNumber = level;
        Save(*progress);
    }
    return *progress;
}

void StageProgressProvider::MoveMark(LevelInfo mark, LevelStatisticsProgressModel*& holder,
                                     LevelStatisticsProgressModel& next) {
    if (holder && holder != &next) {
        holder->LevelInfo = Without(holder->LevelInfo.Get(), mark);
        Save(*holder);
    }
    next.LevelInfo = next.LevelInfo.Get() | mark;
    Save(next);
    holder = &next;
}

void StageProgressProvider::SetLastPlayedStage(DistrictType district, int level) {
    MoveMark(LevelInfo::LastPlayed, _lastPlayed, GetProgress(district, level));
}

void StageProgressProvider::SetLastWonLevel(DistrictType district, int level) {
    LevelStatisticsProgressModel& progress = GetProgress(district, level);
    progress.Completed = true;
    MoveMark(LevelInfo::LastWon, _lastWon, progress);
}

void StageProgressLevelResultHandler::NotifySignal(const ChangeLevelResultSignal& signal) {
    const LevelResultModel& result = signal.LevelResultModel;
    if (result.LevelType == LevelType::Alternative) return; // it lies beside the story
    if (result.Status == LevelResultStatus::Started)
        _stageProgress.SetLastPlayedStage(result.DistrictType, result.LevelNumber);
    if (result.Status == LevelResultStatus::Won)
        _stageProgress.SetLastWonLevel(result.DistrictType, result.LevelNumber);
}
