// For developers and robots: makes any level the next one, as if the player had come there by playing.
#pragma once

class Database;
class IDistrictLevelProgressProvider;
class IKitchenLevelModelProvider;
class IProgressProvider;

struct LevelJump {
    IProgressProvider& Progress;
    IDistrictLevelProgressProvider& Districts;
    IKitchenLevelModelProvider& Levels;
    Database& Save;

    /// False when there is no such level.
    bool To(int number) const;
};
