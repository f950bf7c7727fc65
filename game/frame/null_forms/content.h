// In the place of configuration from outside and of the files of restaurants: all that ships with the game is there.
#pragma once
#include "game/content/asset_bundle_cleaner.h"
#include "game/content/data_module.h"
#include "game/content/kitchen_level_model.h"
#include "game/content/kitchen_resources_state.h"
#include "game/content/local_resources.h"
#include "game/content/prefab_resources.h"
#include "game/content/remote_config.h"
#include "game/content/scene_resources.h"
#include "game/frame/load/progress_view.h"
#include "game/frame/null_forms/null_form.h"
#include "game/frame/signals/signals.h"
#include "game/frame/start/start_screen_controller.h"
#include "game/kitchen/visitors/visitor_level_model.h"

class NullDataModule final : public IDataModule, public INullForm {
public:
    const KitchenLevelModel* GetKitchenLevelModel() override { return &_level; }
    VisitorLevelModel GetVisitorLevelModel() override { return {}; }

private:
    KitchenLevelModel _level{KitchenNameType::Pancakes};
};

/// Finds nothing new.
class NullRemoteConfigFacade final : public IRemoteConfigFacade, public INullForm, public Living {
public:
    NullRemoteConfigFacade(IStartScreenController& startScreenController,
                           ISignalBusFire<RemoteConfigLoadSignal>& signalBusFire)
        : _startScreenController(startScreenController), _signalBusFire(signalBusFire) {}
    bool ConfigChecked() const override { return _configChecked; }
    void Initialize(std::function<void()> onDone) override {
        _configChecked = true;
        After(this, 0, [this, onDone = std::move(onDone)] {
            if (onDone) onDone();
            _signalBusFire.Fire({});
            _startScreenController.LoadNextScene();
        });
    }

private:
    IStartScreenController& _startScreenController;
    ISignalBusFire<RemoteConfigLoadSignal>& _signalBusFire;
    bool _configChecked = false;
};

class NullAssetBundleCleaner final : public IAssetBundleCleaner, public INullForm {
public:
    Task<> CleanCachedBundlesAsync() override { co_return; }
};

class NullKitchenResourcesStateProvider final : public IKitchenResourcesStateProvider, public INullForm {
public:
    Task<> RefreshCache() override { co_return; }
};

/// Everything is there at once.
class NullResourcesSceneFacade final : public IResourcesSceneFacade, public INullForm {
public:
    NullResourcesSceneFacade(ILoadScreenProgressView& progressView,
                             ISignalBusFire<SceneResourceLoadSignal>& signalBusFire)
        : _progressView(progressView), _signalBusFire(signalBusFire) {}
    Task<> LoadResources(SceneType sceneType, bool silentMode, std::function<void()> callback) override {
        if (!silentMode) _progressView.SetProgress(0);
        co_await NextFrame();
        if (!silentMode) _progressView.SetProgress(1);
        _signalBusFire.Fire(SceneResourceLoadSignal(sceneType));
        if (callback) callback();
    }

private:
    ILoadScreenProgressView& _progressView;
    ISignalBusFire<SceneResourceLoadSignal>& _signalBusFire;
};

class NullPrefabTypeResourcesProvider final : public IPrefabTypeResourcesProvider, public INullForm {
public:
    void Init(SceneType) override {}
};

class NullRestaurantResourcesProvider final : public IRestaurantResourcesProvider, public INullForm {
public:
    void Initialize() override {}
};

class NullLocalResourcesProvider final : public ILocalResourcesProvider, public INullForm {
public:
    Task<Asset> GetItemAsync(std::string runtimeKey) override { co_return co_await Assets::Shipped().Load(runtimeKey); }
    Asset GetItemSync(const std::string& runtimeKey) override { return Assets::Shipped().LoadNow(runtimeKey).Result(); }
};
