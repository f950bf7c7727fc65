// The boosters: small helps that a player takes into a level or uses in it.
#pragma once
#include "engine/base/enumerations.h"

ENUM(KitchenBoosterType, None = -1, NoSpoil = 0, DoubleMoney = 1, NiceMusic = 2, AutoGive = 3, ExtraTime = 4,
     ExtraClients = 5, SecondChance = 6, ImmediateCook = 7, RefillAwait = 8, SuperDoughnut = 9, Freezing = 10)
