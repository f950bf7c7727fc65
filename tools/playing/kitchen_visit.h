// Brings the player to a restaurant: to its first level, with the appliances that this one brings, or with a grade to
// its last level, where all of its appliances stand at that grade. A level can also be named by its number.
#pragma once
#include "game/level/kitchen_name_type.h"

void VisitKitchen(KitchenNameType kitchen, int grade = 0, int level = 0);
