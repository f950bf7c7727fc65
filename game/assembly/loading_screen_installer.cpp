#include "engine/inject/container.h"
#include "engine/scene/scene.h"
#include "engine/scene/templates.h"
#include "game/analytics/observers/force_update_observer.h"
#include "game/assembly/installers.h"
#include "game/frame/views/progress_view_proxy.h"
#include "game/scenes/load/global_map_load_screen.h"
#include "game/scenes/load/load_screen.h"
#include "game/scenes/load/load_screen_presenter.h"
#include "game/scenes/preload_analytics.h"
#include "game/scenes/scene_ui_startup.h"
#include "game/scenes/start/force_update.h"
#include "game/scenes/start/start_screen.h"
#include "game/scenes/start/start_screen_controller.h"

namespace {

/// Made once; it outlives all scenes.
template <class T>
T& MakeScreen(const char* name) {
    T* screen = Templates::Make<T>(name, Stage::Lasting());
    if (!screen) throw std::runtime_error(std::string("the game cannot start without the template ") + name);
    return *screen;
}

} // namespace

void ForceUpdateInstaller::InstallBindings(Container& container) {
    container.Bind<ForceUpdateInspector>().ToAll();
    container.Bind<ForceUpdateAnalyticsEventObserver>().ToAll();
    container.Bind<ForceUpdateInformer>().ToAll();
}

void LoadingScreenInstaller::InstallBindings(Container& container) {
    container.Bind<LoadScreenProgressViewProxy>().To<ILoadScreenProgressView, ILoadScreenProgressViewProxy>();

    auto& startScreen = MakeScreen<StartScreen>("start/start-screen");
    container.BindInstance(startScreen).To<IProgressView>().ToItself();
    container.Bind<StartScreenController>().ToAll();
    container.Get<ILoadScreenProgressViewProxy>().SetProgressView(startScreen.LoadScreenProgressView());

    auto& loadScreen = MakeScreen<LoadScreenAnimated>("load/load-screen");
    auto& globalMapLoadScreen = MakeScreen<GlobalMapLoadScreen>("load/global-map");
    loadScreen.Show(); // it comes to life now, and so a tip is due when the first scene changes
    loadScreen.Hide();
    container.BindInstance(loadScreen).To<ILoadScreen>();
    container.BindInstance(globalMapLoadScreen).To<ILoadScreen>();

    container.Bind<LoadScreenPresenter>().ToAll();
    container.Bind<PreloadSceneControllerAnalytics>().ToAll();
    container.Bind<MetaSceneReadyStartup>().ToAll();
}
