#include "game/storage/migrations/database_migration.h"

#include "engine/base/text.h"
#include "game/frame/log/logger.h"
#include "game/storage/user_game_data.h"

void BaseDatabaseMigration::ExecuteQuery(Database& connection, const std::string& text) {
    for (const std::string& result : connection.ExecuteAll(text)) Logger::Log("Db command result: " + result);
}

std::vector<BaseDatabaseMigration::Row> BaseDatabaseMigration::Read(Database& connection, const std::string& query,
                                                                    const std::vector<DatabaseValue>& values) {
    std::vector<Row> rows;
    DatabaseReader reader = connection.Select(query, values);
    while (reader.Next()) {
        Row& row = rows.emplace_back();
        for (size_t i = 0; i < reader.ColumnCount(); i++) row.push_back(reader.Value(i));
    }
    return rows;
}

std::string BaseDatabaseMigration::GetTableDescription(Database& connection, const std::string& name) {
    std::vector<Row> rows = Read(connection, "SELECT sql FROM sqlite_master WHERE name = ?", {name});
    return rows.empty() ? std::string() : rows.back()[0].AsText();
}

bool BaseDatabaseMigration::IsTableExists(Database& connection, const std::string& name) {
    if (GetTableDescription(connection, name).find_first_not_of(" \t\r\n") != std::string::npos) return true;
    Logger::Log(Format("No table {0} exists", name));
    return false;
}

std::vector<std::string> BaseDatabaseMigration::GetFieldsFromTable(Database& connection, const std::string& name) {
    if (!IsTableExists(connection, name)) return {};
    std::string description = GetTableDescription(connection, name);
    Logger::Log("Description: " + description);
    std::erase_if(description, [](char letter) { return letter == '\n' || letter == '\r'; });

    std::vector<std::string> definitions;
    for (size_t start = 0; start <= description.size();) {
        size_t end = std::min(description.find(',', start), description.size());
        definitions.push_back(description.substr(start, end - start));
        start = end + 1;
    }
    std::string& first = definitions.front();
    first.erase(0, first.rfind('(') + 1);
    std::string& last = definitions.back();
    last.erase(std::min(last.find(')'), last.size()));
    return definitions;
}

void BaseDatabaseMigration::CreateTable(Database& connection, const std::string& name,
                                        const std::vector<std::string>& definitions) {
    std::string statement =
        fmt::format("CREATE TABLE {} ( {} );", Quoted(name), fmt::join(definitions.begin(), definitions.end(), ", "));
    Logger::Log(statement);
    ExecuteQuery(connection, statement);
}

bool BaseDatabaseMigration::HasField(Database& connection, const std::string& table, const std::string& column) {
    std::vector<std::string> definitions = GetFieldsFromTable(connection, table);
    return std::any_of(definitions.begin(), definitions.end(),
                       [&](const std::string& one) { return one.find(column) != one.npos; });
}

void BaseDatabaseMigration::AddField(Database& connection, const std::string& table, const std::string& column,
                                     const std::string& type, const std::string& byDefault) {
    if (!IsTableExists(connection, table) || HasField(connection, table, column)) return;
    std::string end = byDefault.empty() ? std::string() : " DEFAULT " + byDefault;
    connection.Execute(fmt::format("ALTER TABLE {} ADD COLUMN {} {}{}", Quoted(table), Quoted(column), type, end));
}

void BaseDatabaseMigration::RenameTable(Database& connection, const std::string& from, const std::string& to) {
    connection.Execute(fmt::format("ALTER TABLE {} RENAME TO {}", Quoted(from), Quoted(to)));
}

bool BaseDatabaseMigration::TryDropTable(Database& connection, const std::string& name) {
    if (!IsTableExists(connection, name)) return false;
    connection.Execute("DROP TABLE IF EXISTS " + Quoted(name));
    return true;
}

bool BaseDatabaseMigration::TryDropCol(Database& connection, const std::string& table,
                                       const std::vector<std::string>& names) {
    if (!IsTableExists(connection, table)) return false;
    std::vector<std::string> definitions, kept;
    int number = 0;
    for (std::string definition : GetFieldsFromTable(connection, table)) {
        Logger::Log(Format("fields {0} : {1}", number++, definition));
        definition.erase(0, definition.find_first_not_of(' '));
        std::string name = ReplaceAll(definition.substr(0, definition.find(' ')), "\"", "");
        bool isDropped = std::count(names.begin(), names.end(), name);
        if (isDropped || std::count(definitions.begin(), definitions.end(), definition)) continue;
        definitions.push_back(std::move(definition));
        kept.push_back(Quoted(name));
    }
    if (definitions.empty()) return true;

    std::string newTable = table + "1";
    CreateTable(connection, newTable, definitions);
    std::string columns = fmt::format("{}", fmt::join(kept, ", "));
    std::string copy =
        fmt::format("INSERT INTO {} ({}) SELECT {} FROM {}", Quoted(newTable), columns, columns, Quoted(table));
    Logger::Log(copy);
    connection.Execute(copy);
    connection.Execute("DROP TABLE " + Quoted(table));
    RenameTable(connection, newTable, table);
    return true;
}

void BaseDatabaseMigration::CopyFromTableToTable(Database& source, const std::string& from, Database& target,
                                                 const std::string& to, size_t count) {
    std::string marks = "?";
    for (size_t i = 1; i < count; i++) marks += ", ?";
    std::string insert = fmt::format("INSERT INTO {} VALUES ({})", Quoted(to), marks);
    for (Row& row : Read(source, "SELECT * FROM " + Quoted(from))) {
        row.resize(count);
        target.Execute(insert, row);
    }
}

void BaseDatabaseMigration::UpdateTableModels(Database& pristine, Database& working, const std::string& table) {
    std::vector<std::string> definitions = GetFieldsFromTable(pristine, table);
    TryDropTable(working, table);
    CreateTable(working, table, definitions);
    CopyFromTableToTable(pristine, table, working, table, definitions.size());
    for (const Row& index : Read(pristine,
                                 "SELECT sql FROM sqlite_master WHERE type = 'index' AND tbl_name = ? "
                                 "AND sql IS NOT NULL",
                                 {table}))
        working.Execute(index[0].AsText());
}

void DatabaseMigration::UpdateFinalMessageState(Database& working) {
    if (HasField(working, "UserDataModel", "FinalMessageWasShown"))
        working.Execute("UPDATE UserDataModel SET FinalMessageWasShown = 0");
}

std::string DatabaseMigration::ReadBuildings(Database& working) {
    if (!IsTableExists(working, "UserGameDataModel")) return {};
    std::vector<Row> rows =
        Read(working, "SELECT Json FROM UserGameDataModel WHERE UserDataType = ?", {UserDataType::StateCustomizeTiles});
    return rows.empty() ? std::string() : rows.back()[0].AsText();
}

void DatabaseMigration::DeleteBuildings(Database& working) {
    working.Execute("DELETE FROM UserGameDataModel WHERE UserDataType = ?", {UserDataType::StateCustomizeTiles});
}

void DatabaseMigration::WriteBuildings(Database& working, const std::string& json) {
    DeleteBuildings(working);
    working.Execute("INSERT INTO UserGameDataModel (UserDataType, Json) VALUES (?, ?)",
                    {UserDataType::StateCustomizeTiles, json});
}

void UpdateConfigsMigration::MigrationActions(Database& working, Database& pristine) {
    // How the player has fared in a challenge stands beside its content.
    std::vector<Row> fared;
    if (IsTableExists(working, "ProofKitchenLevelDatabaseModel"))
        fared = Read(working, "SELECT Status, LevelNumber FROM ProofKitchenLevelDatabaseModel WHERE Status <> 0");
    for (const std::string& table : _tables) UpdateTableModels(pristine, working, table);
    for (const Row& row : fared)
        working.Execute("UPDATE ProofKitchenLevelDatabaseModel SET Status = ? WHERE LevelNumber = ?", row);
    // What was downloaded is gone with them, so the player has no version any more.
    if (HasField(working, "UserSettingsModel", "ConfigVersion"))
        ExecuteQuery(working, "UPDATE UserSettingsModel SET ConfigVersion = ''");
}
