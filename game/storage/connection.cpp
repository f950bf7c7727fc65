#include "game/storage/connection.h"

#include "engine/application/scenes.h"
#include "engine/base/boundary.h"
#include "engine/data/database.h"
#include "engine/device/device_events.h"
#include "game/storage/database_files.h"

SQLiteConnectionFactory::SQLiteConnectionFactory(IDatabaseProvider& databaseProvider)
    : _databaseProvider(databaseProvider) {}
SQLiteConnectionFactory::~SQLiteConnectionFactory() = default;

Database& SQLiteConnectionFactory::Create() {
    return *_connections.emplace_back(std::make_unique<Database>(_databaseProvider.GetPath()));
}

void DatabaseFlusher::Dispose() {
    Guarded("flushing the save", [&] { _connection.Flush(); });
}

DatabaseFlusher::DatabaseFlusher(Database& connection) : _connection(connection) {
    // Behind all those who save something when the game is paused.
    auto flush = [&connection] { Guarded("flushing the save", [&] { connection.Flush(); }); };
    DeviceEvents::Paused().Subscribe(this, [flush](bool isPaused, float) {
        if (isPaused) flush();
    });
    Scenes::Loaded().Subscribe(this, [flush](int) { flush(); });
}
