// How far the player has come on the long road: one row of the save. A road consists of stages of five levels. A won
// level takes him one further, a lost one back to the beginning of its stage, and each completed stage pays a reward.
//
// Who changes the progress need not save it. Who changes more than one thing wraps them in Database::SaveTogether.
#pragma once
#include "game/alternative_levels/chains.h"
#include "game/storage/data_table.h"

class IJsonConverter;
class IStageProgressProvider;

/// The numbers are stored.
ENUM(AlternativeLevelState, NotActive = 0, Active = 1)

struct AlternativeLevelProgressDataBaseModel : DatabaseModel {
    Tracked<std::string> ChainId{this};
    Tracked<uint8_t> CurrentIndex{this}; // of the next level; behind the last one when all are won
    Tracked<uint8_t> SafePointIndex{this};
    Tracked<int> LastSavedPointIndex{this, -1}; // where the player has paid to stay; or -1
    Tracked<AlternativeLevelState> State{this};
    Tracked<DateTime> LastStartUtcDate{this}; // of the period in which this road began
    Tracked<DateTime> LastEndUtcDate{this};
    Tracked<std::string> ProgressUIJson{this};

    FIELDS_AFTER(DatabaseModel, ChainId, CurrentIndex, SafePointIndex, LastSavedPointIndex, State, LastStartUtcDate,
                 LastEndUtcDate, ProgressUIJson)
};

class AlternativeLevelProgressRequester final
    : public ProgressDataTableProvider<AlternativeLevelProgressDataBaseModel> {
public:
    using ProgressDataTableProvider::ProgressDataTableProvider;
    /// A new one, which is not stored yet, for whoever has never been there.
    std::unique_ptr<AlternativeLevelProgressDataBaseModel> GetProgress() {
        auto row = Table().First();
        return row ? std::move(row) : std::make_unique<AlternativeLevelProgressDataBaseModel>();
    }
};

/// What the scene of the road has shown already.
struct AlternativeLevelUIProgress {
    int LastLevelIndexReward = -1; // CurrentIndex - 1 when the latest reward was given
    bool NeedShowScroll = true;    // the first look along the road is still to come

    FIELDS(LastLevelIndexReward, NeedShowScroll)
};

/// The stage in which the player stands.
struct AlternativeLevelStages {
    static constexpr int LevelsInStage = AlternativeLevelChainDef::LevelsInStage;

    int CurrentStage = 0; // the first one is 1; 0 while there is none
    int TotalStages = 0;
    int CurrentIndexInsideStage = 0; // of the level; the first one is 1
    std::vector<ShopProduct> Reward; // at its end

    /// Of its first level on the whole road; the first one is 1.
    int StartStageNumber() const { return CurrentStage * LevelsInStage - (LevelsInStage - 1); }
};

class AlternativeLevelProgressApplicator final {
public:
    AlternativeLevelProgressApplicator(AlternativeLevelsConfigsInformer& chains, IJsonConverter& jsonConverter,
                                       AlternativeLevelProgressRequester& table, IStageProgressProvider& statistics);

    /// Empty when there is no road.
    const std::vector<AltLevelRecord>& TotalLevels() const;
    /// Of the current level on the whole road; the first one is 0.
    int CurrentIndex() const { return _row->CurrentIndex; }
    /// All levels are won, or there is no road.
    bool IsFinished() const { return IsFinishedAt(CurrentIndex()); }
    AlternativeLevelState State() const { return _row->State; }
    std::string ChainId() const { return _row->ChainId; }
    const EventPeriodDate& EventPeriod() const { return _eventPeriod; }
    const AlternativeLevelStages& StageInfo() const { return _stage; }
    /// Empty when there is no such stage; the first one is 1.
    std::vector<ShopProduct> GetStageReward(int stage) const;

    // Records of levels; empty ones when there are none.

    AltLevelRecord LastLevel() const { return LevelAt(CurrentIndex()); }       // the next one to play
    AltLevelRecord SavePoint() const { return LevelAt(_row->SafePointIndex); } // to which a loss leads back

    void MoveNextLevel();
    void LoseProgress();
    /// He has paid to stay where he stands.
    bool IsUserSaveLastPoint() const { return _row->LastSavedPointIndex == CurrentIndex(); }
    void UserSaveCurrentProgress();
    void ResetSavedCurrentProgress();

    /// Whoever walks this road already goes on.
    void StartEvent(const AlternativeLevelEventDate& date);
    void FinishEvent();
    /// Somebody else has written the row.
    void ReloadProgress();

    // For the scene of the road.

    /// The first look along it is still to come.
    bool NeedShowScroll() const { return _shown.NeedShowScroll; }
    void ActivateAlternativeLevelsEvent();
    /// A stage is complete, and its reward waits.
    bool CanGiveCurrentReward() const;
    /// That of the last stage.
    bool HasLastReward() const { return IsFinished() && CanGiveCurrentReward(); }
    /// It has been given.
    void GiveUserCurrentReward();
    /// Whoever has completed a stage stands at the beginning of the next one already.
    int LastCompleteStage() const { return _stage.CurrentStage - (IsFinished() ? 0 : 1); }

private:
    bool IsFinishedAt(int index) const;
    AltLevelRecord LevelAt(int index) const;
    void Begin(const AlternativeLevelEventDate& date);
    /// The levels of this road count as never played.
    void ResetStatistics();
    void UpdateStage();
    void Save();

    AlternativeLevelsConfigsInformer& _chains;
    IJsonConverter& _jsonConverter;
    AlternativeLevelProgressRequester& _table;
    IStageProgressProvider& _statistics;
    const AlternativeLevelChainDef* _chain = nullptr;
    std::unique_ptr<AlternativeLevelProgressDataBaseModel> _row;
    AlternativeLevelUIProgress _shown;
    AlternativeLevelStages _stage;
    EventPeriodDate _eventPeriod;
};
