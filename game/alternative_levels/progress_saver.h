// What a level of the long road changes: a won one leads further, a lost one back, unless the player has paid to stay.
#pragma once
#include "game/level/leave_level.h"
#include "game/level/win_listener.h"

class AlternativeLevelsKitchenCoreModelsInformer;
class Database;
class IAlternativeLevelProgressApplicator;

class IAlternativeLevelProgressSaver {
public:
    virtual ~IAlternativeLevelProgressSaver() = default;
    /// He has paid to stay where he stands, and is about to lose the level.
    virtual void SetRefill() = 0;
    /// The game was closed in the middle of a level: it counts as lost.
    virtual void TryLoseProgress() = 0;
};

class AlternativeLevelProgressSaver final : public IAlternativeLevelProgressSaver,
                                            public IKitchenWinEventListener,
                                            public IUserLoseAttemptHandler {
public:
    struct Services {
        IAlternativeLevelProgressApplicator& Progress;
        ILevelResultProvider& LevelResult;
        AlternativeLevelsKitchenCoreModelsInformer& Levels;
        Database& Save;
    };
    explicit AlternativeLevelProgressSaver(const Services& services) : _services(services) {}
    void SetRefill() override;
    void TryLoseProgress() override;
    void OnWinLevel(const LevelResultModel& levelResult) override;
    void OnLoseAttempt(const LevelResultModel& levelResult) override;

private:
    Services _services;
};
