// Everything ships with the game: nothing is ever left to download.
#pragma once
#include "engine/device/asset_server.h"
#include "engine/device/stand_ins/call_list.h"

class ShippedAssetServer final : public AssetServer {
public:
    Task<> Start() override;
    Task<int64_t> SizeOf(std::string key) override;
    AssetDownload Download(const std::vector<std::string>& keys) override;
    void Clear(std::string_view key) override;
    std::vector<AssetBundle> Contents() override { return {}; }
    std::string CacheFolder() override { return {}; }
    void OnRequest(std::function<void(WebExchange)>) override {} // there will be none

    CallList Calls;
};
