// For developers and robots: makes any level the next one, as if the player had come there by playing.
#pragma once

class Database;
class IDistrictLevelProgressProvider;
class IKitchenLevelModelProvider;
class IProgressProvider;
class IStageProgressProvider;

struct LevelJump {
    IProgressProvider& Progress;
    IDistrictLevelProgressProvider& Districts;
    IKitchenLevelModelProvider& Levels;
    IStageProgressProvider& Statistics;
    Database& Save;

    /// False when there is no such level.
    bool To(int number) const;
};
