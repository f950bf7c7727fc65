// Makes the database that ships with the game out of what designers write: kitchens, levels and configuration documents
// in assets/; and the map of each district out of its plan. It also checks everything else that they write: texts,
// configuration, templates. The build calls it; whatever is wrong is told with file, line and reason, and then there is
// no new game.
//
//     content PROJECT        the folder of the whole project
#include "engine/base/describe.h"
#include "engine/base/log.h"
#include "engine/data/files.h"
#include "engine/device/data_folder.h"
#include "game/content/config/config_importers.h"
#include "game/frame/settings/common_resource_config.h"
#include "game/frame/settings/main_config.h"
#include "game/frame/settings/shipped_config.h"
#include "game/storage/config_provider.h"
#include "game/storage/json_converter.h"
#include "game/storage/migrations/migration_facade.h"
#include "game/storage/tables/level_content_tables.h"
#include "game/storage/tables/quest_tables.h"
#include "tools/content/city.h"
#include "tools/content/configuration.h"
#include "tools/content/documents.h"
#include "tools/content/files_below.h"
#include "tools/content/levels.h"
#include "tools/content/offers.h"
#include "tools/content/pictures.h"
#include "tools/content/problems.h"
#include "tools/content/story.h"
#include "tools/content/strolls.h"
#include "tools/content/texts.h"
#include "tools/content/upgrade_shop.h"

#include <filesystem>
#include <unistd.h>

namespace fs = std::filesystem;

namespace {

struct Content {
    std::vector<KitchenCookingModel> Kitchens;
    MadeLevels Levels; // in the order of their numbers
    UpgradeShopConfig UpgradeShops;
    std::vector<std::pair<ConfigType, std::string>> Documents;
    MadeStory Story;
};

/// A level is known by its number in every saved game.
void CheckNumbers(const Content& content, const JsonValue& levels) {
    size_t before = content.Levels.Ordinary.size();
    JsonValue first = levels.Member("FirstNumber");
    if (first.AsInt() != static_cast<int>(before) + 1)
        first.Fail(
            fmt::format("the levels before it end with number {}; new ones may only be added at the very end", before));
}

/// The ways of levels beside the story, one file each.
struct AlternativeLevels {
    std::vector<JsonDocument> Files;
    std::vector<NumberedAlternativeLevel> Levels;

    AlternativeLevels(const fs::path& folder, Problems& problems) {
        for (const fs::path& file : FilesBelow(folder, {".json"}))
            problems.Try([&] {
                std::ranges::move(ReadAlternativeLevels(Files.emplace_back(JsonDocument::OfFile(file)).Root()),
                                  std::back_inserter(Levels));
            });
        std::ranges::sort(Levels, {}, &NumberedAlternativeLevel::Number);
    }
};

/// Each way has stages of five levels with a gift at the end, and its levels are those of its restaurants.
void CheckWays(const fs::path& assets, const std::vector<KitchenLevelModel>& levels) {
    constexpr size_t Stage = 5;
    std::set<std::pair<std::string, int>> known;
    for (const KitchenLevelModel& level : levels) known.emplace(level.LevelNumber, static_cast<int>(level.Kitchen));
    JsonDocument ways = JsonDocument::OfFile(assets / "documents/AlternativeLevelChains.json");
    for (JsonValue way : ways.Root().Member("_chains")) {
        JsonValue stones = way.Member("_levels");
        if (stones.Count() == 0 || stones.Count() != Stage * way.Member("_rewards").Count())
            way.Fail("each stage of five levels needs a reward");
        for (JsonValue stone : stones)
            if (!known.contains({std::string(stone.Member("LevelNumber").AsText()), stone.Member("Kitchen").AsInt()}))
                stone.Fail("there is no such level in this restaurant");
    }
}

Content ReadContent(const fs::path& assets, Problems& problems) {
    Content content;
    AlternativeLevels alternatives(assets / "levels/long-road", problems);
    for (KitchenNameType type : ValuesOf<KitchenNameType>()) {
        if (type == KitchenNameType::None) continue;
        std::string file = NameOf(type) + ".json";
        problems.Try([&] {
            JsonDocument kitchens = JsonDocument::OfFile((assets / "kitchens" / file).string());
            JsonDocument levels = JsonDocument::OfFile((assets / "levels" / file).string());
            Kitchen kitchen(kitchens.Root(), assets / "templates", problems);
            if (problems.All().empty()) CheckNumbers(content, levels.Root()); // else some are missing
            CheckPictures(kitchen.Source(), kitchens.Root(), assets, problems);
            MadeLevels made = MakeLevels(levels.Root(), alternatives.Levels, kitchen, problems);
            std::ranges::move(made.Ordinary, std::back_inserter(content.Levels.Ordinary));
            std::ranges::move(made.Challenges, std::back_inserter(content.Levels.Challenges));
            std::ranges::move(made.Alternatives, std::back_inserter(content.Levels.Alternatives));
            content.UpgradeShops.UpgradeShopModels.push_back(kitchen.Shop());
            content.Kitchens.push_back(std::move(kitchen.Model()));
        });
    }
    for (const NumberedAlternativeLevel& level : alternatives.Levels)
        if (level.Level.Like < 1 || level.Level.Like > static_cast<int>(content.Levels.Ordinary.size()))
            problems.Try([&] { level.Json.Fail(fmt::format("there is no level {}", level.Level.Like)); });
    content.UpgradeShops.Version = 1;
    CheckNamesOfUpgrades(content.UpgradeShops, assets, problems);
    content.Documents.emplace_back(ConfigType::UpgradeShop,
                                   KitchenJsonConverter().SerializeObject(content.UpgradeShops));
    for (ConfigType type : ValuesOf<ConfigType>()) {
        fs::path file = assets / "documents" / (NameOf(type) + ".json");
        if (fs::exists(file))
            problems.Try(
                [&] { content.Documents.emplace_back(type, MakeDocument(JsonDocument::OfFile(file).Root())); });
    }
    if (problems.All().empty()) problems.Try([&] { CheckWays(assets, content.Levels.Alternatives); });
    return content;
}

/// Files that the game reads as they are.
void WriteData(const std::string& name, const std::string& text) {
    fs::path file = fs::path(DataFolder()) / name;
    if (fs::exists(file) && ReadFile(file) == text) return;
    fs::create_directories(file.parent_path());
    WriteFile(file, text);
}

/// What happens in the town: its story, and who strolls through it.
void MakeTownLife(const fs::path& assets, const JsonValue& plan, const TileMapDistrictModel& city, Content& content,
                  Problems& problems) {
    std::map<KitchenNameType, int> levels;
    for (const KitchenLevelModel& level : content.Levels.Ordinary) levels[level.Kitchen]++;
    JsonDocument story = JsonDocument::OfFile(assets / "story/CookingCity.json");
    content.Story = MakeStory(story.Root(), {assets, plan, city, levels}, problems);
    JsonDocument strolls = JsonDocument::OfFile(assets / "city/strolls.json");
    content.Documents.emplace_back(
        ConfigType::CharacterTasks,
        KitchenJsonConverter().SerializeObject(MakeStrolls(strolls.Root(), plan, city, content.Story.Names, problems)));
    if (!problems.All().empty()) return;
    WriteData("config/quest-icons.json", ToJson(content.Story.Icons));
    WriteData("config/dialogue-backs.json", ToJson(content.Story.Backs));
}

/// One file for each plan of a district.
void MakeCities(const fs::path& assets, Content& content, Problems& problems) {
    for (DistrictType district : ValuesOf<DistrictType>()) {
        fs::path plan = assets / "city" / (NameOf(district) + ".json");
        if (!fs::exists(plan)) continue;
        problems.Try([&] {
            JsonDocument document = JsonDocument::OfFile(plan);
            TileMapDistrictModel city = MakeCity(document.Root(), district, assets, problems);
            if (!problems.All().empty()) return;
            if (district == DistrictType::CookingCity) MakeTownLife(assets, document.Root(), city, content, problems);
            if (problems.All().empty()) WriteData("city/" + plan.filename().string(), ToJson(city));
        });
    }
}

/// No update is due on a save that begins as a copy of this.
void WriteVersion(Database& database) {
    Table<DatabaseVersionModel> versions(database);
    versions.Create();
    DatabaseVersionModel row;
    row.Id = 1;
    row.Version = ShippedConfig<MainConfig>("config/main")->AppVersion;
    if (row.Version == 0) throw std::runtime_error("config/main has no AppVersion");
    versions.InsertOrReplace(row);
}

/// By the importers through which newer content comes later.
void WriteContent(Database& database, const Content& content) {
    Table<ConfigDatabaseModel>(database).Create();
    Table<KitchenCookingDatabaseModel>(database).Create();
    Table<KitchenLevelDatabaseModel>(database).Create();
    Table<ProofKitchenLevelDatabaseModel>(database).Create();
    Table<AlternativeKitchenLevelDatabaseModel>(database).Create();
    Table<MetaQuestDataBaseModel>(database).Create();
    for (const auto& [type, text] : content.Documents) ConfigDataTableAdapter::Save(text, type, database);
    KitchenJsonConverter json;
    std::vector<KitchenLevelModel> additional = content.Levels.Challenges;
    std::ranges::copy(content.Levels.Alternatives, std::back_inserter(additional));
    ConvertedQuestModel story{json.SerializeObject(content.Story.Chain), content.Story.Quests};
    std::vector<std::string> failures =
        BDConfigsImporterComposite(json, database)
            .Export({{ExportConfigType::Kitchen, json.SerializeObject(content.Kitchens)},
                     {ExportConfigType::Levels, json.SerializeObject(content.Levels.Ordinary)},
                     {ExportConfigType::AdditionalLevels, json.SerializeObject(additional)},
                     {ExportConfigType::QuestChain, json.SerializeObject(story)}});
    if (!failures.empty()) throw std::runtime_error(failures.front());
}

/// The old one stays when nothing has changed, so that nothing is built anew for it.
void WriteDatabase(const std::string& file, const Content& content) {
    std::string draft = fs::temp_directory_path() / fmt::format("plumvale-content-{}", getpid());
    fs::remove(draft);
    {
        Database database(draft);
        database.InTransaction([&] {
            WriteContent(database, content);
            WriteVersion(database);
        });
        database.ExecuteAll("PRAGMA journal_mode = DELETE"); // everything in the one file
        // By this number a save sees that it has other content. Those of old releases have 0.
        auto stamp = static_cast<uint32_t>(std::hash<std::string>()(ReadFile(draft))) | 1;
        database.ExecuteAll(fmt::format("PRAGMA user_version = {}", static_cast<int32_t>(stamp)));
    }
    std::string bytes = ReadFile(draft);
    fs::remove(draft);
    fs::create_directories(fs::path(file).parent_path());
    if (!fs::exists(file) || ReadFile(file) != bytes) WriteFile(file, bytes);
}

} // namespace

int main(int count, char** arguments) {
    Problems problems;
    problems.Try([&] {
        if (count != 2) throw std::runtime_error("usage: content PROJECT");
        fs::path project = arguments[1];
        Log::SetEcho(false); // what is wrong with a template that others use is told with its own file
        CheckConfiguration(project / "assets", problems);
        CheckTemplates(project / "assets", problems);
        CheckOffers(project / "assets", problems);
        Content content = ReadContent(project / "assets", problems);
        MakeCities(project / "assets", content, problems);
        CheckTexts(project, problems);
        std::string name = ShippedConfig<CommonResourceConfig>("config/common-resources")->GameDatabaseName;
        if (problems.All().empty()) WriteDatabase(DataFolder() + "/backup/" + name, content);
    });
    for (const std::string& problem : problems.All()) fmt::print(stderr, "{}\n", problem);
    return problems.All().empty() ? 0 : 1;
}
