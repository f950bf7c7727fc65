// Makes the scenarios of those who stroll through the town out of what designers write in assets/city/strolls.json: who
// walks from which door to which.
//
// Each walk becomes one scenario for idle people, and one for the moment when the player comes into the town: then they
// are on their way already. At every stop they turn to the player and make a gesture. Before a door each has a place of
// his own, so that nobody stands in another one.
//
// The build tells about people, buildings and quests that do not exist.
#pragma once
#include "engine/data/json_document.h"
#include "game/city/map/map_models.h"
#include "game/quests/character_tasks.h"
#include "tools/content/story.h"

class Problems;

/// The records of the configuration document CharacterTasks. `plan` has the doors of the town.
std::vector<TriggerTaskModel> MakeStrolls(const JsonValue& strolls, const JsonValue& plan,
                                          const TileMapDistrictModel& map, const QuestNames& quests,
                                          Problems& problems);
