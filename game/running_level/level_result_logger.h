// Writes into the log how a level has ended, and what the player has earned in it.
#pragma once
#include "game/names/level_types.h"

#include <string>

class IMoneyCountProvider;

class ILevelResultLogger {
public:
    virtual ~ILevelResultLogger() = default;
    virtual void LogWin() = 0;
    virtual void LogLose(LoseCondition loseCondition) = 0;
    virtual void LogRestriction(RestrictionType restrictionType) = 0;
};

class LevelResultLogger final : public ILevelResultLogger {
public:
    explicit LevelResultLogger(IMoneyCountProvider& money) : _money(money) {}
    void LogWin() override;
    void LogLose(LoseCondition loseCondition) override;
    void LogRestriction(RestrictionType restrictionType) override;

private:
    void Log(const std::string& what) const;

    IMoneyCountProvider& _money;
};
