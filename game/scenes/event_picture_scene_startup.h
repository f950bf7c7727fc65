// Opens the painter's studio. When the game begins there, its window waits for Play.
#pragma once
#include "engine/base/tasks.h"
#include "game/scenes/scene_startup.h"

class IGameEventLauncher;
class IPictureRoomController;
class IStartScreenController;
class IUIManager;

class EventPictureSceneStartup final : public BaseSceneStartup, public ISceneReadyListener, public Living {
public:
    EventPictureSceneStartup(IPreloadSceneController& preloadSceneController,
                             IWindowPrefabProvider& windowPrefabProvider,
                             IPrefabTypeResourcesProvider& prefabTypeResourcesProvider, IUIManager& uiManager,
                             IGameEventLauncher& gameEventLauncher, IStartScreenController& startScreenController,
                             IPictureRoomController& pictureRoomController)
        : BaseSceneStartup(SceneType::EventPicture, preloadSceneController, windowPrefabProvider,
                           prefabTypeResourcesProvider),
          _uiManager(uiManager),
          _gameEventLauncher(gameEventLauncher),
          _startScreenController(startScreenController),
          _pictureRoomController(pictureRoomController) {}
    bool IsSingleSignalTracked() const override { return true; }
    using BaseSceneStartup::NotifySignal;
    void NotifySignal(const SceneReadySignal& signal) override;

protected:
    void BuildScene() override;

private:
    static Task<> EnterRoom(EventPictureSceneStartup& startup);
    void OpenWindow();

    IUIManager& _uiManager;
    IGameEventLauncher& _gameEventLauncher;
    IStartScreenController& _startScreenController;
    IPictureRoomController& _pictureRoomController;
};
