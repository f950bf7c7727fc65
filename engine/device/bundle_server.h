// Downloads bundles from a folder on a web server. A bundle is nothing but files of the game's data folder:
//
//     5f0c81d2/bundles.json                                       what there is for this build of the game
//     5f0c81d2/Hawaii/3f9c21a0/art/1080/kitchens/Hawaii.5b12f0c4  one file of that bundle, in that version
//
// The catalogue also ships with the game, so that the game knows at its very first start, without the web, what it does
// not have yet. A game without that file has everything and never asks the server. tools/bundle.cpp makes both.
#pragma once
#include "engine/base/fields.h"
#include "engine/base/records.h"
#include "engine/device/asset_server.h"

#include <map>
#include <optional>

struct BundleCatalogue {
    struct File {
        int64_t Size = 0; // in bytes
        int32_t Hash = 0; // of what is in it: HashOf

        FIELDS(Size, Hash)
    };
    struct Bundle {
        std::string Name, Hash;
        std::map<std::string, File> Files; // by their place below the data folder

        FIELDS(Name, Hash, Files)
    };
    std::string Build;  // of the game: its pictures are found only by the index that ships with it
    int64_t Number = 0; // a later one for the same build has a higher number
    std::vector<Bundle> Bundles;

    /// Fails when it is none, when a name could lead out of its folder, and when something is too large: catalogues
    /// come from outside.
    static BundleCatalogue Read(std::string_view text, std::string_view document);
    static constexpr const char* FileName = "bundles.json";
    void Describe(auto& field) {
        field("Build", Build, Required);
        field("Number", Number, Required);
        field("Bundles", Bundles, Required);
    }
};

struct BundlePlaces {
    std::string Address;       // the folder on the server
    std::string ShippedFolder; // where the shipped catalogue would lie
    std::string CacheFolder;
};

class BundleServer final : public AssetServer, public Living {
public:
    BundleServer(HttpClient& web, BundlePlaces places) : _web(web), _places(std::move(places)) {}

    Task<> Start() override;
    Task<int64_t> SizeOf(std::string key) override;
    AssetDownload Download(const std::vector<std::string>& keys, std::function<void(WebExchange)> onRequest) override;
    void Clear(std::string_view key) override;
    std::vector<AssetBundle> Contents() override;
    std::string CacheFolder() override { return _places.CacheFolder; }

private:
    using Bundle = BundleCatalogue::Bundle;
    struct BundleFile : BundleCatalogue::File {
        std::string Name; // below the folder of this build, and below the cache folder
    };

    Task<> LearnWhatThereIs();
    Task<> AskForNewerCatalogue();
    /// None when there is no such file, or when it cannot be read.
    static std::optional<BundleCatalogue> ReadSaved(const std::string& file);
    void Use(BundleCatalogue catalogue);
    const Bundle* BundleOf(std::string_view key) const;
    bool Has(const BundleFile& file) const;
    std::vector<BundleFile> MissingFilesOf(const Bundle& bundle) const;
    Task<> Fetch(AssetDownload download, std::vector<BundleFile> files, std::function<void(WebExchange)> onRequest);
    Task<bool> FetchFile(AssetDownload download, BundleFile file, std::function<void(WebExchange)> onRequest);
    bool Save(const WebAnswer& answer, const BundleFile& file) const;
    Task<> WaitFor(WebExchange exchange, AssetDownload download, int64_t size);
    /// The files of whole bundles count as the game's own from now on.
    void OpenWholeBundles();

    HttpClient& _web;
    BundlePlaces _places;
    std::optional<Moment> _isReady; // none before the first start
    bool _hasAnswered = false;      // in this run of the game
    BundleCatalogue _catalogue;
    std::map<std::string, size_t, std::less<>> _bundleOfKey;
    std::map<std::string, WebExchange> _running; // by the name of the file
};
