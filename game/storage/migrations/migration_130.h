// The third release began anew for everybody. The player lost his progress but kept his gems, and got more of them.
#pragma once
#include "game/storage/migrations/database_migration.h"

class Preferences;

class Migration130 final : public DatabaseMigration {
public:
    explicit Migration130(Preferences& preferences) : DatabaseMigration(130, "new start"), _preferences(preferences) {}
    void MigrationActions(Database& working, Database& pristine) override;
    /// The start screen tells the player of his gift.
    void AfterUpdate(Database& working) override;

private:
    static void WipeUserData(Database& working);
    static void RemoveSoftCurrencies(Database& working);
    static void CheckGiftForWipe(Database& working);
    static void DropThirdReleaseData(Database& working);

    Preferences& _preferences;
};
