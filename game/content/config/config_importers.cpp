#include "game/content/config/config_importers.h"

#include "engine/base/describe.h"
#include "engine/base/numbers.h"
#include "engine/base/type_names.h"
#include "game/content/config/kitchen_cooking_model.h"
#include "game/frame/log/logger.h"
#include "game/quests/quest_chain.h"
#include "game/storage/config_provider.h"
#include "game/storage/json_converter.h"
#include "game/storage/tables/level_content_tables.h"
#include "game/storage/tables/quest_tables.h"

#include <cmath>
#include <map>

namespace {

template <class T>
T Read(const IJsonConverter& jsonConverter, const std::string& json) {
    auto object = jsonConverter.Deserialize<T>(json);
    if (!object) throw std::runtime_error("it is empty");
    return std::move(*object);
}

int LevelNumberOf(const KitchenLevelModel& level) {
    if (std::optional<int> number = ReadWhole(level.LevelNumber)) return *number;
    throw std::runtime_error(Format("Error at {0} LevelNumber {1} is not correct", level.Kitchen, level.LevelNumber));
}

/// Else its first visitor would never come, or never leave.
void CheckNumbers(const KitchenLevelModel& level) {
    const VisitorTimeParams& time = level.VisitorTime;
    for (float number : {time.FirstVisitorArrivalCooldown, time.VisitorArrivalCooldown, time.VisitorSpawnCooldown,
                         time.VisitorWaitTime, level.Coefficient, level.Density})
        if (!std::isfinite(number))
            throw std::runtime_error(
                Format("Level {0} of {1} has the number {2}", level.LevelNumber, level.Kitchen, number));
}

template <class Row>
Row LevelRow(const IJsonConverter& jsonConverter, const KitchenLevelModel& level) {
    CheckNumbers(level);
    Row row;
    row.KitchenNameType = level.Kitchen;
    row.LevelNumber = LevelNumberOf(level);
    row.LevelModelJson = jsonConverter.SerializeObject(level);
    return row;
}

/// In place of `old`, if there is one.
template <class Row>
void Write(Table<Row>& table, Row& row, const std::unique_ptr<Row>& old) {
    if (!old) {
        table.Insert(row);
        return;
    }
    row.Id = old->Id;
    table.InsertOrReplace(row);
}

class GameConfigsBDImporter final : public BaseBDConfigImporter {
public:
    using BaseBDConfigImporter::BaseBDConfigImporter;
    bool CanImport(ExportConfigType type) const override { return _types.contains(type); }
    void ImportTo(Database& database, const ExportConfigsModel& entry) const override {
        ConfigDataTableAdapter::Save(entry.Json, _types.at(entry.Type), database);
    }

private:
    const std::map<ExportConfigType, ConfigType> _types{
        {ExportConfigType::Behaviour, ConfigType::CharacterTasks},
        {ExportConfigType::Offers, ConfigType::Offers},
        {ExportConfigType::Shop, ConfigType::Shop},
        {ExportConfigType::UpgradeShop, ConfigType::UpgradeShop},
        {ExportConfigType::RunParamsGameEvent, ConfigType::RunParamsGameEvent},
        {ExportConfigType::GameEventsReward, ConfigType::GameEventsStagesRewards},
        {ExportConfigType::PiggyBank, ConfigType::PiggyBank},
        {ExportConfigType::GiftCalendar, ConfigType::GiftCalendar},
        {ExportConfigType::LeaderboardsGeneral, ConfigType::LeaderboardGeneral},
        {ExportConfigType::LeaderboardsCalendar, ConfigType::LeaderboardCalendar},
        {ExportConfigType::TournamentBoatCalendar, ConfigType::TournamentBoatCalendar},
        {ExportConfigType::TournamentBoatSelectRival, ConfigType::TournamentBoatSelectRival},
        {ExportConfigType::TournamentBoatLeague, ConfigType::TournamentBoatLeague},
        {ExportConfigType::TournamentBoatPointsReward, ConfigType::TournamentBoatPointsReward},
        {ExportConfigType::TournamentBoatBots, ConfigType::TournamentBoatBots},
        {ExportConfigType::AlternativeLevelChains, ConfigType::AlternativeLevelChains},
        {ExportConfigType::AlternativeLevelCalendar, ConfigType::AlternativeLevelCalendar}};
};

/// No level of the restaurant could begin without what its appliances hold. Each place of an appliance is made then: a
/// number by mistake would never come to its end.
void CheckAppliances(const KitchenCookingModel& kitchen) {
    using Grade = DishwareSlotAmountCommandGradeModel;
    auto check = [&](KitchenDishware dishware, const Grade& grade) {
        if (grade.SlotAmount > Grade::MostSlots)
            throw std::runtime_error(
                Format("{0} {1} has the SlotAmount {2}", kitchen.Kitchen, dishware, grade.SlotAmount));
    };
    for (const auto& [dishware, appliance] : kitchen.Dishware)
        for (const DishwareCommandModel& command : appliance.Commands) {
            for (const Grade& grade : command.QuantitativeGrades) check(dishware, grade);
            if (command.CurrentQuantityGrade) check(dishware, *command.CurrentQuantityGrade);
            for (const DishwareQualityCommandGradeModel& grade : command.QualitativeGrades)
                if (command.CommandType == DishwareCommandType::Source && grade.Product() == KitchenIngredient::NOTHING)
                    throw std::runtime_error(Format("{0} {1} holds nothing", kitchen.Kitchen, dishware));
        }
}

class KitchenModelsBdConfigImporter final : public BaseBDConfigImporter {
public:
    using BaseBDConfigImporter::BaseBDConfigImporter;
    bool CanImport(ExportConfigType type) const override { return type == ExportConfigType::Kitchen; }
    void ImportTo(Database& database, const ExportConfigsModel& entry) const override {
        auto kitchens = Read<std::vector<KitchenCookingModel>>(JsonConverter, entry.Json);
        for (const KitchenCookingModel& kitchen : kitchens) CheckAppliances(kitchen);
        Table<KitchenCookingDatabaseModel> table(database);
        for (const KitchenCookingModel& kitchen : kitchens)
            if (auto old = table.Where(Column("KitchenNameType") == kitchen.Kitchen).First()) table.Delete(*old);
        for (const KitchenCookingModel& kitchen : kitchens) {
            KitchenCookingDatabaseModel row;
            row.Id = static_cast<int>(kitchen.Kitchen);
            row.KitchenNameType = kitchen.Kitchen;
            row.Cost = kitchen.UnlockCost;
            row.JSON = JsonConverter.SerializeObject(kitchen);
            table.InsertOrReplace(row);
        }
    }
};

class LevelModelsBdConfigImporter final : public BaseBDConfigImporter {
public:
    using BaseBDConfigImporter::BaseBDConfigImporter;
    bool CanImport(ExportConfigType type) const override { return type == ExportConfigType::Levels; }
    void ImportTo(Database& database, const ExportConfigsModel& entry) const override {
        auto levels = Read<std::vector<KitchenLevelModel>>(JsonConverter, entry.Json);
        Table<KitchenLevelDatabaseModel> table(database);
        for (const KitchenLevelModel& level : levels) {
            auto row = LevelRow<KitchenLevelDatabaseModel>(JsonConverter, level);
            Write(table, row, table.Where(Column("LevelNumber") == row.LevelNumber).First());
        }
    }
};

class AdditionalLevelModelsBDConfigImporter final : public BaseBDConfigImporter {
public:
    using BaseBDConfigImporter::BaseBDConfigImporter;
    bool CanImport(ExportConfigType type) const override { return type == ExportConfigType::AdditionalLevels; }
    void ImportTo(Database& database, const ExportConfigsModel& entry) const override {
        std::map<LevelType, std::vector<const KitchenLevelModel*>> groups;
        auto levels = Read<std::vector<KitchenLevelModel>>(JsonConverter, entry.Json);
        for (const KitchenLevelModel& level : levels) groups[level.LevelType].push_back(&level);
        for (const auto& [type, group] : groups) {
            switch (type) {
            case LevelType::None: break;
            case LevelType::Proof: Insert<ProofKitchenLevelDatabaseModel>(database, group); break;
            case LevelType::Alternative: Insert<AlternativeKitchenLevelDatabaseModel>(database, group); break;
            default: throw std::out_of_range("groupKey");
            }
        }
    }

private:
    /// In place of all that were there, and numbered from 1 again.
    template <class Row>
    void Insert(Database& database, const std::vector<const KitchenLevelModel*>& levels) const {
        Table<Row> table(database);
        table.Create(); // saves of old releases have none
        table.DeleteAll();
        if (database.Select("SELECT 1 FROM sqlite_master WHERE name = 'sqlite_sequence'").Next())
            database.Execute("UPDATE sqlite_sequence SET seq = 0 WHERE name = ?", {TypeName(typeid(Row))});
        for (const KitchenLevelModel* level : levels) {
            Row row = LevelRow<Row>(JsonConverter, *level);
            table.Insert(row);
        }
    }
};

class QuestModelBDConfigImporter final : public BaseBDConfigImporter {
public:
    using BaseBDConfigImporter::BaseBDConfigImporter;
    bool CanImport(ExportConfigType type) const override { return type == ExportConfigType::QuestChain; }
    void ImportTo(Database& database, const ExportConfigsModel& entry) const override {
        auto document = Read<ConvertedQuestModel>(JsonConverter, entry.Json);
        ConfigDataTableAdapter::Save(document.QuestChainModelJson, ConfigType::GlobalMetaQuestChain, database);
        Table<MetaQuestDataBaseModel> table(database);
        for (const MetaQuestDataModel& quest : document.Quests) {
            MetaQuestDataBaseModel row;
            row.QuestID = quest.Guid;
            row.QuestModelJson = JsonConverter.SerializeObject(quest);
            Write(table, row, table.Where(Column("QuestID") == row.QuestID).First());
        }
    }
};

} // namespace

DESCRIBED(ExportConfigsModel)

void ConfigDataTableAdapter::Save(const std::string& json, ConfigType configType, Database& database) {
    if (!JsonDocument(json, NameOf(configType)).Root()) throw std::runtime_error("it is empty");
    Table<ConfigDatabaseModel> table(database);
    ConfigDatabaseModel row;
    row.ConfigType = configType;
    row.Json = json;
    Write(table, row, table.Where(Column("ConfigType") == configType).First());
}

BDConfigsImporterComposite::BDConfigsImporterComposite(const IJsonConverter& jsonConverter, Database& database)
    : _database(database) {
    _importers.push_back(std::make_unique<GameConfigsBDImporter>(jsonConverter));
    _importers.push_back(std::make_unique<KitchenModelsBdConfigImporter>(jsonConverter));
    _importers.push_back(std::make_unique<LevelModelsBdConfigImporter>(jsonConverter));
    _importers.push_back(std::make_unique<AdditionalLevelModelsBDConfigImporter>(jsonConverter));
    _importers.push_back(std::make_unique<QuestModelBDConfigImporter>(jsonConverter));
}

std::vector<std::string> BDConfigsImporterComposite::Export(const std::vector<ExportConfigsModel>& entries) {
    std::vector<std::string> failures;
    for (const ExportConfigsModel& entry : entries) {
        auto importer = std::find_if(_importers.begin(), _importers.end(),
                                     [&](const auto& one) { return one->CanImport(entry.Type); });
        if (importer == _importers.end()) {
            Logger::LogError(Format("Not Found Importer for {0}", entry.Type));
            continue;
        }
        try {
            _database.InTransaction([&] { (*importer)->ImportTo(_database, entry); });
        } catch (const DiskError&) {
            throw; // it may work another time
        } catch (const std::exception& error) {
            failures.push_back(Format("Import config {0} failed. {1}", entry.Type, error.what()));
            Log::Error(failures.back());
        }
    }
    return failures;
}
