#include "engine/device/bundle_server.h"

#include "engine/base/describe.h"
#include "engine/base/log.h"
#include "engine/data/files.h"
#include "engine/data/json.h"
#include "engine/device/data_folder.h"

#include <filesystem>

namespace fs = std::filesystem;

DESCRIBED(BundleCatalogue)

namespace {

constexpr float CatalogueTimeOut = 5;
constexpr float FileTimeOut = 600;

/// Nothing but letters, digits, dashes and dots, and slashes between them.
bool IsPlainPath(std::string_view path) {
    auto isPlain = [](char letter) {
        return std::isalnum(static_cast<unsigned char>(letter)) || std::strchr("-_./", letter);
    };
    return !path.empty() && std::all_of(path.begin(), path.end(), isPlain) && path.front() != '/' &&
           fs::path(path).lexically_normal().generic_string() == path && !path.starts_with("..");
}

std::string KeyOf(const std::string& file) { return fs::path(file).replace_extension().generic_string(); }

bool Has(const std::string& file, int64_t size) {
    std::error_code missing;
    return fs::file_size(file, missing) == static_cast<uintmax_t>(size) && !missing;
}

} // namespace

BundleCatalogue BundleCatalogue::Read(std::string_view text, std::string_view document) {
    auto catalogue = FromJson<BundleCatalogue>(text, document);
    if (!catalogue) throw JsonError(fmt::format("{} is empty", document));
    for (const Bundle& bundle : catalogue->Bundles) {
        bool isPlain =
            IsPlainPath(bundle.Name) && IsPlainPath(bundle.Hash) && bundle.Name.find('/') == std::string::npos;
        for (const auto& [file, size] : bundle.Files) isPlain = isPlain && IsPlainPath(file) && size >= 0;
        if (!isPlain) throw JsonError(fmt::format("{}: the bundle \"{}\" names a wrong file", document, bundle.Name));
    }
    return std::move(*catalogue);
}

Task<> BundleServer::Start() {
    if (!_isReady) {
        _isReady.emplace();
        StartTask(this, LearnWhatThereIs()); // a task of its own: whoever asks first may end before it
    }
    co_await *_isReady;
}

Task<> BundleServer::LearnWhatThereIs() {
    std::string saved = _places.CacheFolder + "/" + BundleCatalogue::FileName;
    for (const std::string& file : {_places.ShippedFolder + "/" + BundleCatalogue::FileName, saved}) try {
            if (!fs::exists(file)) continue;
            BundleCatalogue catalogue = BundleCatalogue::Read(ReadFile(file), file);
            if (catalogue.Number >= _catalogue.Number) Use(std::move(catalogue));
        } catch (const std::exception& error) {
            Log::Warning(error.what());
        }
    if (!_catalogue.Bundles.empty()) {
        std::string address = _places.Address + "/" + BundleCatalogue::FileName;
        WebExchange exchange = _web.Send({.Address = address, .TimeOut = CatalogueTimeOut});
        WebAnswer answer = co_await exchange;
        try {
            if (!answer.IsSuccess()) throw std::runtime_error("no list of the files to download: " + answer.Error);
            Use(BundleCatalogue::Read(answer.Body, address));
            fs::create_directories(_places.CacheFolder);
            WriteFile(saved, answer.Body);
        } catch (const std::exception& error) { // the one that is known holds
            Log::Warning(error.what());
        }
        OpenWholeBundles();
    }
    _isReady->Happen();
}

void BundleServer::Use(BundleCatalogue catalogue) {
    _catalogue = std::move(catalogue);
    _bundleOfKey.clear();
    for (size_t i = 0; i < _catalogue.Bundles.size(); i++)
        for (const auto& [file, size] : _catalogue.Bundles[i].Files) _bundleOfKey.emplace(KeyOf(file), i);
}

const BundleServer::Bundle* BundleServer::BundleOf(std::string_view key) const {
    auto found = _bundleOfKey.find(key);
    return found == _bundleOfKey.end() ? nullptr : &_catalogue.Bundles[found->second];
}

std::vector<BundleServer::MissingFile> BundleServer::MissingFilesOf(const Bundle& bundle) const {
    std::vector<MissingFile> missing;
    for (const auto& [file, size] : bundle.Files) {
        std::string name = fmt::format("{}/{}/{}", bundle.Name, bundle.Hash, file);
        if (!Has(_places.CacheFolder + "/" + name, size)) missing.push_back({name, size});
    }
    return missing;
}

Task<int64_t> BundleServer::SizeOf(std::string key) {
    int64_t size = 0;
    if (const Bundle* bundle = BundleOf(key))
        for (const MissingFile& file : MissingFilesOf(*bundle)) size += file.Size;
    co_return size;
}

AssetDownload BundleServer::Download(const std::vector<std::string>& keys, std::function<void(WebExchange)> onRequest) {
    std::vector<const Bundle*> bundles;
    for (const std::string& key : keys)
        if (const Bundle* bundle = BundleOf(key); bundle && !std::count(bundles.begin(), bundles.end(), bundle))
            bundles.push_back(bundle);
    std::vector<MissingFile> files;
    int64_t total = 0;
    for (const Bundle* bundle : bundles)
        for (MissingFile& file : MissingFilesOf(*bundle)) {
            total += file.Size;
            files.push_back(std::move(file));
        }
    AssetDownload download;
    download.SetProgress(0, total);
    StartTask(this, Fetch(download, std::move(files), std::move(onRequest)));
    return download;
}

Task<> BundleServer::Fetch(AssetDownload download, std::vector<MissingFile> files,
                           std::function<void(WebExchange)> onRequest) {
    bool hasSucceeded = true;
    for (size_t i = 0; i < files.size() && hasSucceeded; i++) {
        Task<bool> fetch = FetchFile(download, files[i], onRequest);
        hasSucceeded = co_await std::move(fetch);
    }
    OpenWholeBundles();
    download.Finish(hasSucceeded);
}

Task<bool> BundleServer::FetchFile(AssetDownload download, MissingFile file,
                                   std::function<void(WebExchange)> onRequest) {
    int64_t before = download.BytesDone(), total = download.BytesTotal();
    WebExchange exchange = _web.Send({.Address = _places.Address + "/" + file.Name,
                                      .TimeOut = FileTimeOut,
                                      .MostBytes = static_cast<size_t>(file.Size)});
    if (onRequest) onRequest(exchange);
    while (!exchange.IsDone()) {
        download.SetProgress(before + static_cast<int64_t>(exchange.Progress() * static_cast<float>(file.Size)), total);
        co_await NextFrame();
    }
    download.SetProgress(before + file.Size, total);
    try {
        const WebAnswer& answer = exchange.Answer();
        if (!answer.IsSuccess()) throw std::runtime_error(answer.Error);
        if (answer.Body.size() != static_cast<size_t>(file.Size)) throw std::runtime_error("it is not complete");
        std::string path = _places.CacheFolder + "/" + file.Name;
        fs::create_directories(fs::path(path).parent_path());
        WriteFile(path, answer.Body);
        co_return true;
    } catch (const std::exception& error) {
        Log::Warning(fmt::format("{} cannot be downloaded: {}", file.Name, error.what()));
        co_return false;
    }
}

void BundleServer::OpenWholeBundles() {
    for (const Bundle& bundle : _catalogue.Bundles)
        if (MissingFilesOf(bundle).empty())
            AddDataFolder(fmt::format("{}/{}/{}", _places.CacheFolder, bundle.Name, bundle.Hash));
}

void BundleServer::Clear(std::string_view key) {
    std::error_code ignored;
    if (const Bundle* bundle = BundleOf(key)) fs::remove_all(_places.CacheFolder + "/" + bundle->Name, ignored);
}

std::vector<AssetBundle> BundleServer::Contents() {
    std::vector<AssetBundle> contents;
    for (const Bundle& bundle : _catalogue.Bundles) contents.push_back({bundle.Name, bundle.Hash});
    return contents;
}
