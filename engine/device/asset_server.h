// Assets that do not ship with the game but are downloaded when they are needed. They lie in bundles; once a bundle is
// in the cache folder, its assets load like all others.
#pragma once
#include "engine/base/tasks.h"
#include "engine/device/web.h"

#include <cstdint>
#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

struct AssetBundle {
    std::string Name;
    std::string Hash; // of its current version
};

/// Several keys that are downloaded as one. Copies mean the same download.
class AssetDownload {
public:
    bool IsDone() const { return _state->Ended.HasHappened(); }
    /// Only when it is done.
    bool HasSucceeded() const { return _state->HasSucceeded; }
    int64_t BytesDone() const { return _state->BytesDone; }
    int64_t BytesTotal() const { return _state->BytesTotal; }
    /// From 0 to 1; 0 when nothing is to be downloaded.
    float Progress() const {
        return BytesTotal() > 0 ? static_cast<float>(BytesDone()) / static_cast<float>(BytesTotal()) : 0;
    }

    // Gives whether everything has arrived.
    bool await_ready() const { return IsDone(); }
    template <class Promise>
    void await_suspend(std::coroutine_handle<Promise> place) {
        _state->Ended.await_suspend(place);
    }
    bool await_resume() const { return HasSucceeded(); }

    // For servers.
    void SetProgress(int64_t bytesDone, int64_t bytesTotal) {
        _state->BytesDone = bytesDone;
        _state->BytesTotal = bytesTotal;
    }
    void Finish(bool hasSucceeded) {
        _state->HasSucceeded = hasSucceeded;
        _state->Ended.Happen();
    }

private:
    struct State {
        bool HasSucceeded = false;
        int64_t BytesDone = 0, BytesTotal = 0;
        Moment Ended;
    };
    std::shared_ptr<State> _state = std::make_shared<State>();
};

class AssetServer {
public:
    virtual ~AssetServer() = default;
    /// Learns what there is. Nothing else may be asked before it has ended; later calls end at once.
    virtual Task<> Start() = 0;
    /// Bytes that must still be downloaded before the key can be loaded.
    virtual Task<int64_t> SizeOf(std::string key) = 0;
    /// Calls `onRequest` with every request that it makes, so that whoever cannot wait for ever can abort it.
    virtual AssetDownload Download(const std::vector<std::string>& keys,
                                   std::function<void(WebExchange)> onRequest = {}) = 0;
    /// Removes from the cache what the key needs.
    virtual void Clear(std::string_view key) = 0;

    /// The bundles that there are now; none when that cannot be known.
    virtual std::vector<AssetBundle> Contents() = 0;
    /// One folder for each bundle, with one folder for each version, named by its hash. Empty when there is no cache.
    virtual std::string CacheFolder() = 0;
};
