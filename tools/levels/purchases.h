// Whether it is always good to buy. A player may buy any grade of what he has, whatever a level recommends.
#pragma once
#include "game/content/config/kitchen_level_model.h"

/// Each grade that the shop sells is tried in each level, with it and without. Tells those that make the level harder
/// for a usual player. True: there are none.
bool TellPurchases(const std::vector<KitchenLevelModel>& levels, int seeds);

/// Purchases drawn by chance: some on top of what the level recommends, others in its place, for as many grades. Tells
/// those with which a usual player wins less than a third as often. True: there are none.
bool TellDrawnPurchases(const std::vector<KitchenLevelModel>& levels, int seeds);
