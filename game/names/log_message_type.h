// The categories of log lines. Settings hold sets of them.
#pragma once
#include "engine/base/enumerations.h"

ENUM(LogMessageType, None = 0, PiggyBank = 1, RemoteConfigs = 2, Info = 4, Dishware = 8, Characters = 16, Analytic = 32,
     Notifications = 64, GameEvents = 128, GiftsCalendar = 256, Leaderboard = 512, Offers = 1024,
     TournamentBoats = 2048, ForceUpdate = 4096, TournamentBoatsBots = 8192)
