// For features that care for won levels.
#pragma once

struct LevelResultModel;

class IKitchenWinEventListener {
public:
    virtual ~IKitchenWinEventListener() = default;
    /// The result is saved, and the player has his money. What is changed here is saved together with that.
    virtual void OnWinLevel(const LevelResultModel& levelResult) = 0;
};
