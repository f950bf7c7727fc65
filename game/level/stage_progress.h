// What has happened in each level: how often it was played and left, and whether it was won.
#pragma once
#include "game/frame/signals/signals.h"
#include "game/storage/tables/level_progress_tables.h"

class IStageProgressProvider {
public:
    virtual ~IStageProgressProvider() = default;
    /// A new row is stored at once. Changes are kept by Save.
    virtual LevelStatisticsProgressModel& GetProgress(DistrictType district, int level) = 0;
    virtual void Save(LevelStatisticsProgressModel& progress) = 0;
    virtual void SetLastPlayedStage(DistrictType district, int level) = 0;
    virtual void SetLastWonLevel(DistrictType district, int level) = 0;
    // Both are null for a new player.
    virtual const LevelStatisticsProgressModel* LastPlayedLevelStatistics() const = 0;
    virtual const LevelStatisticsProgressModel* LastWonLevelStatistics() const = 0;
};

class StageProgressProvider final : public IStageProgressProvider {
public:
    explicit StageProgressProvider(ILevelStatisticsProgressDataTableProvider& table);
    LevelStatisticsProgressModel& GetProgress(DistrictType district, int level) override;
    void Save(LevelStatisticsProgressModel& progress) override { SaveRow(_table, progress); }
    void SetLastPlayedStage(DistrictType district, int level) override;
    void SetLastWonLevel(DistrictType district, int level) override;
    const LevelStatisticsProgressModel* LastPlayedLevelStatistics() const override { return _lastPlayed; }
    const LevelStatisticsProgressModel* LastWonLevelStatistics() const override { return _lastWon; }

private:
    using Level = std::pair<DistrictType, int>;
    LevelStatisticsProgressModel* Find(LevelInfo info);
    /// One level at a time has this mark.
    void MoveMark(LevelInfo mark, LevelStatisticsProgressModel*& holder, LevelStatisticsProgressModel& next);

    ILevelStatisticsProgressDataTableProvider& _table;
    std::map<Level, std::unique_ptr<LevelStatisticsProgressModel>> _progress;
    std::vector<std::unique_ptr<LevelStatisticsProgressModel>> _otherRows; // old saves have several of one level
    LevelStatisticsProgressModel* _lastPlayed;
    LevelStatisticsProgressModel* _lastWon;
};

/// Follows the results of the story's levels.
class StageProgressLevelResultHandler final : public IChangeLevelResultListener {
public:
    explicit StageProgressLevelResultHandler(IStageProgressProvider& stageProgress) : _stageProgress(stageProgress) {}
    bool IsSingleSignalTracked() const override { return false; }
    void NotifySignal(const ChangeLevelResultSignal& signal) override;

private:
    IStageProgressProvider& _stageProgress;
};
