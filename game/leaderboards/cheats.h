// The leagues as developers want them: a season that begins now. What else they need is there for the game itself:
// LeaderboardLauncher (startup.h), LeaderboardPointApplier (points.h), and the commands for the server
// (client/commands.h), which the one that comes with the game obeys when IsCheatEnabled is set.
#pragma once

class ConfigProvider;
class LeaderboardConfigProvider;

struct LeaderboardUpdateCalendarDateDefCheat {
    ConfigProvider& Documents;
    LeaderboardConfigProvider& Config;

    /// From an hour ago on, for a day, unless a season runs. The next Launch begins it.
    void TryInsertDate() const;
};
