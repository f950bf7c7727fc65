#include "game/alternative_levels/alternative_level_progress.h"

#include "engine/base/describe.h"
#include "game/level/stage_progress.h"
#include "game/storage/json_converter.h"

DESCRIBED(AlternativeLevelProgressDataBaseModel)
DESCRIBED(AlternativeLevelUIProgress)

constexpr int NoPlace = -1;

AlternativeLevelProgressApplicator::AlternativeLevelProgressApplicator(AlternativeLevelsConfigsInformer& chains,
                                                                       IJsonConverter& jsonConverter,
                                                                       AlternativeLevelProgressRequester& table,
                                                                       IStageProgressProvider& statistics)
    : _chains(chains), _jsonConverter(jsonConverter), _table(table), _statistics(statistics) {
    ReloadProgress();
}

void AlternativeLevelProgressApplicator::ReloadProgress() {
    _row = _table.GetProgress();
    _shown = {};
    try {
        if (auto shown = _jsonConverter.Deserialize<AlternativeLevelUIProgress>(_row->ProgressUIJson.Get()))
            _shown = *shown;
    } catch (const std::exception&) {
        Logger::LogException(std::current_exception(), "What the long road has shown cannot be read");
    }
    _eventPeriod = {UDateTime(_row->LastStartUtcDate), UDateTime(_row->LastEndUtcDate)};
    _chain = _row->ChainId->empty() ? nullptr : _chains.GetChain(_row->ChainId);
    UpdateStage();
}

// ---- Where the player stands

const std::vector<AltLevelRecord>& AlternativeLevelProgressApplicator::TotalLevels() const {
    static const std::vector<AltLevelRecord> none;
    return _chain ? _chain->LevelChain : none;
}

bool AlternativeLevelProgressApplicator::IsFinishedAt(int index) const {
    return index >= static_cast<int>(TotalLevels().size());
}

AltLevelRecord AlternativeLevelProgressApplicator::LevelAt(int index) const {
    return IsFinishedAt(index) ? AltLevelRecord() : TotalLevels()[static_cast<size_t>(index)];
}

std::vector<ShopProduct> AlternativeLevelProgressApplicator::GetStageReward(int stage) const {
    bool exists = _chain && stage >= 1 && stage <= static_cast<int>(_chain->Rewards.size());
    return exists ? _chain->Rewards[static_cast<size_t>(stage) - 1].Rewards : std::vector<ShopProduct>();
}

void AlternativeLevelProgressApplicator::UpdateStage() {
    constexpr int LevelsInStage = AlternativeLevelStages::LevelsInStage;
    if (!_chain) return;
    int won = std::min<int>(_row->CurrentIndex, static_cast<int>(_chain->LevelChain.size()));
    int last = IsFinished() ? won - 1 : won; // whoever has won them all still stands at the last one
    _stage.TotalStages = static_cast<int>(_chain->Rewards.size());
    _stage.CurrentStage = last / LevelsInStage + 1;
    _stage.CurrentIndexInsideStage = last % LevelsInStage + 1;
    _stage.Reward = GetStageReward(_stage.CurrentStage);
}

// ---- Levels won and lost

void AlternativeLevelProgressApplicator::MoveNextLevel() {
    if (!_chain) return;
    if (!IsFinished()) _row->CurrentIndex = static_cast<uint8_t>(_row->CurrentIndex + 1);
    _row->LastSavedPointIndex = NoPlace;
    if (!IsFinished() && _row->CurrentIndex % AlternativeLevelStages::LevelsInStage == 0)
        _row->SafePointIndex = _row->CurrentIndex;
    UpdateStage();
    Save();
}

void AlternativeLevelProgressApplicator::LoseProgress() {
    _table.Connection().SaveTogether("a fall on the long road", [this] {
        _row->CurrentIndex = _row->SafePointIndex;
        Save();
        ResetStatistics();
    });
    UpdateStage();
}

void AlternativeLevelProgressApplicator::ResetStatistics() {
    for (const AltLevelRecord& level : TotalLevels()) {
        LevelStatisticsProgressModel& row = _statistics.GetProgress(DistrictType::CookingCity, level.Number().value());
        row.Attempts = row.Outs = row.MinimizeCount = 0;
        row.Completed = false;
        _statistics.Save(row);
    }
}

void AlternativeLevelProgressApplicator::UserSaveCurrentProgress() {
    _row->LastSavedPointIndex = _row->CurrentIndex;
    Save();
}

void AlternativeLevelProgressApplicator::ResetSavedCurrentProgress() {
    _row->LastSavedPointIndex = NoPlace;
    Save();
}

// ---- From its start to its end

void AlternativeLevelProgressApplicator::StartEvent(const AlternativeLevelEventDate& date) {
    _chain = _chains.GetChain(date.ChainId);
    if (!_chain) return;
    if (_row->ChainId != date.ChainId) Begin(date);
    Save();
}

void AlternativeLevelProgressApplicator::Begin(const AlternativeLevelEventDate& date) {
    _shown = {};
    _row->ChainId = _chain->ChainName;
    _row->CurrentIndex = 0;
    _row->SafePointIndex = 0;
    _row->LastSavedPointIndex = NoPlace;
    _row->State = AlternativeLevelState::Active;
    _row->LastStartUtcDate = date.Start;
    _row->LastEndUtcDate = date.End;
    _eventPeriod = date;
    UpdateStage();
}

void AlternativeLevelProgressApplicator::ActivateAlternativeLevelsEvent() {
    _shown.NeedShowScroll = false;
    Save();
}

void AlternativeLevelProgressApplicator::FinishEvent() {
    _table.Connection().SaveTogether("the end of the long road", [this] {
        ResetStatistics();
        _row->LastEndUtcDate = _eventPeriod.End;
        _row->ChainId = std::string();
        _row->SafePointIndex = 0;
        _row->State = AlternativeLevelState::NotActive;
        _row->LastSavedPointIndex = NoPlace;
        Save();
    });
}

// ---- Rewards

bool AlternativeLevelProgressApplicator::CanGiveCurrentReward() const {
    bool isStageComplete = IsFinished() || _stage.CurrentIndexInsideStage == 1;
    bool isGiven = CurrentIndex() == _shown.LastLevelIndexReward + 1;
    return _chain && State() == AlternativeLevelState::Active && CurrentIndex() != 0 && isStageComplete && !isGiven;
}

void AlternativeLevelProgressApplicator::GiveUserCurrentReward() {
    _shown.LastLevelIndexReward = CurrentIndex() - 1;
    Save();
}

void AlternativeLevelProgressApplicator::Save() {
    _row->ProgressUIJson = _jsonConverter.SerializeObject(_shown);
    SaveRow(_table, *_row);
}
