// All services of a player's save, without the rest of the game.
#pragma once
#include "engine/inject/container.h"
#include "game/assembly/installers.h"
#include "game/frame/settings/local_settings.h"

/// The player's folder must be set (ApplicationInfo::SetPlayerFolder).
inline std::unique_ptr<Container> StartPlayerServices() {
    auto services = std::make_unique<Container>();
    DeviceInstaller::InstallBindings(*services);
    ConfigInstaller::InstallBindings(*services);
    DatabaseInstaller::InstallBindings(*services);
    DataModuleBindingsInstaller::InstallBindings(*services);
    UserBindingsInstaller::InstallBindings(*services);
    services->Bind<LocalSettingsDataLoader>().ToAll();
    services->Bind<LocalSettingsProvider>().ToAll();
    services->Start();
    return services;
}
