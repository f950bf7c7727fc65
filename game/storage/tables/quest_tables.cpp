#include "game/storage/tables/quest_tables.h"

#include "engine/base/describe.h"

DESCRIBED(QuestProgressModel)
DESCRIBED(DistrictQuestProgressModel)
DESCRIBED(MetaQuestDataBaseModel)
