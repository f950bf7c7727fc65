#include "game/assembly/installers.h"

void ProjectInstaller::InstallBindings(Container& container) {
    DeviceInstaller::InstallBindings(container);
    ConfigInstaller::InstallBindings(container);
    CommonBindingsInstaller::InstallBindings(container);
    SceneObjectInstaller::InstallBindings(container);
    UIAnimationInstaller::InstallBindings(container);
    DatabaseInstaller::InstallBindings(container);
    DataModuleBindingsInstaller::InstallBindings(container);
    UserBindingsInstaller::InstallBindings(container);
    UserActivityInstaller::InstallBindings(container);
    GlobalTimersInstaller::InstallBindings(container);
    SoundInstaller::InstallBindings(container);
    RemoteConfigsInstaller::InstallBindings(container);
    ResourceBindingsInstaller::InstallBindings(container);
    MemoryInstaller::InstallBindings(container);
    ProxiesBindingsInstaller::InstallBindings(container);
    AnalyticsInstaller::InstallBindings(container);
    ShopInstaller::InstallBindings(container);
    NotificationInstaller::InstallBindings(container);
    VideoAdsInstaller::InstallBindings(container);
    ForceUpdateInstaller::InstallBindings(container);
    LoadingScreenInstaller::InstallBindings(container);
    LevelsInstaller::InstallBindings(container);
    LessonsInstaller::InstallBindings(container);
    FeaturesInstaller::InstallBindings(container);
}
