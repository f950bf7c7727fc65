#include "game/scenes/start/start_scene_startup.h"

#include "engine/base/boundary.h"
#include "game/analytics/user_analytics.h"
#include "game/content/download/asset_bundle_cleaner.h"
#include "game/frame/log/logger.h"
#include "game/frame/settings/local_settings.h"
#include "game/frame/sound/sound_provider.h"
#include "game/scenes/load/load_screen.h"
#include "game/scenes/start/force_update.h"

void StartSceneStartup::Initialize() { StartTask(this, Begin(*this)); }

Task<> StartSceneStartup::Begin(StartSceneStartup& startup) {
    startup._soundProvider.PlayMusic(KitchenNameType::None);
    co_await startup.CleanCache();
    bool needForceUpdate = co_await startup.NeedsForceUpdate();
    for (ILoadScreen* screen : startup._loadScreens)
        Guarded("start of a load screen",
                [&] { screen->Init(startup._soundProvider, startup._localSettingsProvider.IsCheatEnabled()); });
    Guarded("start screen", [&] { startup._startScreen.Init(startup._startScreenServices, needForceUpdate); });
    startup._userDeviceAnalytics.SendDeviceInfo();
}

Task<> StartSceneStartup::CleanCache() {
    try {
        co_await _assetBundleCleaner.CleanCachedBundlesAsync();
    } catch (...) {
        Logger::LogException(std::current_exception(), "Cached bundles have not been cleaned");
    }
}

Task<bool> StartSceneStartup::NeedsForceUpdate() {
    if (_localSettingsProvider.IgnoreForceUpdate()) {
        Logger::LogForceUpdate("Force update is ignored");
        co_return false;
    }
    bool needForceUpdate = false;
    try {
        needForceUpdate = co_await _forceUpdateInspector.InspectServerVersion();
    } catch (...) {
        Logger::LogException(std::current_exception(), "The force-update check has failed");
    }
    Logger::LogForceUpdate(Format("Is need force update: {0}", needForceUpdate));
    co_return needForceUpdate;
}
