// Makes the quests of the game out of the story that designers write in assets/story/CookingCity.json. How it is
// written stands at the top of that file.
//
// The build tells about people, faces, buildings and texts that do not exist, buildings that change out of turn, quests
// that wait for each other, and more than two that are open at once. A chapter must be paid with the stars that the
// levels have given by the end of its restaurant.
#pragma once
#include "engine/data/json_document.h"
#include "game/city/map/map_models.h"
#include "game/content/loading/quest_icons.h"
#include "game/quests/quest_chain.h"
#include "game/ui/story/dialogue_resources.h"

#include <filesystem>
#include <map>

class Problems;

/// The identity of each quest, by its name in the story.
using QuestNames = std::map<std::string, std::string, std::less<>>;

struct MadeStory {
    GlobalMetaQuestChainDataModel Chain;
    std::vector<MetaQuestDataModel> Quests; // in the order of the story
    QuestNames Names;
    QuestSpriteBindingModelHolder Icons;
    DialogueBacksModelHolder Backs;
};

struct StorySources {
    std::filesystem::path Assets;
    JsonValue Plan; // of the town
    const TileMapDistrictModel& Map;
    const std::map<KitchenNameType, int>& Levels; // so many has each restaurant; each gives a star
};

MadeStory MakeStory(const JsonValue& story, const StorySources& sources, Problems& problems);
