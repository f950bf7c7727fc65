// The player's lives: one row.
#pragma once
#include "engine/base/dates.h"
#include "engine/base/fields.h"
#include "game/storage/data_table.h"

struct UserHealthPointDataModel : DatabaseModel {
    Tracked<int> HP{this};
    Tracked<DateTime> Date{this};              // since when the next life is being restored
    Tracked<DateTime> EndlessLivesDate{this};  // since when lives are endless ...
    Tracked<float> EndlessLivesDuration{this}; // ... and for how long

    FIELDS_AFTER(DatabaseModel, HP, Date, EndlessLivesDate, EndlessLivesDuration)
};

class IUserHealthPointDataTableProvider : public virtual IDatabaseTableProvider<UserHealthPointDataModel> {
public:
    /// Null for a new player.
    virtual std::unique_ptr<UserHealthPointDataModel> GetUserHealthPointData() = 0;
};

class UserHealthPointDataTableProvider final : public ProgressDataTableProvider<UserHealthPointDataModel>,
                                               public IUserHealthPointDataTableProvider {
public:
    using ProgressDataTableProvider::ProgressDataTableProvider;
    std::unique_ptr<UserHealthPointDataModel> GetUserHealthPointData() override { return Table().First(); }
};
