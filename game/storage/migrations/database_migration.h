// A release that changes what is stored brings a migration: a class that turns the tables of the release before into
// its own. All that a save still needs run one after the other, and all of them in one transaction
// (migration_facade.h).
//
//     class Migration_1_9_1 final : public DatabaseMigration {
//     public:
//         Migration_1_9_1() : DatabaseMigration(191, "first endless life") {}
//         void MigrationActions(Database& working, Database&) override {
//             AddField(working, "UserDataModel", "UserReceivedFirstEndlessLife", "bool", "0");
//         }
//     };
//
// Migrations work on plain SQL, since the classes of rows describe the tables of today. Only the player's documents may
// be read through their store (user_game_data.h): their table has never changed. Names in the texts come from the code
// alone; values are bound.
#pragma once
#include "engine/data/database.h"

#include <string>
#include <vector>

class BaseDatabaseMigration {
public:
    BaseDatabaseMigration(int version, std::string description)
        : _version(version), _description(std::move(description)) {}
    virtual ~BaseDatabaseMigration() = default;
    BaseDatabaseMigration(const BaseDatabaseMigration&) = delete;
    BaseDatabaseMigration& operator=(const BaseDatabaseMigration&) = delete;

    /// The release that brought it.
    int Version() const { return _version; }
    const std::string& Description() const { return _description; }
    /// Whether a save of this version still needs it.
    bool IsSuitable(int version) const { return _version > version; }

    /// Changes the player's database; new content stands in the pristine one. Whatever this throws undoes everything.
    virtual void MigrationActions(Database& working, Database& pristine) = 0;
    /// For what lies outside the database. It runs when all migrations have been saved, in rare cases twice.
    virtual void AfterUpdate(Database& /*working*/) {}

protected:
    using Row = std::vector<DatabaseValue>;
    /// For CreateTable.
    static constexpr const char* IdColumn = R"("Id" integer NOT NULL PRIMARY KEY AUTOINCREMENT)";

    // Each works on one connection.

    /// Runs all statements of the text.
    static void ExecuteQuery(Database& connection, const std::string& text);
    /// All rows of an answer. They are read at once, since no table can be changed while somebody reads.
    static std::vector<Row> Read(Database& connection, const std::string& query,
                                 const std::vector<DatabaseValue>& values = {});
    static bool IsTableExists(Database& connection, const std::string& name);
    /// The definitions of the columns: "Amount" integer. Empty when there is no such table.
    static std::vector<std::string> GetFieldsFromTable(Database& connection, const std::string& name);
    static void CreateTable(Database& connection, const std::string& name, const std::vector<std::string>& definitions);
    /// Whether the name stands in the definition of any column.
    static bool HasField(Database& connection, const std::string& table, const std::string& column);
    /// Does nothing when there is no such table, or when it has the field.
    static void AddField(Database& connection, const std::string& table, const std::string& column,
                         const std::string& type, const std::string& byDefault = "");
    static void RenameTable(Database& connection, const std::string& from, const std::string& to);
    /// False when there is no such table.
    static bool TryDropTable(Database& connection, const std::string& name);
    /// False when there is no such table. It is built anew without the columns, and loses its indexes.
    static bool TryDropCol(Database& connection, const std::string& table, const std::vector<std::string>& names);
    /// The first `count` columns of each row. The target must have exactly so many.
    static void CopyFromTableToTable(Database& source, const std::string& from, Database& target, const std::string& to,
                                     size_t count);
    /// Replaces a table by the pristine one of the same name, with its indexes.
    static void UpdateTableModels(Database& pristine, Database& working, const std::string& table);

private:
    static std::string GetTableDescription(Database& connection, const std::string& name);

    int _version;
    std::string _description;
};

class DatabaseMigration : public BaseDatabaseMigration {
public:
    using BaseDatabaseMigration::BaseDatabaseMigration;

protected:
    /// The player's document of the buildings (city/tile_group_progress.h); empty when there is none.
    static std::string ReadBuildings(Database& working);
    /// In place of the old one.
    static void WriteBuildings(Database& working, const std::string& json);
    static void DeleteBuildings(Database& working);
    /// Every table of old releases has this column. One that was made later, because an update had failed, lacks it.
    static void AddUserId(Database& working, const std::string& table) {
        AddField(working, table, "UserId", "integer", "1");
    }
    /// The player sees the final message of the story once more.
    static void UpdateFinalMessageState(Database& working);
};

/// The content tables are taken over from the pristine database at the end of each update.
class UpdateConfigsMigration final : public BaseDatabaseMigration {
public:
    explicit UpdateConfigsMigration(std::vector<std::string> tables)
        : BaseDatabaseMigration(0, "content"), _tables(std::move(tables)) {}
    void MigrationActions(Database& working, Database& pristine) override;

private:
    std::vector<std::string> _tables;
};
