// Opens the save. All tables share one connection, which is open for as long as the application runs.
#pragma once
#include "engine/base/life.h"
#include "engine/inject/hooks.h"

#include <memory>
#include <vector>

class Database;
class DatabaseProvider;

class SQLiteConnectionFactory final {
public:
    explicit SQLiteConnectionFactory(DatabaseProvider& databaseProvider);
    ~SQLiteConnectionFactory();
    /// A new connection to the working copy. The factory owns it and closes it at its own end, after everybody else's.
    Database& Create();

private:
    DatabaseProvider& _databaseProvider;
    std::vector<std::unique_ptr<Database>> _connections; // in the order in which they were opened
};

/// Makes sure that everything that was saved is on the disk when the game goes into the background, after each load of
/// a scene, and at the end. In between, the latest second may be lost in a power cut, but not when the program dies.
class DatabaseFlusher final : public IDisposable, public Living {
public:
    explicit DatabaseFlusher(Database& connection);
    void Dispose() override { Flush(); }

private:
    void Flush();

    Database& _connection;
};
