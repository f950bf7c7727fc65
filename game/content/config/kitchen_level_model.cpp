#include "game/content/config/kitchen_level_model.h"

#include "engine/base/describe.h"
#include "engine/base/text.h"

DESCRIBED(KitchenLevelModel)

std::string DishwareDescriptor::ToString() const { return Format("{0} {1} {2}", Dishware, CommandType, Grade); }

std::string LevelRewardDescriptor::ToString() const { return Format("[{0} - {1}]", RewardType, Ammount); }
