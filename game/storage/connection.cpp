#include "game/storage/connection.h"

#include "engine/application/scenes.h"
#include "engine/base/boundary.h"
#include "engine/data/database.h"
#include "engine/device/device_events.h"
#include "game/storage/database_files.h"

SQLiteConnectionFactory::SQLiteConnectionFactory(DatabaseProvider& databaseProvider)
    : _databaseProvider(databaseProvider) {}
SQLiteConnectionFactory::~SQLiteConnectionFactory() = default;

Database& SQLiteConnectionFactory::Create() {
    return *_connections.emplace_back(std::make_unique<Database>(_databaseProvider.GetPath()));
}

DatabaseFlusher::DatabaseFlusher(Database& connection) : _connection(connection) {
    // The application subscribed first: whoever saves something when the game is paused has done so by now.
    DeviceEvents::Paused().Subscribe(this, [this](bool isPaused, float) {
        if (isPaused) Flush();
    });
    Scenes::Loaded().Subscribe(this, [this](int) { Flush(); });
}

void DatabaseFlusher::Flush() {
    Guarded("flushing the save", [&] { _connection.Flush(); });
}
