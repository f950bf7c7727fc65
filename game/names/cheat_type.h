// The tabs of the developers' panel.
#pragma once
#include "engine/base/enumerations.h"

ENUM(CheatType, None = 0, LevelChain = 10, WindowQueue = 20, Notifications = 25, Quests = 30, Tutorials = 40,
     StateTiles = 50, Consumables = 60, Boosters = 70, OfferSystem = 80, Upgrades = 90, GameEvents = 100,
     RemoteConfigs = 110, PiggyBank = 120, GiftsCalendar = 130, LeaderBoard = 140, TournamentBoat = 150,
     AlternativeLevels = 160, CoreGame = 500, Other = 1000)
