// Changes the scene behind a load screen. Everybody who wants another scene asks here; only the first one of a run is
// loaded by the start screen.
//
//     _loadScreenPresenter.LoadScene(SceneType::Core, KitchenNameType::Burgers);
//
// Before the first way to a scene that is no level, remote configuration runs, behind the load screen.
#pragma once
#include "engine/application/scenes.h"
#include "engine/inject/hooks.h"
#include "game/frame/scenes/scene_type.h"
#include "game/level/kitchen_name_type.h"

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

class ILoadScreenPresenter {
public:
    virtual ~ILoadScreenPresenter() = default;
    /// That of the latest change, or null.
    virtual ILoadScreen* ActiveLoadScreen() const = 0;
    /// The kitchen chooses the picture on the way to a level; without one it is that of the current level. Refused
    /// while another change is under way.
    virtual void LoadScene(SceneType sceneType, KitchenNameType kitchen) = 0;
    /// Hides all load screens at once, and lets the scene's interface begin.
    virtual void Hide() = 0;
    /// The same with the active one, after so many seconds.
    virtual void HideWithDelay(float delay) = 0;
};

/// For a window that closes: first it is seen to go. It has ended by then, so the scene keeps the wish.
void LoadSceneAfter(float seconds, ILoadScreenPresenter& presenter, SceneType sceneType);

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
    ILoadScreen* ActiveLoadScreen() const override { return _activeLoadScreen; }
    void LoadScene(SceneType sceneType, KitchenNameType kitchen) override;
    void Hide() override;
    void HideWithDelay(float delay) override;
    void Initialize() override;
    void Dispose() override;

private:
    ILoadScreen* GetLoadScreen(SceneType sceneType) const;
    void StartLoad(SceneType sceneType, KitchenNameType kitchen, bool dontUnwrap);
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
