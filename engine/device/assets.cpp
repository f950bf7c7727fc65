#include "engine/device/assets.h"

#include "engine/base/frame_clock.h"
#include "engine/base/log.h"
#include "engine/base/main_thread.h"
#include "engine/data/json.h"
#include "engine/device/data_folder.h"
#include "engine/device/picture.h"

#include <algorithm>
#include <filesystem>

namespace {

// Counted in bytes, not in time, so that a test loads the same things in the same frames.
constexpr size_t BytesOfFrame = 512 * 1024;

std::vector<const AnyAssetKind*>& AllKinds() {
    static std::vector<const AnyAssetKind*> kinds;
    return kinds;
}

} // namespace

ValueType CustomValue<AssetReference>::Make() {
    ValueType type{ValueKind::Named, &typeid(AssetReference), sizeof(AssetReference)};
    type.FromName = [](void* value, std::string_view name) {
        static_cast<AssetReference*>(value)->Id = name;
        return true;
    };
    type.ToName = [](const void* value) { return static_cast<const AssetReference*>(value)->Id; };
    return type;
}

// The asset shares the life of its load. So the load is found again for as long as anybody shows the asset, and a later
// one gives the same object.
Asset AssetLoad::Result() const {
    if (State() != LoadState::Succeeded) return {};
    Asset result = _state->Object;
    result._owner = {_state, result._owner.get()};
    return result;
}

AnyAssetKind::AnyAssetKind(std::string folder, std::string ending, Reader read)
    : _folder(std::move(folder)), _ending(std::move(ending)), _read(std::move(read)) {
    AllKinds().push_back(this);
}

AnyAssetKind::~AnyAssetKind() { std::erase(AllKinds(), this); }

void AnyAssetKind::ReadJson(const std::string& path, const JsonReader& reader, const ValueType& type, void* value) {
    JsonDocument document = JsonDocument::OfFile(path);
    if (!document.Root() || !reader.ReadValue(document.Root(), type, value))
        throw std::runtime_error(path + " is empty");
}

Assets& Assets::Shipped() {
    static Assets assets(DataFolder());
    if (assets._folders.size() < DataFolders().size()) assets._folders = DataFolders();
    return assets;
}

std::map<std::string, Assets::File, std::less<>>& Assets::Catalogue() {
    while (_foldersRead < _folders.size()) AddFolder(_folders[_foldersRead++]);
    return _catalogue;
}

void Assets::AddFolder(const std::string& folder) {
    namespace fs = std::filesystem;
    for (const AnyAssetKind* kind : AllKinds()) {
        auto add = [&](const fs::directory_entry& entry) {
            if (!entry.is_regular_file() || entry.path().extension() != kind->_ending) return;
            std::string key = entry.path().lexically_relative(folder).replace_extension().generic_string();
            auto [known, isNew] = _catalogue.try_emplace(key, File{kind, entry.path().string(), entry.file_size(), {}});
            if (!isNew && known->second.Path.starts_with(folder)) Log::Error("two assets have the key " + key);
        };
        fs::path place = fs::path(folder) / kind->_folder;
        add(fs::directory_entry(place.string() + kind->_ending));
        if (fs::is_directory(place))
            for (const fs::directory_entry& entry : fs::recursive_directory_iterator(place)) add(entry);
    }
}

AssetLoad Assets::LoadPicture(std::string_view key) {
    auto load = std::make_shared<AssetLoad::Shared>();
    bool exists = Pictures::Exists(key);
    if (exists)
        load->Object = Asset(Pictures::Get(key));
    else
        Log::Error(fmt::format("there is no asset {}", key));
    load->State = exists ? LoadState::Succeeded : LoadState::Failed;
    load->Ended.Happen();
    return AssetLoad(std::move(load));
}

AssetLoad Assets::Load(std::string_view key) {
    auto found = Catalogue().find(key);
    if (found == Catalogue().end()) return LoadPicture(key);
    File& file = found->second;
    std::shared_ptr<AssetLoad::Shared> load = file.Load.lock();
    if (!load || load->State == LoadState::Failed) {
        file.Load = load = std::make_shared<AssetLoad::Shared>();
        ReadOrWait(file, load);
    }
    return AssetLoad(std::move(load));
}

AssetLoad Assets::LoadNow(std::string_view key) {
    AssetLoad load = Load(key);
    if (load.State() != LoadState::None) return load;
    if (load._state->IsBeingRead) throw std::runtime_error(fmt::format("the asset {} needs itself", key));
    Read(Catalogue().find(key)->second, *load._state);
    return load;
}

void Assets::ReadOrWait(File& file, const std::shared_ptr<AssetLoad::Shared>& load) {
    if (load->State != LoadState::None) return; // somebody could not wait and has read it
    if (std::exchange(_frame, FrameClock::Frame()) != FrameClock::Frame()) _bytesOfFrame = 0;
    if (_bytesOfFrame < BytesOfFrame) return Read(file, *load);
    MainThread::Call([this, life = SignOfLife(), &file, waiting = std::weak_ptr(load)] {
        auto wanted = waiting.lock();
        if (life.IsAlive() && wanted) ReadOrWait(file, wanted);
    });
}

void Assets::Read(File& file, AssetLoad::Shared& load) {
    _bytesOfFrame += file.Size;
    load.IsBeingRead = true;
    try {
        load.Object = file.Kind->_read(file.Path, JsonReader(JsonDialect::Authored));
    } catch (const std::exception& error) {
        Log::Error(error.what());
    }
    load.IsBeingRead = false;
    load.State = load.Object ? LoadState::Succeeded : LoadState::Failed;
    load.Ended.Happen();
}

void Assets::Check(std::string_view key, const JsonReader& reader) {
    const File& file = Catalogue().at(std::string(key));
    file.Kind->_read(file.Path, reader);
}

bool Assets::Exists(std::string_view key) { return Catalogue().contains(key) || Pictures::Exists(key); }

std::vector<std::string> Assets::KeysBelow(std::string_view beginning) {
    std::vector<std::string> keys = Pictures::NamesBelow(beginning);
    for (auto file = Catalogue().lower_bound(beginning); file != Catalogue().end(); ++file) {
        if (!file->first.starts_with(beginning)) break;
        keys.push_back(file->first);
    }
    std::sort(keys.begin(), keys.end());
    return keys;
}
