// How far the player has come in the levels, and what happened in each of them.
#pragma once
#include "engine/base/fields.h"
#include "game/names/district_type.h"
#include "game/names/kitchen_booster_type.h"
#include "game/storage/data_table.h"

// ---- The districts

struct DistrictLevelProgressModel : DatabaseModel {
    DistrictType District{};
    Tracked<int> MaxAvailableLevel{this};   // the highest open level
    Tracked<int> MaxAvailableKitchen{this}; // the highest open restaurant

    FIELDS_AFTER(DatabaseModel, District, MaxAvailableLevel, MaxAvailableKitchen)
};

class IDistrictLevelProgressDataTableProvider : public virtual IDatabaseTableProvider<DistrictLevelProgressModel> {
public:
    virtual Rows<DistrictLevelProgressModel> GetProgress() = 0;
    /// Null when nothing has been played there.
    virtual std::unique_ptr<DistrictLevelProgressModel> GetProgress(DistrictType district) = 0;
    virtual int GetRecordsAmount() = 0;
};

class DistrictLevelProgressDataTableProvider final : public ProgressDataTableProvider<DistrictLevelProgressModel>,
                                                     public IDistrictLevelProgressDataTableProvider {
public:
    using ProgressDataTableProvider::ProgressDataTableProvider;
    Rows<DistrictLevelProgressModel> GetProgress() override { return Table().All(); }
    std::unique_ptr<DistrictLevelProgressModel> GetProgress(DistrictType district) override {
        return Where(Column("District") == district).First();
    }
    int GetRecordsAmount() override { return Table().Count(); }
};

// ---- The levels that have been played

/// A set of flags: one level is the last played one, and one the last won.
ENUM(LevelInfo, None = 0, LastPlayed = 1, LastWon = 2)

struct LevelStatisticsProgressModel : DatabaseModel {
    DistrictType District{};
    int LevelNumber = 0;
    Tracked<::LevelInfo> LevelInfo{this};
    Tracked<int> Attempts{this};
    Tracked<int> Outs{this};          // times that leaving it has cost a life
    Tracked<int> MinimizeCount{this}; // times that the game went into the background meanwhile
    Tracked<bool> Completed{this};    // won

    FIELDS_AFTER(DatabaseModel, District, LevelNumber, LevelInfo, Attempts, Outs, MinimizeCount, Completed)
};

class ILevelStatisticsProgressDataTableProvider : public virtual IDatabaseTableProvider<LevelStatisticsProgressModel> {
public:
    // Each gives null when there is none.
    virtual std::unique_ptr<LevelStatisticsProgressModel> GetProgress(DistrictType district, int level) = 0;
    /// The first one that has any of these flags.
    virtual std::unique_ptr<LevelStatisticsProgressModel> GetStageByInfo(LevelInfo levelInfo) = 0;
};

class LevelStatisticsProgressDataTableProvider final : public ProgressDataTableProvider<LevelStatisticsProgressModel>,
                                                       public ILevelStatisticsProgressDataTableProvider {
public:
    using ProgressDataTableProvider::ProgressDataTableProvider;
    std::unique_ptr<LevelStatisticsProgressModel> GetProgress(DistrictType district, int level) override {
        return Where(Column("District") == district && Column("LevelNumber") == level).First();
    }
    std::unique_ptr<LevelStatisticsProgressModel> GetStageByInfo(LevelInfo levelInfo) override {
        return Where((Column("LevelInfo") & levelInfo) > 0).First();
    }
};

// ---- The boosters that were used in a level

struct UsedBoostersDataModel : DatabaseModel {
    DistrictType District{};
    int Level = 0;
    ::KitchenBoosterType KitchenBoosterType{};
    Tracked<int> UsedAmount{this};

    FIELDS_AFTER(DatabaseModel, District, Level, KitchenBoosterType, UsedAmount)
};

class IUsedBoostersDataTableProvider : public virtual IDatabaseTableProvider<UsedBoostersDataModel> {
public:
    virtual Rows<UsedBoostersDataModel> GetDataCollection() = 0;
    virtual Rows<UsedBoostersDataModel> GetDataCollection(DistrictType district, int level) = 0;
    /// Null when this one was never used there.
    virtual std::unique_ptr<UsedBoostersDataModel> GetData(DistrictType district, int level,
                                                           KitchenBoosterType boosterType) = 0;
};

class UsedBoostersDataTableProvider final : public ProgressDataTableProvider<UsedBoostersDataModel>,
                                            public IUsedBoostersDataTableProvider {
public:
    using ProgressDataTableProvider::ProgressDataTableProvider;
    Rows<UsedBoostersDataModel> GetDataCollection() override { return Table().All(); }
    Rows<UsedBoostersDataModel> GetDataCollection(DistrictType district, int level) override {
        return Where(OfLevel(district, level)).All();
    }
    std::unique_ptr<UsedBoostersDataModel> GetData(DistrictType district, int level,
                                                   KitchenBoosterType boosterType) override {
        return Where(OfLevel(district, level) && Column("KitchenBoosterType") == boosterType).First();
    }

private:
    static Condition OfLevel(DistrictType district, int level) {
        return Column("District") == district && Column("Level") == level;
    }
};
