// An asset server and a clock that a test drives by hand.
#pragma once
#include "engine/base/dates.h"
#include "engine/base/frame_clock.h"
#include "engine/base/main_thread.h"
#include "engine/device/asset_server.h"
#include "tests/engine/base/task_result.h"

#include <cmath>
#include <gtest/gtest.h>
#include <map>
#include <optional>

class ServerByHand final : public AssetServer {
public:
    std::map<std::string, int64_t> Sizes; // of what is still to be downloaded
    std::vector<AssetBundle> Bundles;
    std::string Cache;
    std::vector<std::string> Asked; // keys of each download
    std::vector<AssetDownload> Downloads;
    std::optional<WebExchange> Request; // that the next download makes

    Task<> Start() override { co_return; }
    Task<int64_t> SizeOf(std::string key) override { co_return Sizes.contains(key) ? Sizes[key] : 0; }
    AssetDownload Download(const std::vector<std::string>& keys, std::function<void(WebExchange)> onRequest) override {
        Asked.push_back(fmt::format("{}", fmt::join(keys, " ")));
        if (Request && onRequest) onRequest(*Request);
        return Downloads.emplace_back();
    }
    void Clear(std::string_view) override {}
    std::vector<AssetBundle> Contents() override { return Bundles; }
    std::string CacheFolder() override { return Cache; }
};

struct AssetsByHand : testing::Test, Living {
    ClockByHand Clock{DateTime(2026, 5, 1, 12)};
    ServerByHand Server;

    void Pass(float seconds) {
        for (long frames = std::lround(seconds * 10); frames > 0; frames--) {
            Clock.Advance(0.1f);
            FrameClock::Advance(0.1f);
            MainThread::RunCalls();
            TaskClock::Step();
        }
    }
    /// None when the task still waits.
    template <class Result>
    std::shared_ptr<std::optional<Result>> Begin(Task<Result> task) {
        return ResultOf(this, std::move(task));
    }
    void Run(Task<> task) { StartTask(this, std::move(task)); }
};
