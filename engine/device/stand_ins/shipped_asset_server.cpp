#include "engine/device/stand_ins/shipped_asset_server.h"

Task<> ShippedAssetServer::Start() {
    Calls.Add("Start");
    co_return;
}

Task<int64_t> ShippedAssetServer::SizeOf(std::string key) {
    Calls.Add("SizeOf " + key);
    co_return 0;
}

AssetDownload ShippedAssetServer::Download(const std::vector<std::string>& keys) {
    Calls.Add(fmt::format("Download {}", fmt::join(keys, ", ")));
    AssetDownload download;
    download.Finish(true);
    return download;
}

void ShippedAssetServer::Clear(std::string_view key) { Calls.Add(fmt::format("Clear {}", key)); }
