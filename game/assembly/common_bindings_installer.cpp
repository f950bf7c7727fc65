#include "game/assembly/installers.h"
#include "game/cheats/cheat_panel.h"
#include "game/cheats/log_viewer.h"
#include "game/frame/log/enable_log_checkers.h"
#include "game/frame/scenes/scene_loader.h"
#include "game/frame/settings/local_settings.h"
#include "game/frame/signals/signal_bindings.h"
#include "game/frame/signals/signals.h"
#include "game/level/shared_scene_parameters.h"
#include "game/ui/widgets/timer_views.h"
#include "game/ui/windows/input_blocker.h"
#include "game/ui/windows/session_windows.h"
#include "game/ui/windows/window_infrastructure.h"

void CommonBindingsInstaller::InstallBindings(Container& container) {
    container.Bind<BuildELogEnableChecker>().ToAll();
    container.Bind<Logger>().ToItself().Eager(); // from then on the build's settings decide what is written

    container.BindInstance(std::make_unique<SharedSceneParametersModel>()).ToItself();
    container.Bind<SessionWindowsProvider>().ToAll();
    container.Bind<FormattedTimeProvider>().ToAll();
    container.Bind<InputBlocker>().ToAll();
    container.Bind<SceneLoader>().ToAll();
    container.Bind<CommonViewProviders>().ToAll();

    container.Bind<LocalSettingsDataLoader>().ToAll();
    container.Bind<LocalSettingsProvider>().ToAll();
    container.Bind<LogViewerOpener>().ToItself().Eager();

    SignalExtension::BindSignalBusFire<KitchenResourceLoadedSignal>(container);
    SignalExtension::BindSignalBusFire<SceneResourceLoadSignal>(container);
    SignalExtension::BindSignalBusFire<SceneReadySignal>(container);
    SignalExtension::BindSignalBusFire<RemoteConfigLoadSignal>(container);
    SignalExtension::BindSignalBusFire<ChangeLevelResultSignal>(container);
    SignalExtension::BindSignalBusFire<QuestProgressChangedSignal>(container);
    SignalExtension::BindSignalBusFire<EndlessBoosterFinishSignal>(container);
    SignalExtension::BindSignalBusFire<LoadResourceSignal>(container);
}

void SharedSceneInstaller::InstallBindings(Container& container) {
    container.Bind<CheatPanelStartup>().ToAll();
    SignalExtension::BindSignalObserver<KitchenResourceLoadedSignal, IMetaSceneResourceLoadListener>(container);
    SignalExtension::BindSignalObserver<SceneResourceLoadSignal, ISceneResourceLoadListener>(container);
    SignalExtension::BindSignalObserver<SceneReadySignal, ISceneReadyListener>(container);
    SignalExtension::BindSignalObserver<RemoteConfigLoadSignal, IRemoteConfigLoadListener>(container);
    SignalExtension::BindSignalObserver<ChangeLevelResultSignal, IChangeLevelResultListener>(container);
    SignalExtension::BindSignalObserver<QuestProgressChangedSignal, IQuestProgressChangedListener>(container);
    SignalExtension::BindSignalObserver<EndlessBoosterFinishSignal, IEndlessBoosterFinishListener>(container);
    SignalExtension::BindSignalObserver<LoadResourceSignal, ILoadResourceSignalListener>(container);
}
