// Brings the player to the last level of a restaurant, with all appliances that it can have.
#pragma once
#include "game/level/kitchen_name_type.h"

void VisitKitchen(KitchenNameType kitchen, int grade);
