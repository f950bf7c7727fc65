// The way from scene to scene. Before the first one to a scene that is no level, remote configuration runs, behind the
// load screen.
#pragma once
#include "engine/application/scenes.h"
#include "engine/inject/hooks.h"
#include "game/frame/scenes/load_scene.h"

#include <map>
#include <string>
#include <vector>

class IDataModule;
class ILoadScreen;
class ILoadScreenProgressViewProxy;
class ILocalizationProvider;
class IRemoteConfigFacade;
class ISceneLoader;
class ISceneUIStartup;
class ISoundProvider;
struct SceneReadySignal;
template <class TSignal>
class ISignalBusFire;

class LoadScreenPresenter final : public ILoadScreenPresenter,
                                  public IInitializable,
                                  public IDisposable,
                                  public Living {
public:
    LoadScreenPresenter(std::vector<ILoadScreen*> loadScreens, ISoundProvider& soundProvider, IDataModule& dataModule,
                        ILocalizationProvider& localizationProvider, ISceneLoader& sceneLoader,
                        std::vector<ISceneUIStartup*> sceneUIStartups,
                        ILoadScreenProgressViewProxy& loadScreenProgressViewProxy,
                        IRemoteConfigFacade& remoteConfigFacade, ISignalBusFire<SceneReadySignal>& signalBusFire);
    void LoadScene(SceneType sceneType, KitchenNameType kitchen) override;
    void Hide() override;
    void HideWithDelay(float delay) override;
    void Initialize() override;
    void Dispose() override;

private:
    ILoadScreen* GetLoadScreen(SceneType sceneType) const;
    void TellWhereItLeads(ILoadScreen& screen, SceneType sceneType, KitchenNameType kitchen) const;
    void StartLoad(SceneType sceneType, bool dontUnwrap);
    void LoadBehind(ILoadScreen& screen, SceneType sceneType);
    static Task<> LookAfter(LoadScreenPresenter& presenter, SceneLoad load);
    void OnSceneLoaded();
    void OnSceneReady();

    std::map<SceneType, ILoadScreen*> _loadScreens;
    std::map<SceneType, std::string> _sceneLocalizationHash;
    ILoadScreen* _activeLoadScreen = nullptr;
    bool _isChanging = false;

    ISoundProvider& _soundProvider;
    IDataModule& _dataModule;
    ILocalizationProvider& _localizationProvider;
    ISceneLoader& _sceneLoader;
    std::vector<ISceneUIStartup*> _sceneUIStartups;
    ILoadScreenProgressViewProxy& _loadScreenProgressViewProxy;
    IRemoteConfigFacade& _remoteConfigFacade;
    ISignalBusFire<SceneReadySignal>& _signalBusFire;
};
