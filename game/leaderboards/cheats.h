// The leagues as developers want them: a season that begins now. What else they need is there for the game itself:
// LeaderboardLauncher (startup.h), LeaderboardPointApplier (points.h), and the commands for the server
// (client/commands.h), which the one that comes with the game obeys when IsCheatEnabled is set.
#pragma once

class ConfigProvider;
class LeaderboardConfigProvider;

class LeaderboardUpdateCalendarDateDefCheat final {
public:
    LeaderboardUpdateCalendarDateDefCheat(ConfigProvider& configs, const LeaderboardConfigProvider& config)
        : _configs(configs), _config(config) {}
    /// From an hour ago on, for a day, unless a season runs. The next Launch begins it.
    void TryInsertDate();

private:
    ConfigProvider& _configs;
    const LeaderboardConfigProvider& _config;
};
