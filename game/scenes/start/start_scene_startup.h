// The very first steps of the game, one after the other. Whatever goes wrong in one of them, the next one follows.
#pragma once
#include "engine/base/tasks.h"
#include "engine/inject/hooks.h"
#include "game/scenes/start/start_screen.h"

class IAssetBundleCleaner;
class IForceUpdateInspector;
class ILoadScreen;
class ILocalSettingsProvider;
class ISoundProvider;
class IUserDeviceAnalytics;

class StartSceneStartup final : public IInitializable, public Living {
public:
    StartSceneStartup(std::vector<ILoadScreen*> loadScreens, StartScreen& startScreen,
                      ILocalSettingsProvider& localSettingsProvider, IAssetBundleCleaner& assetBundleCleaner,
                      IUserDeviceAnalytics& userDeviceAnalytics, ISoundProvider& soundProvider,
                      IForceUpdateInspector& forceUpdateInspector, StartScreenServices startScreenServices)
        : _loadScreens(std::move(loadScreens)),
          _startScreen(startScreen),
          _localSettingsProvider(localSettingsProvider),
          _assetBundleCleaner(assetBundleCleaner),
          _userDeviceAnalytics(userDeviceAnalytics),
          _soundProvider(soundProvider),
          _forceUpdateInspector(forceUpdateInspector),
          _startScreenServices(startScreenServices) {}
    void Initialize() override;

private:
    static Task<> Begin(StartSceneStartup& startup);
    Task<> CleanCache();
    Task<bool> NeedsForceUpdate();

    std::vector<ILoadScreen*> _loadScreens;
    StartScreen& _startScreen;
    ILocalSettingsProvider& _localSettingsProvider;
    IAssetBundleCleaner& _assetBundleCleaner;
    IUserDeviceAnalytics& _userDeviceAnalytics;
    ISoundProvider& _soundProvider;
    IForceUpdateInspector& _forceUpdateInspector;
    StartScreenServices _startScreenServices;
};
