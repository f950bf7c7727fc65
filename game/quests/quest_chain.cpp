#include "game/quests/quest_chain.h"

#include "engine/base/describe.h"

DESCRIBED(MetaQuestDataModel)
DESCRIBED(ConvertedQuestModel)
DESCRIBED(GlobalMetaQuestChainDataModel)
