// Assets: what designers make and the game asks for by key: templates, configuration, music, pictures.
//
//     Asset asset = co_await Assets::Shipped().Load("config/kitchens/Burgers");   // none when it cannot be read
//     std::shared_ptr<const KitchenConfig> kitchen = asset.As<KitchenConfig>();
//
// An asset is one shared, read-only object; everybody compares it by identity, and who must change it works on a copy.
// Each kind of asset lies in a folder of its own, or is a single file, and says how it is read:
//
//     static const AssetKind<KitchenConfig> kitchens("config/kitchens");           // described records, as JSON
//     static const AssetKind<AudioClip> music("sounds/music", ".ogg", &ReadClip);  // everything else
//
// A key is the file's path below the data folder, without its ending. It is only ever looked up among the files that
// are there, never used as a path. The name of a picture is a key, too.
#pragma once
#include "engine/base/describe.h"
#include "engine/base/enumerations.h"
#include "engine/base/tasks.h"
#include "engine/base/value.h"

#include <functional>
#include <map>
#include <memory>
#include <string>
#include <string_view>
#include <typeinfo>
#include <vector>

/// A shared object of any type.
class Asset {
public:
    Asset() = default;
    template <class T>
    explicit Asset(const std::shared_ptr<const T>& object) : _type(&typeid(T)), _object(object), _owner(object) {}

    explicit operator bool() const { return _owner != nullptr; }
    /// The object when it is a T or derives from it; otherwise null.
    template <class T>
    std::shared_ptr<const T> As() const {
        const T* object = _object.GetValue<const T*>();
        return object ? std::shared_ptr<const T>(_owner, object) : nullptr;
    }
    /// What it was read as.
    const std::type_info& Type() const { return *_type; }
    bool operator==(const Asset& other) const { return _owner.get() == other._owner.get(); }

private:
    friend class AssetLoad;
    const std::type_info* _type = &typeid(void);
    CustomObject _object;
    std::shared_ptr<const void> _owner;
};

/// How records and templates refer to an asset. In JSON it is a text: its id.
struct AssetReference {
    std::string Id; // its identity; empty = no reference

    explicit operator bool() const { return !Id.empty(); }
    /// What is loaded.
    const std::string& Key() const { return Id; }
    bool operator==(const AssetReference&) const = default;
};
template <>
struct CustomValue<AssetReference> {
    static ValueType Make();
};

ENUM_OF(LoadState, uint8_t, None, Succeeded, Failed)

/// A load that runs or has ended. Copies mean the same one. Whoever keeps it keeps the asset in memory.
class AssetLoad {
public:
    AssetLoad() = default;

    /// False for an empty handle, and after Release.
    bool IsValid() const { return _state != nullptr; }
    /// None while it runs.
    LoadState State() const { return _state ? _state->State : LoadState::None; }
    /// From 0 to 1.
    float Progress() const { return State() == LoadState::None ? 0 : 1; }
    /// None while it runs, and when it has failed.
    Asset Result() const;
    /// Lets go of the asset. It stays for as long as anybody else shows it.
    void Release() { _state.reset(); }

    bool await_ready() const { return !_state || _state->Ended.HasHappened(); }
    template <class Promise>
    void await_suspend(std::coroutine_handle<Promise> place) {
        _state->Ended.await_suspend(place);
    }
    Asset await_resume() const { return Result(); }

private:
    friend class Assets;
    struct Shared {
        LoadState State = LoadState::None;
        Asset Object;
        Moment Ended;
        bool IsBeingRead = false;
    };
    explicit AssetLoad(std::shared_ptr<Shared> state) : _state(std::move(state)) {}
    std::shared_ptr<Shared> _state;
};

class JsonReader;

/// What all kinds of assets have in common: the folder where they lie, and how a file is read.
class AnyAssetKind {
public:
    AnyAssetKind(const AnyAssetKind&) = delete;
    AnyAssetKind& operator=(const AnyAssetKind&) = delete;

protected:
    /// Throws an error that names the file. Only records need the reader.
    using Reader = std::function<Asset(const std::string& path, const JsonReader& reader)>;
    AnyAssetKind(std::string folder, std::string ending, Reader read);
    ~AnyAssetKind();
    static void ReadJson(const std::string& path, const JsonReader& reader, const ValueType& type, void* value);

private:
    friend class Assets;
    std::string _folder, _ending;
    Reader _read;
};

/// Made once for each type, in its source file.
template <class T>
class AssetKind : public AnyAssetKind {
public:
    /// Described records, or maps of them, each in a JSON file.
    explicit AssetKind(std::string folder)
        : AnyAssetKind(std::move(folder), ".json", [](const std::string& path, const JsonReader& reader) {
              auto record = std::make_shared<T>();
              ReadJson(path, reader, TypeOf<T>(), record.get());
              return Asset(std::shared_ptr<const T>(std::move(record)));
          }) {}
    AssetKind(std::string folder, std::string ending, std::shared_ptr<const T> (*read)(const std::string& path))
        : AnyAssetKind(std::move(folder), std::move(ending),
                       [read](const std::string& path, const JsonReader&) { return Asset(read(path)); }) {}
};

class Assets final : public Living {
public:
    /// Those that ship with the game, and those that were downloaded.
    static Assets& Shipped();

    explicit Assets(std::string folder) : _folders{std::move(folder)} {}

    /// Joins a load of the same key. In each frame files are read until it has lasted long enough, many of them inside
    /// this call; the others follow in the next frames. A load that failed is tried again.
    AssetLoad Load(std::string_view key);
    /// Reads the asset inside this call in any case: for one that cannot do without another, and for tools.
    AssetLoad LoadNow(std::string_view key);

    /// Reads the file anew with a reader of one's own, and throws what is wrong with it: for tools that look for
    /// mistakes.
    void Check(std::string_view key, const JsonReader& reader);

    bool Exists(std::string_view key);
    /// All keys that begin so, in order.
    std::vector<std::string> KeysBelow(std::string_view beginning);

private:
    struct File {
        const AnyAssetKind* Kind;
        std::string Path;
        size_t Size;
        std::weak_ptr<AssetLoad::Shared> Load; // the latest one, for as long as anybody has it or its asset
    };
    std::map<std::string, File, std::less<>>& Catalogue();
    void AddFolder(const std::string& folder);
    static AssetLoad LoadPicture(std::string_view key);
    void ReadOrWait(File& file, const std::shared_ptr<AssetLoad::Shared>& load);
    void Read(File& file, AssetLoad::Shared& load);

    std::vector<std::string> _folders;
    size_t _foldersRead = 0; // so many of them stand in the catalogue
    std::map<std::string, File, std::less<>> _catalogue;
    uint64_t _frame = 0;      // the latest one in which something was read ...
    size_t _bytesOfFrame = 0; // ... and how much that was
};
