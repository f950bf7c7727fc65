// Writes downloaded configuration into the save. A document is a list of entries: most become the stored document of
// one type of configuration; kitchens, levels and quests become rows of their own tables.
//
//     std::vector<std::string> failures = BDConfigsImporterComposite(jsonConverter, database).Export(entries);
//
// An entry is written whole or not at all. The others go on.
#pragma once
#include "engine/base/enumerations.h"
#include "engine/base/fields.h"
#include "game/frame/basics/versioned_config.h"

#include <memory>
#include <string>
#include <vector>

class Database;
class IJsonConverter;

ENUM(ExportConfigType, None = 1, Kitchen = 2, Levels = 4, QuestChain = 8, Behaviour = 16, Offers = 32, Shop = 64,
     UpgradeShop = 128, RunParamsGameEvent = 256, GameEventsReward = 512, PiggyBank = 1024, GiftCalendar = 2048,
     LeaderboardsGeneral = 4096, LeaderboardsCalendar = 8192, TournamentBoatCalendar = 16384,
     TournamentBoatSelectRival = 32768, TournamentBoatLeague = 65536, TournamentBoatPointsReward = 131072,
     TournamentBoatBots = 262144, AdditionalLevels = 524288, AlternativeLevelChains = 1048576,
     AlternativeLevelCalendar = 2097152)

struct ExportConfigsModel {
    ExportConfigType Type{};
    std::string Json; // the configuration, as a text

    FIELDS(Type, Json)
};

class BaseBDConfigImporter {
public:
    explicit BaseBDConfigImporter(const IJsonConverter& jsonConverter) : JsonConverter(jsonConverter) {}
    virtual ~BaseBDConfigImporter() = default;
    virtual bool CanImport(ExportConfigType type) const = 0;
    /// Fails when the entry cannot be read. Runs inside a transaction.
    virtual void ImportTo(Database& database, const ExportConfigsModel& entry) const = 0;

protected:
    const IJsonConverter& JsonConverter;
};

class BDConfigsImporterComposite {
public:
    BDConfigsImporterComposite(const IJsonConverter& jsonConverter, Database& database);
    /// Gives what went wrong; it has been logged. Fails when the disk does.
    std::vector<std::string> Export(const std::vector<ExportConfigsModel>& entries);

private:
    Database& _database;
    std::vector<std::unique_ptr<BaseBDConfigImporter>> _importers; // the first one that takes an entry gets it
};

class ConfigDataTableAdapter {
public:
    /// In place of the one that is there.
    static void Save(const std::string& json, ConfigType configType, Database& database);
};
