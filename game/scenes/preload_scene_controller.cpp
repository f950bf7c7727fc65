#include "game/scenes/preload_scene_controller.h"

#include "engine/base/boundary.h"
#include "game/content/config/what_is_played.h"
#include "game/content/loading/local_resources.h"
#include "game/content/loading/resource_configs.h"
#include "game/frame/scenes/load_scene.h"
#include "game/running_level/level_controller.h"
#include "game/scenes/scene_assets_preloader.h"
#include "game/scenes/start/start_screen.h"

using State = RemoteBundlesProviderState;

PreloadSceneController::PreloadSceneController(PreloadServices services)
    : _services(services), _startScreen(&services.StartScreen) {}

void PreloadSceneController::Initialize(SceneType sceneType) {
    _sceneType = sceneType;
    _levelController = nullptr; // it was the former scene's
    StartTask(this, Preload(*this, sceneType));
}

Task<> PreloadSceneController::Preload(PreloadSceneController& controller, SceneType sceneType) {
    if (!controller._startScreenWasShown && controller._startScreen) {
        controller._startScreen->OnPlayClick().SubscribeOnce(&controller, &PreloadSceneController::OnPlay);
        controller._startScreenWasShown = true;
        controller._startScreenIsRunning = true;
    }
    controller.OnStateChanged(sceneType == SceneType::Meta   ? State::StartPreloadResourcesSceneMeta
                              : sceneType == SceneType::Core ? State::StartPreloadResourcesSceneCore
                                                             : State::None);
    Task<> assets = controller._services.SceneAssetsPreloader.PreloadResources(sceneType);
    co_await std::move(assets);

    // The upgrade shop of this kitchen is often the next thing that is opened.
    KitchenNameType kitchen = controller._services.KitchenCoreModelsInformer.CurrentKitchenType();
    const KitchenResource* shop =
        FindResource(controller._services.UIResourcesConfig.UpgradeShopResourcesContainers, kitchen);
    if (!shop) co_return;
    Task<Asset> load = controller._services.LocalResourcesProvider.GetItemAsync(shop->AssetReference.Key());
    co_await std::move(load);
}

void PreloadSceneController::NotifySignal(const SceneResourceLoadSignal&) {
    OnStateChanged(_sceneType == SceneType::Meta   ? State::CompletePreloadResourcesSceneMeta
                   : _sceneType == SceneType::Core ? State::CompletePreloadResourcesSceneCore
                                                   : State::None);
    if (_startScreenIsRunning)
        _startScreen->ShowButtons();
    else
        _services.LoadScreenPresenter.HideWithDelay(_sceneType == SceneType::Core ? 0.5f : 0.1f);
}

void PreloadSceneController::InitLevelController(ILevelController& levelController) {
    _levelController = &levelController;
    if (!_startScreenIsRunning) levelController.Initialize();
}

void PreloadSceneController::OnPlay() {
    // Whatever goes wrong here, the player must be able to go on to the next scene.
    Guarded("the start of a level", [this] {
        if (_levelController) _levelController->Initialize();
    });
    Guarded("the start of a scene", [this] { _services.LoadScreenPresenter.Hide(); });
    _startScreenIsRunning = false;
}
