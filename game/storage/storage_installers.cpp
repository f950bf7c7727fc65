#include "engine/inject/container.h"
#include "game/frame/basics/change_name.h"
#include "game/frame/installers/installers.h"
#include "game/frame/null_forms/content.h"
#include "game/frame/null_forms/level.h"
#include "game/frame/null_forms/storage.h"
#include "game/frame/null_forms/town.h"
#include "game/frame/time/timing_calculation.h"

void DatabaseInstaller::InstallBindings(Container& container) {
    container.Bind<NullDatabasePathProvider>().To<IDatabasePathProvider, INullForm>();

    container.Bind<TimerCounterFactory>().To<ITimerCounterFactory>();
    container.Bind<TimingTimerModelFactory>().To<ITimingTimerModelFactory>();
}

void DataModuleBindingsInstaller::InstallBindings(Container& container) {
    container.Bind<NullKitchenCoreModelsInformer>().To<IKitchenCoreModelsInformer, INullForm>();
    container.Bind<NullDataModule>().To<IDataModule, INullForm>();
    container.Bind<NullQuestProgressProvider>().To<IQuestProgressProvider, INullForm>();
}

void UserBindingsInstaller::InstallBindings(Container& container) {
    container.Bind<NullUserGameDataProvider>().To<IUserGameDataProvider, INullForm>();

    container.Bind<NullUserDataProvider>().To<IUserDataProvider, INullForm>();
    container.Bind<NullProgressProvider>().To<IProgressProvider, INullForm>();
    container.Bind<NullDistrictLevelProgressProvider>().To<IDistrictLevelProgressProvider, INullForm>();
    container.Bind<NullUserSettingsProvider>().To<IUserSoundSettingsProvider, INullForm>();
    container.Bind<ChangeNameAvailabilityProvider>().To<IChangeNameAvailabilityProvider>();

    container.Bind<NullPlaySessionProvider>().To<IPlaySessionProvider, INullForm>();
}
