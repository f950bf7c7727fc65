// Binds tables of the save, one for each class of rows (data_table.h), once the save is there:
//
//     BindTables<OfferDataModel, PiggyBankDataModel>(game);
//
// All that are missing are made at once: later no scene can fail because the disk has become full.
#pragma once
#include "engine/data/database.h"
#include "engine/inject/container.h"
#include "game/storage/data_table.h"

template <class... Models>
void BindTables(Container& game) {
    (game.Bind<DatabaseFacade<Models>>().template To<IDatabaseFacade<Models>>(), ...);
    auto make = [](auto& table) {
        if (table.GetTableInfo().empty()) table.CreateTable();
    };
    game.Get<Database>().InTransaction([&] { (make(game.Get<IDatabaseFacade<Models>>()), ...); });
}
