// What a level of the long road changes: a won one leads further, a lost one back, unless the player has paid to stay.
#pragma once
#include "game/level/leave_level.h"
#include "game/level/win_listener.h"

class AlternativeLevelProgressApplicator;
class AlternativeLevelsKitchenCoreModelsInformer;
class Database;

class AlternativeLevelProgressSaver final : public IKitchenWinEventListener, public IUserLoseAttemptHandler {
public:
    struct Services {
        AlternativeLevelProgressApplicator& Progress;
        ILevelResultProvider& LevelResult;
        AlternativeLevelsKitchenCoreModelsInformer& Levels;
        Database& Save;
    };
    explicit AlternativeLevelProgressSaver(const Services& services) : _services(services) {}
    /// The game was closed in the middle of a level: it counts as lost.
    void TryLoseProgress();
    void OnWinLevel(const LevelResultModel& levelResult) override;
    void OnLoseAttempt(const LevelResultModel& levelResult) override;

private:
    Services _services;
};
