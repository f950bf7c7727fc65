#include "engine/base/log.h"
#include "engine/data/database.h"
#include "engine/data/database_file.h"
#include "engine/data/files.h"
#include "engine/data/temporary_folder.h"

#include <gtest/gtest.h>

namespace {

std::string DatabaseWith(const TemporaryFolder& folder, const char* name, const char* statements) {
    std::string path = folder / name;
    Database(path).ExecuteAll(statements);
    return path;
}
std::vector<std::string> FoodIn(const std::string& path) { return Database(path).ExecuteAll("SELECT Name FROM Food"); }

} // namespace

TEST(Database, RunsPlainStatements) {
    Database database(":memory:");
    EXPECT_EQ(database.ExecuteAll("CREATE TABLE Food (Name, Price, Count); INSERT INTO Food VALUES ('soup', 2.5, NULL);"
                                  "SELECT Name FROM Food; SELECT count(*) FROM Food;"),
              (std::vector<std::string>{"soup", "1"}));
    EXPECT_EQ(database.Execute("INSERT INTO Food VALUES (?, ?, ?)", {"bread", 1, {}}), 1);
    EXPECT_EQ(database.LastId(), 2);
    EXPECT_EQ(database.Execute("CREATE TABLE Sweets (Name)"), 0);
    EXPECT_THROW(database.Execute("UPDATE Food SET Price = ? WHERE Name = ?", {"bread"}), DatabaseError);

    DatabaseReader rows = database.Select("SELECT * FROM Food WHERE Price > ? ORDER BY Price", {0.5});
    ASSERT_TRUE(rows.Next());
    EXPECT_EQ(rows.Value("Name").AsText(), "bread");
    EXPECT_EQ(rows.Value("Price").AsWhole(), 1);
    EXPECT_TRUE(rows.Value("Count").IsNone());
    ASSERT_TRUE(rows.Next());
    EXPECT_EQ(rows.Value(1).AsFraction(), 2.5);
    EXPECT_THROW(rows.Value("Name").AsWhole(), DatabaseError);
    EXPECT_THROW(rows.Value("Weight"), DatabaseError);
    EXPECT_FALSE(rows.Next());

    try {
        database.Execute("DELETE FROM Drinks");
        FAIL();
    } catch (const DatabaseError& error) {
        EXPECT_STREQ(error.what(), "no such table: Drinks, in: DELETE FROM Drinks");
    }
}

TEST(Database, CopiesAreCheckedBeforeTheyTakeAPlace) {
    TemporaryFolder folder;
    std::string old = DatabaseWith(folder, "save", "CREATE TABLE Food (Name); INSERT INTO Food VALUES ('old')");
    std::string shipped = DatabaseWith(folder, "shipped", "CREATE TABLE Food (Name); INSERT INTO Food VALUES ('new')");
    std::string content = ReadFile(shipped);

    for (const std::string& damaged : {std::string(), std::string("no database at all"), content.substr(0, 5000)}) {
        EXPECT_THROW(WriteDatabaseFile(old, damaged), std::runtime_error);
        EXPECT_EQ(FoodIn(old), std::vector<std::string>{"old"});
    }
    WriteDatabaseFile(old, content);
    EXPECT_EQ(FoodIn(old), std::vector<std::string>{"new"});
    EXPECT_EQ(folder.Count(), 2u);
}

TEST(Database, ReplacedFilesAreWholeUntilTheEnd) {
    TemporaryFolder folder;
    std::string save = DatabaseWith(folder, "save", "CREATE TABLE Food (Name)");
    std::string shipped = DatabaseWith(folder, "shipped", "CREATE TABLE Food (Name); INSERT INTO Food VALUES ('new')");
    std::string killed = folder / "killed", before = folder / "before";
    {
        Database running(save);
        running.Execute("INSERT INTO Food VALUES ('latest')");
        for (const char* side : {"", "-wal"}) std::filesystem::copy_file(save + side, killed + side);
    }
    std::filesystem::create_hard_link(killed, before); // what stood at the path when the new file took it
    WriteDatabaseFile(killed, ReadFile(shipped));
    EXPECT_EQ(FoodIn(killed), std::vector<std::string>{"new"});
    EXPECT_EQ(FoodIn(before), std::vector<std::string>{"latest"});
}

TEST(Database, DamagedSavesAreKeptAside) {
    TemporaryFolder folder;
    std::string save = DatabaseWith(folder, "save", "CREATE TABLE Food (Name); INSERT INTO Food VALUES ('soup')");
    EXPECT_FALSE(SetAsideIfDamaged(save));
    EXPECT_FALSE(SetAsideIfDamaged(folder / "missing"));
    {
        Database busy(save);
        busy.ExecuteAll("PRAGMA locking_mode = EXCLUSIVE; INSERT INTO Food VALUES ('bread')");
        EXPECT_ANY_THROW(SetAsideIfDamaged(save)); // a save in use is not a damaged one
    }

    std::string damaged = ReadFile(save).substr(0, 5000);
    WriteFile(save, damaged);
    Log::SetEcho(false);
    EXPECT_TRUE(SetAsideIfDamaged(save));
    Log::SetEcho(true);
    EXPECT_EQ(ReadFile(save + ".damaged1").substr(100), damaged.substr(100));
    EXPECT_EQ(Database(save).ExecuteAll("SELECT count(*) FROM sqlite_master").at(0), "0");

    std::string unknownFormat = ReadFile(save);
    unknownFormat[47] = 9;
    WriteFile(save, unknownFormat);
    Log::SetEcho(false);
    EXPECT_TRUE(SetAsideIfDamaged(save));
    Log::SetEcho(true);
}

TEST(Database, LeavesNoTransactionOpenAfterAFailedScript) {
    TemporaryFolder folder;
    std::string save = DatabaseWith(folder, "save", "CREATE TABLE Food (Name)");
    {
        Database database(save);
        EXPECT_THROW(
            database.ExecuteAll("BEGIN; INSERT INTO Food VALUES ('half'); INSERT INTO Drinks VALUES (1); COMMIT"),
            DatabaseError);
        database.Execute("INSERT INTO Food VALUES ('soup')");
    }
    EXPECT_EQ(FoodIn(save), std::vector<std::string>{"soup"});
}

TEST(Database, TellsWhenSavesCouldNotBeFlushed) {
    TemporaryFolder folder;
    std::string save =
        DatabaseWith(folder, "save", "CREATE TABLE Food (Name); INSERT INTO Food VALUES ('soup'), ('tea')");
    Database database(save), other(save);
    database.ExecuteAll("PRAGMA busy_timeout = 1");
    DatabaseReader rows = other.Select("SELECT * FROM Food");
    rows.Next();
    database.Execute("INSERT INTO Food VALUES ('bread')");
    EXPECT_THROW(database.Flush(), DatabaseError);
}
