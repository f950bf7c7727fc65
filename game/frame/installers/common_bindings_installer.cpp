#include "game/content/config/local_settings.h"
#include "game/frame/installers/installers.h"
#include "game/frame/log/enable_log_checkers.h"
#include "game/frame/scenes/scene_loader.h"
#include "game/frame/signals/signal_bindings.h"
#include "game/frame/signals/signals.h"

void CommonBindingsInstaller::InstallBindings(Container& container) {
    container.Bind<BuildELogEnableChecker>().ToAll();
    container.Bind<Logger>().ToItself().Eager(); // from then on the build's settings decide what is written

    container.Bind<SceneLoader>().ToAll();

    container.Bind<LocalSettingsDataLoader>().ToAll();
    container.Bind<LocalSettingsProvider>().ToAll();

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
    SignalExtension::BindSignalObserver<KitchenResourceLoadedSignal, IMetaSceneResourceLoadListener>(container);
    SignalExtension::BindSignalObserver<SceneResourceLoadSignal, ISceneResourceLoadListener>(container);
    SignalExtension::BindSignalObserver<SceneReadySignal, ISceneReadyListener>(container);
    SignalExtension::BindSignalObserver<RemoteConfigLoadSignal, IRemoteConfigLoadListener>(container);
    SignalExtension::BindSignalObserver<ChangeLevelResultSignal, IChangeLevelResultListener>(container);
    SignalExtension::BindSignalObserver<QuestProgressChangedSignal, IQuestProgressChangedListener>(container);
    SignalExtension::BindSignalObserver<EndlessBoosterFinishSignal, IEndlessBoosterFinishListener>(container);
    SignalExtension::BindSignalObserver<LoadResourceSignal, ILoadResourceSignalListener>(container);
}
