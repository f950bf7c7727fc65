#include "game/content/kitchen_cooking_model.h"

#include "engine/base/describe.h"

DESCRIBED(KitchenCookingModel)
