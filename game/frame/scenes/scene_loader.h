// The only one who asks the engine for another scene, and for one at a time.
#pragma once
#include "engine/application/scenes.h"
#include "engine/inject/hooks.h"
#include "game/names/scene_type.h"

#include <functional>
#include <optional>

class ISceneLoader {
public:
    virtual ~ISceneLoader() = default;
    /// After every scene that has been loaded.
    virtual Event<>& OnLoadedCompleted() = 0;
    /// The one that was asked for last.
    virtual SceneType CurrentSceneType() const = 0;
    /// Nothing, and an error in the log, while another load is under way.
    virtual std::optional<SceneLoad> LoadScene(SceneType sceneType, std::function<void()> onLoadedCallback) = 0;
};

class SceneLoader final : public ISceneLoader, public IInitializable, public IDisposable, public Living {
public:
    Event<>& OnLoadedCompleted() override { return _onLoadedCompleted; }
    SceneType CurrentSceneType() const override { return _currentSceneType; }
    std::optional<SceneLoad> LoadScene(SceneType sceneType, std::function<void()> onLoadedCallback) override;
    void Initialize() override;
    void Dispose() override;

    bool SceneGamePlayWasLoading = false; // a load is under way

private:
    void OnSceneLoaded(int number);
    static Task<> LookAfter(SceneLoader& loader, SceneLoad load, SceneType former);

    SceneType _currentSceneType = SceneType::Start;
    std::function<void()> _onLoadCallback;
    Event<> _onLoadedCompleted;
};
