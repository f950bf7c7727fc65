// Whether it is always good to buy: each grade that the shop sells by a level is tried there, with it and without.
#pragma once
#include "game/content/config/kitchen_level_model.h"

/// Tells those that make a level harder for a usual player. True: there are none.
bool TellPurchases(const std::vector<KitchenLevelModel>& levels, int seeds);
