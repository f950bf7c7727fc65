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

class IAlternativeLevelProgressRequester
    : public virtual IDatabaseTableProvider<AlternativeLevelProgressDataBaseModel> {
public:
    /// A new one, which is not stored yet, for whoever has never been there.
    virtual std::unique_ptr<AlternativeLevelProgressDataBaseModel> GetProgress() = 0;
};

class AlternativeLevelProgressRequester final : public ProgressDataTableProvider<AlternativeLevelProgressDataBaseModel>,
                                                public IAlternativeLevelProgressRequester {
public:
    using ProgressDataTableProvider::ProgressDataTableProvider;
    std::unique_ptr<AlternativeLevelProgressDataBaseModel> GetProgress() override {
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

class IAlternativeLevelProgressInformer {
public:
    virtual ~IAlternativeLevelProgressInformer() = default;
    /// Empty when there is no road.
    virtual const std::vector<AltLevelRecord>& TotalLevels() const = 0;
    /// Of the current level on the whole road; the first one is 0.
    virtual int CurrentIndex() const = 0;
    /// All levels are won, or there is no road.
    virtual bool IsFinished() const = 0;
    virtual AlternativeLevelState State() const = 0;
    virtual std::string ChainId() const = 0;
    virtual const EventPeriodDate& EventPeriod() const = 0;
    virtual const AlternativeLevelStages& StageInfo() const = 0;
    /// Empty when there is no such stage; the first one is 1.
    virtual std::vector<ShopProduct> GetStageReward(int stage) const = 0;

    // Records of levels; empty ones when there are none.

    virtual AltLevelRecord LastLevel() const = 0; // the next one to play
    virtual AltLevelRecord SavePoint() const = 0; // to which a loss leads back
    /// He has paid to stay where he stands.
    virtual bool IsUserSaveLastPoint() const = 0;

    // For the scene of the road.

    virtual bool NeedShowScroll() const = 0;
    /// A stage is complete, and its reward waits.
    virtual bool CanGiveCurrentReward() const = 0;
    /// Whoever has completed a stage stands at the beginning of the next one already.
    int LastCompleteStage() const { return StageInfo().CurrentStage - (IsFinished() ? 0 : 1); }
};

class IAlternativeLevelProgressApplicator : public virtual IAlternativeLevelProgressInformer {
public:
    /// The first look along the road is over.
    virtual void ActivateAlternativeLevelsEvent() = 0;
    virtual void FinishEvent() = 0;
    /// It has been given.
    virtual void GiveUserCurrentReward() = 0;
    virtual void LoseProgress() = 0;
    virtual void MoveNextLevel() = 0;
    virtual void ResetSavedCurrentProgress() = 0;
    /// Whoever walks this road already goes on.
    virtual void StartEvent(const AlternativeLevelEventDate& date) = 0;
    virtual void UserSaveCurrentProgress() = 0;
};

class AlternativeLevelProgressApplicator final : public IAlternativeLevelProgressApplicator {
public:
    AlternativeLevelProgressApplicator(IAlternativeLevelsChainsProvider& chains, IJsonConverter& jsonConverter,
                                       IAlternativeLevelProgressRequester& table, IStageProgressProvider& statistics);

    const std::vector<AltLevelRecord>& TotalLevels() const override;
    int CurrentIndex() const override { return _row->CurrentIndex; }
    bool IsFinished() const override { return IsFinishedAt(CurrentIndex()); }
    AlternativeLevelState State() const override { return _row->State; }
    std::string ChainId() const override { return _row->ChainId; }
    const EventPeriodDate& EventPeriod() const override { return _eventPeriod; }
    const AlternativeLevelStages& StageInfo() const override { return _stage; }
    std::vector<ShopProduct> GetStageReward(int stage) const override;
    AltLevelRecord LastLevel() const override { return LevelAt(CurrentIndex()); }
    AltLevelRecord SavePoint() const override { return LevelAt(_row->SafePointIndex); }
    bool IsUserSaveLastPoint() const override { return _row->LastSavedPointIndex == CurrentIndex(); }
    bool NeedShowScroll() const override { return _shown.NeedShowScroll; }
    bool CanGiveCurrentReward() const override;

    void ActivateAlternativeLevelsEvent() override;
    void FinishEvent() override;
    void GiveUserCurrentReward() override;
    void LoseProgress() override;
    void MoveNextLevel() override;
    void ResetSavedCurrentProgress() override;
    void StartEvent(const AlternativeLevelEventDate& date) override;
    void UserSaveCurrentProgress() override;
    /// Somebody else has written the row.
    void ReloadProgress();

private:
    bool IsFinishedAt(int index) const;
    AltLevelRecord LevelAt(int index) const;
    void Begin(const AlternativeLevelEventDate& date);
    /// The levels of this road count as never played.
    void ResetStatistics();
    void UpdateStage();
    void Save();

    IAlternativeLevelsChainsProvider& _chains;
    IJsonConverter& _jsonConverter;
    IAlternativeLevelProgressRequester& _table;
    IStageProgressProvider& _statistics;
    const AlternativeLevelChainDef* _chain = nullptr;
    std::unique_ptr<AlternativeLevelProgressDataBaseModel> _row;
    AlternativeLevelUIProgress _shown;
    AlternativeLevelStages _stage;
    EventPeriodDate _eventPeriod;
};
