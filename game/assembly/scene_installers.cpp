#include "engine/inject/container.h"
#include "game/assembly/installers.h"
#include "game/content/download/asset_bundle_cleaner.h"
#include "game/frame/time/update_manager.h"
#include "game/scenes/global_map_scene_startup.h"
#include "game/scenes/start/first_scene.h"
#include "game/scenes/start/start_scene_startup.h"

void StartSceneInstaller::InstallBindings(Container& container, Scene&) {
    SharedSceneInstaller::InstallBindings(container);
    container.Bind<AssetBundleCleaner>().To<IAssetBundleCleaner>();
    container.Bind<FirstSceneDefiner>().ToItself();
    container.Bind<StartSceneDefiner>().ToItself();
    container.Bind<StartSceneStartup>().ToAll();
}

void GlobalMapSceneInstaller::InstallBindings(Container& container, Scene&) {
    SharedSceneInstaller::InstallBindings(container);
    container.Bind<GlobalMapSceneStartup>().ToAll();
    UIManagerBindingInstaller::MainDependenciesBinding(container);
}

void FeatureSceneInstaller::InstallBindings(Container& container, Scene&) {
    SharedSceneInstaller::InstallBindings(container);
    container.Bind<MainUpdateManager>().ToAll();
    UIManagerBindingInstaller::MainDependenciesBinding(container);
}
