#include "engine/device/bundle_server.h"

#include "engine/base/dates.h"
#include "engine/base/describe.h"
#include "engine/base/log.h"
#include "engine/base/numbers.h"
#include "engine/data/files.h"
#include "engine/data/json.h"
#include "engine/device/data_folder.h"

#include <filesystem>

namespace fs = std::filesystem;

DESCRIBED(BundleCatalogue)

namespace {

constexpr float CatalogueTimeOut = 5;
constexpr float FileTimeOut = 600;   // large files take long ...
constexpr float LongestSilence = 30; // ... but something must arrive all the time
constexpr int64_t LargestFile = 256 * 1024 * 1024;

bool IsPlainName(std::string_view name) {
    constexpr std::string_view plain = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789-_.";
    return name.find_first_not_of(plain) == name.npos && name.find_first_not_of('.') != name.npos;
}

bool IsPlainPath(const fs::path& path) {
    return !path.empty() &&
           std::all_of(path.begin(), path.end(), [](const fs::path& part) { return IsPlainName(part.string()); });
}

std::string KeyOf(const std::string& file) { return fs::path(file).replace_extension().generic_string(); }

} // namespace

BundleCatalogue BundleCatalogue::Read(std::string_view text, std::string_view document) {
    auto catalogue = FromJson<BundleCatalogue>(text, document);
    if (!catalogue || catalogue->Bundles.empty()) throw JsonError(fmt::format("{} names no bundles", document));
    bool isSound = IsPlainName(catalogue->Build);
    for (const Bundle& bundle : catalogue->Bundles) {
        isSound = isSound && IsPlainName(bundle.Name) && IsPlainName(bundle.Hash);
        for (const auto& [place, file] : bundle.Files)
            isSound = isSound && IsPlainPath(place) && file.Size > 0 && file.Size <= LargestFile;
    }
    if (!isSound) throw JsonError(fmt::format("{} has a wrong name or size", document));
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
    if (auto shipped = ReadSaved(_places.ShippedFolder + "/" + BundleCatalogue::FileName)) {
        Use(std::move(*shipped));
        auto saved = ReadSaved(_places.CacheFolder + "/" + BundleCatalogue::FileName);
        if (saved && saved->Build == _catalogue.Build && saved->Number > _catalogue.Number) Use(std::move(*saved));
        co_await AskForNewerCatalogue();
        OpenWholeBundles();
    }
    _isReady->Happen();
}

std::optional<BundleCatalogue> BundleServer::ReadSaved(const std::string& file) {
    try {
        if (fs::exists(file)) return BundleCatalogue::Read(ReadFile(file), file);
    } catch (const std::exception& error) {
        Log::Warning(error.what());
    }
    return {};
}

/// Without an answer the one that is known holds.
Task<> BundleServer::AskForNewerCatalogue() {
    std::string address = fmt::format("{}/{}/{}", _places.Address, _catalogue.Build, BundleCatalogue::FileName);
    WebExchange exchange = _web.Send({.Address = address, .TimeOut = CatalogueTimeOut});
    WebAnswer answer = co_await exchange;
    try {
        if (!answer.IsSuccess()) throw std::runtime_error("no list of the files to download: " + answer.Error);
        BundleCatalogue catalogue = BundleCatalogue::Read(answer.Body, address);
        if (catalogue.Build != _catalogue.Build || catalogue.Number < _catalogue.Number) co_return;
        Use(std::move(catalogue));
        _hasAnswered = true;
        fs::create_directories(_places.CacheFolder);
        WriteFile(_places.CacheFolder + "/" + BundleCatalogue::FileName, answer.Body);
    } catch (const std::exception& error) {
        Log::Warning(error.what());
    }
}

void BundleServer::Use(BundleCatalogue catalogue) {
    _catalogue = std::move(catalogue);
    _bundleOfKey.clear();
    for (size_t i = 0; i < _catalogue.Bundles.size(); i++)
        for (const auto& [place, file] : _catalogue.Bundles[i].Files) _bundleOfKey.emplace(KeyOf(place), i);
}

const BundleServer::Bundle* BundleServer::BundleOf(std::string_view key) const {
    auto found = _bundleOfKey.find(key);
    return found == _bundleOfKey.end() ? nullptr : &_catalogue.Bundles[found->second];
}

bool BundleServer::Has(const BundleFile& file) const {
    std::error_code missing;
    return fs::file_size(_places.CacheFolder + "/" + file.Name, missing) == static_cast<uintmax_t>(file.Size);
}

std::vector<BundleServer::BundleFile> BundleServer::MissingFilesOf(const Bundle& bundle) const {
    std::vector<BundleFile> missing;
    for (const auto& [place, file] : bundle.Files) {
        BundleFile one{file, fmt::format("{}/{}/{}", bundle.Name, bundle.Hash, place)};
        if (!Has(one)) missing.push_back(std::move(one));
    }
    return missing;
}

Task<int64_t> BundleServer::SizeOf(std::string key) {
    int64_t size = 0;
    if (const Bundle* bundle = BundleOf(key))
        for (const BundleFile& file : MissingFilesOf(*bundle)) size += file.Size;
    co_return size;
}

AssetDownload BundleServer::Download(const std::vector<std::string>& keys, std::function<void(WebExchange)> onRequest) {
    std::vector<const Bundle*> bundles;
    for (const std::string& key : keys)
        if (const Bundle* bundle = BundleOf(key); bundle && !std::count(bundles.begin(), bundles.end(), bundle))
            bundles.push_back(bundle);
    std::vector<BundleFile> files;
    int64_t total = 0;
    for (const Bundle* bundle : bundles)
        for (BundleFile& file : MissingFilesOf(*bundle)) {
            total += file.Size;
            files.push_back(std::move(file));
        }
    AssetDownload download;
    download.SetProgress(0, total);
    StartTask(this, Fetch(download, std::move(files), std::move(onRequest)));
    return download;
}

Task<> BundleServer::Fetch(AssetDownload download, std::vector<BundleFile> files,
                           std::function<void(WebExchange)> onRequest) {
    bool hasSucceeded = true;
    for (size_t i = 0; i < files.size() && hasSucceeded; i++) {
        int64_t before = download.BytesDone();
        if (!Has(files[i])) { // else another download has brought it meanwhile
            Task<bool> fetch = FetchFile(download, files[i], onRequest);
            hasSucceeded = co_await std::move(fetch);
        }
        download.SetProgress(before + files[i].Size, download.BytesTotal());
    }
    OpenWholeBundles();
    download.Finish(hasSucceeded);
}

Task<bool> BundleServer::FetchFile(AssetDownload download, BundleFile file,
                                   std::function<void(WebExchange)> onRequest) {
    if (auto running = _running.find(file.Name); running != _running.end()) { // another download brings it
        Task<> end = WaitFor(running->second, download, file.Size);
        co_await std::move(end);
        co_await Until([&] { return !_running.contains(file.Name); });
        co_return Has(file);
    }
    WebExchange exchange = _web.Send({.Address = fmt::format("{}/{}/{}", _places.Address, _catalogue.Build, file.Name),
                                      .TimeOut = FileTimeOut,
                                      .MostBytes = static_cast<size_t>(file.Size)});
    _running.emplace(file.Name, exchange);
    if (onRequest) onRequest(exchange);
    Task<> end = WaitFor(exchange, download, file.Size);
    co_await std::move(end);
    bool isSaved = Save(exchange.Answer(), file);
    _running.erase(file.Name);
    co_return isSaved;
}

bool BundleServer::Save(const WebAnswer& answer, const BundleFile& file) const {
    try {
        if (!answer.IsSuccess()) throw std::runtime_error(answer.Error);
        if (answer.Body.size() != static_cast<size_t>(file.Size)) throw std::runtime_error("it is not complete");
        if (HashOf(answer.Body) != file.Hash) throw std::runtime_error("it was damaged on its way");
        std::string path = _places.CacheFolder + "/" + file.Name;
        fs::create_directories(fs::path(path).parent_path());
        WriteFile(path, answer.Body);
        return true;
    } catch (const std::exception& error) {
        Log::Warning(fmt::format("{} cannot be downloaded: {}", file.Name, error.what()));
        return false;
    }
}

Task<> BundleServer::WaitFor(WebExchange exchange, AssetDownload download, int64_t size) {
    int64_t before = download.BytesDone();
    float progress = 0;
    double lastSign = DeviceClock::Seconds();
    while (!exchange.IsDone()) {
        if (exchange.Progress() > progress) {
            progress = exchange.Progress();
            lastSign = DeviceClock::Seconds();
            download.SetProgress(before + static_cast<int64_t>(progress * static_cast<float>(size)),
                                 download.BytesTotal());
        }
        if (DeviceClock::Seconds() - lastSign > LongestSilence) exchange.Abort();
        co_await NextFrame();
    }
    download.SetProgress(before, download.BytesTotal());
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
    contents.reserve(_catalogue.Bundles.size());
    if (_hasAnswered)
        for (const Bundle& bundle : _catalogue.Bundles) contents.push_back({bundle.Name, bundle.Hash});
    return contents;
}
