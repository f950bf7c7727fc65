#include "game/frame/scenes/scene_loader.h"

#include "engine/base/log.h"

void SceneLoader::Initialize() { Scenes::Loaded().Subscribe(this, &SceneLoader::OnSceneLoaded); }
void SceneLoader::Dispose() { Scenes::Loaded().Unsubscribe(this, &SceneLoader::OnSceneLoaded); }

std::optional<SceneLoad> SceneLoader::LoadScene(SceneType sceneType, std::function<void()> onLoadedCallback) {
    if (SceneGamePlayWasLoading) {
        Log::Error("Try attempted double load");
        return {};
    }
    _onLoadCallback = std::move(onLoadedCallback);
    SceneType former = std::exchange(_currentSceneType, sceneType);
    SceneGamePlayWasLoading = true;
    SceneLoad load = Scenes::Load(static_cast<int>(sceneType));
    StartTask(this, LookAfter(*this, load, former));
    return load;
}

void SceneLoader::OnSceneLoaded(int) {
    SceneGamePlayWasLoading = false;
    if (auto callback = _onLoadCallback) callback();
    _onLoadedCompleted();
}

/// A scene that cannot be read leaves the former one running: then others must be able to go on.
Task<> SceneLoader::LookAfter(SceneLoader& loader, SceneLoad load, SceneType former) {
    co_await load;
    if (!load.HasFailed()) co_return;
    loader.SceneGamePlayWasLoading = false;
    loader._currentSceneType = former;
}
