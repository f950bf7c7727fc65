#include "game/economy/level_chain_gifts.h"

#include "engine/base/describe.h"

DESCRIBED(KitchenGiftsReceivedModel)
