#include "game/assembly/game.h"

#include "engine/application/application.h"
#include "engine/application/scenes.h"
#include "engine/base/boundary.h"
#include "engine/inject/container.h"
#include "engine/scene/draw_list.h"
#include "game/assembly/installers.h"
#include "game/frame/scenes/scene_feature.h"
#include "game/frame/scenes/scenes_config.h"
#include "game/frame/settings/shipped_config.h"
#include "game/scenes/start/before_game_start.h"

void Game::Prepare() {
    DrawLayers::Set({"Background", "Visitors", "Orders", "Counter", "Appliances", "FoodInOrder", "Effects", "Awning"});

    using Install = void (*)(Container&, Scene&);
    static const std::pair<SceneType, Install> installers[] = {
        {SceneType::Start, &StartSceneInstaller::InstallBindings},
        {SceneType::Meta, &MetaSceneInstaller::InstallBindings},
        {SceneType::Core, &CoreSceneInstaller::InstallBindings},
        {SceneType::EventPicture, &FeatureSceneInstaller::InstallBindings},
        {SceneType::GlobalMap, &GlobalMapSceneInstaller::InstallBindings},
        {SceneType::AlternativeLevels, &FeatureSceneInstaller::InstallBindings}};
    auto scenes = ShippedConfig<ScenesConfig>("config/scenes");
    for (const auto& [type, install] : installers)
        Scenes::Define(static_cast<int>(type),
                       {"scenes/" + scenes->GetSceneId(type), [type, install](Container& services, Scene& scene) {
                            install(services, scene);
                            for (ISceneFeature* feature : services.All<ISceneFeature>())
                                Guarded("services of a feature", *feature, [&] { feature->Install(services, type); });
                        }});
}

void Game::Begin() {
    BeforeGameStartExecution::BeforeSceneLoadAction();
    Prepare();
    Container& services = Application::Services();
    ProjectInstaller::InstallBindings(services);
    services.Start();
    Scenes::Load(static_cast<int>(SceneType::Start));
}
