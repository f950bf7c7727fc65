// The columns of the content tables, as migrations make them. The pristine database has the same ones in the same
// order.
#pragma once
#include <string>
#include <vector>

namespace ContentTables {
inline const std::string Key = R"("Id" integer NOT NULL PRIMARY KEY AUTOINCREMENT)";
inline const std::vector<std::string> Config{R"("ConfigType" integer)", R"("Json" varchar)", Key};
inline const std::vector<std::string> Kitchens{R"("KitchenNameType" integer)", R"("Cost" integer)", R"("JSON" varchar)",
                                               Key};
inline const std::vector<std::string> Levels{R"("KitchenNameType" integer)", R"("LevelNumber" integer)",
                                             R"("LevelModelJson" varchar)", Key};
inline const std::vector<std::string> Quests{Key, R"("QuestID" varchar)", R"("QuestModelJson" varchar)"};
} // namespace ContentTables
