// What happens only once or a few times at certain levels, such as the question for a rating.
#pragma once
#include "engine/base/fields.h"
#include "game/names/district_type.h"
#include "game/storage/data_table.h"

ENUM(LevelEventType, None = 0, ShowRateUsWindow = 10)

struct LevelEventModel : DatabaseModel {
    DistrictType District{};
    int LevelNumber = 0;
    int FiredAmount = 0;
    LevelEventType LevelEvent = LevelEventType::None;

    FIELDS_AFTER(DatabaseModel, District, LevelNumber, FiredAmount, LevelEvent)
};

class ILevelEventDataTableProvider : public virtual IDatabaseTableProvider<LevelEventModel> {
public:
    virtual Rows<LevelEventModel> GetLevelEvent() = 0;
    virtual Rows<LevelEventModel> GetLevelEvent(DistrictType district) = 0;
    virtual Rows<LevelEventModel> GetLevelEvent(DistrictType district, int level) = 0;
    /// Null when it has never happened there.
    virtual std::unique_ptr<LevelEventModel> GetLevelEvent(DistrictType district, int level,
                                                           LevelEventType levelEvent) = 0;
    virtual bool IsExist(DistrictType district, int level, LevelEventType levelEvent) = 0;
};

class LevelEventDataTableProvider final : public ProgressDataTableProvider<LevelEventModel>,
                                          public ILevelEventDataTableProvider {
public:
    using ProgressDataTableProvider::ProgressDataTableProvider;
    Rows<LevelEventModel> GetLevelEvent() override { return Table().All(); }
    Rows<LevelEventModel> GetLevelEvent(DistrictType district) override {
        return Where(Column("District") == district).All();
    }
    Rows<LevelEventModel> GetLevelEvent(DistrictType district, int level) override {
        return Where(OfLevel(district, level)).All();
    }
    std::unique_ptr<LevelEventModel> GetLevelEvent(DistrictType district, int level,
                                                   LevelEventType levelEvent) override {
        return Where(OfLevel(district, level) && Column("LevelEvent") == levelEvent).First();
    }
    bool IsExist(DistrictType district, int level, LevelEventType levelEvent) override {
        return GetLevelEvent(district, level, levelEvent) != nullptr;
    }

private:
    static Condition OfLevel(DistrictType district, int level) {
        return Column("District") == district && Column("LevelNumber") == level;
    }
};

/// Says that an event is over for good. Which one is not stored, so a single row ends all events.
struct FinishedLevelEventModel : DatabaseModel {
    LevelEventType LevelEvent = LevelEventType::None;
};

class IFinishedLevelEventDataTableProvider : public virtual IDatabaseTableProvider<FinishedLevelEventModel> {
public:
    virtual bool IsExist(LevelEventType levelEvent) = 0;
};

class FinishedLevelEventDataTableProvider final : public ProgressDataTableProvider<FinishedLevelEventModel>,
                                                  public IFinishedLevelEventDataTableProvider {
public:
    using ProgressDataTableProvider::ProgressDataTableProvider;
    bool IsExist(LevelEventType) override { return Table().Count() > 0; }
};
