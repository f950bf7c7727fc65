// Things that happen only once or a few times, at certain levels: the game asks for a rating.
#pragma once
#include "engine/base/fields.h"
#include "game/storage/tables/level_event_tables.h"

class IProgressProvider;

struct LevelEventBinding {
    DistrictType District = DistrictType::CookingCity;
    int LevelId = 0;
    LevelEventType LevelEvent = LevelEventType::None;

    FIELDS(District, LevelId, LevelEvent)
};

/// The asset "config/level-events".
struct LevelEventsConfigModel {
    std::vector<LevelEventBinding> LevelEventBindings;

    void Describe(auto& field) { field("LevelEventBindings", LevelEventBindings); }
};

class ILevelEventAvailabilityProvider {
public:
    virtual ~ILevelEventAvailabilityProvider() = default;
    /// It belongs to the highest open level, and has not happened there.
    virtual bool IsEventAvailable(LevelEventType levelEvent) = 0;
    /// It has happened, once more.
    virtual void AddEventAtCurrentLevel(LevelEventType levelEvent) = 0;
    /// ... and shall never do so again.
    virtual void DontCallAnymore(LevelEventType levelEvent) = 0;
    virtual int GetEventFiredAmount(LevelEventType levelEvent) = 0;
};

class LevelEventAvailabilityProvider final : public ILevelEventAvailabilityProvider {
public:
    LevelEventAvailabilityProvider(IProgressProvider& progress, const LevelEventsConfigModel& config,
                                   ILevelEventDataTableProvider& events, IFinishedLevelEventDataTableProvider& finished)
        : _progress(progress), _config(config), _events(events), _finished(finished) {}
    bool IsEventAvailable(LevelEventType levelEvent) override;
    void AddEventAtCurrentLevel(LevelEventType levelEvent) override;
    void DontCallAnymore(LevelEventType levelEvent) override;
    int GetEventFiredAmount(LevelEventType levelEvent) override;

private:
    std::unique_ptr<LevelEventModel> Find(LevelEventType levelEvent);

    IProgressProvider& _progress;
    const LevelEventsConfigModel& _config;
    ILevelEventDataTableProvider& _events;
    IFinishedLevelEventDataTableProvider& _finished;
};
