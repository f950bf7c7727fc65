#include "game/storage/migrations/migration_143.h"

#include "engine/device/asset_server.h"
#include "game/content/download/downloaded_bundles.h"
#include "game/content/download/remote_bundles_config.h"
#include "game/storage/user_game_data.h"

void Migration143::MigrationActions(Database& working, Database&) { UpdateFinalMessageState(working); }

void Migration143::AfterUpdate(Database& working) { StartTask(this, CheckConfig(working)); }

Task<> Migration143::CheckConfig(Database& working) {
    co_await _assetServer.Start();
    DatabaseFacade<UserGameDataModel> facade(working);
    UserGameDataTableProvider table(facade);
    UserGameDataProvider documents(table, _jsonConverter);
    auto& bundles =
        documents.GetUserData<DownloadedBundlesCollection>(UserDataType::DownloadedBundles).DownloadedBundles;
    std::erase_if(bundles, [&](const DownloadedBundleModel& bundle) {
        if (IsNeeded(bundle.AssetGUID)) return false;
        Logger::Log(Format("Asset {0} removed from config!", bundle.AssetGUID));
        _assetServer.Clear(bundle.AssetGUID);
        return true;
    });
    documents.SaveUserData(UserDataType::DownloadedBundles);
}

bool Migration143::IsNeeded(const std::string& asset) const {
    for (const KitchenAssetReferencesConfig& kitchen : _remoteBundles.KitchenAssetReferences)
        for (const AssetReference& reference : kitchen.AssetReferences)
            if (reference.Id == asset) return true;
    return false;
}
