#include "game/content/config/kitchen_cooking_model.h"

#include "engine/base/describe.h"

DESCRIBED(KitchenCookingModel)
