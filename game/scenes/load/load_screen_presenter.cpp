#include "game/scenes/load/load_screen_presenter.h"

#include "game/content/config/kitchen_level_model.h"
#include "game/frame/scenes/scene_loader.h"
#include "game/frame/signals/signals.h"
#include "game/frame/sound/sound_provider.h"
#include "game/frame/views/progress_view_proxy.h"
#include "game/level/data_module.h"
#include "game/scenes/load/load_screen.h"
#include "game/scenes/scene_ui_startup.h"
#include "game/scenes/start/remote_config.h"
#include "game/texts/localization_provider.h"

#include <algorithm>

// The container hands out lists by value.
// NOLINTNEXTLINE(performance-unnecessary-value-param)
LoadScreenPresenter::LoadScreenPresenter(std::vector<ILoadScreen*> loadScreens, ISoundProvider& soundProvider,
                                         IDataModule& dataModule, ILocalizationProvider& localizationProvider,
                                         ISceneLoader& sceneLoader, std::vector<ISceneUIStartup*> sceneUIStartups,
                                         ILoadScreenProgressViewProxy& loadScreenProgressViewProxy,
                                         IRemoteConfigFacade& remoteConfigFacade,
                                         ISignalBusFire<SceneReadySignal>& signalBusFire)
    : _sceneLocalizationHash{{SceneType::Meta, "wnd.loadScreen.loadMeta"},
                             {SceneType::Core, "wnd.loadScreen.loadCore"},
                             {SceneType::EventPicture, "wnd.PicturesWindow.loadRoom"},
                             {SceneType::AlternativeLevels, "wnd.loadScreen.loading"}},
      _soundProvider(soundProvider),
      _dataModule(dataModule),
      _localizationProvider(localizationProvider),
      _sceneLoader(sceneLoader),
      _sceneUIStartups(std::move(sceneUIStartups)),
      _loadScreenProgressViewProxy(loadScreenProgressViewProxy),
      _remoteConfigFacade(remoteConfigFacade),
      _signalBusFire(signalBusFire) {
    for (ILoadScreen* screen : loadScreens)
        for (SceneType type : screen->SceneTypes()) _loadScreens.try_emplace(type, screen);
}

void LoadScreenPresenter::Initialize() {
    _sceneLoader.OnLoadedCompleted().Subscribe(this, &LoadScreenPresenter::OnSceneLoaded);
}
void LoadScreenPresenter::Dispose() {
    _sceneLoader.OnLoadedCompleted().Unsubscribe(this, &LoadScreenPresenter::OnSceneLoaded);
}

void LoadScreenPresenter::OnSceneLoaded() {
    _isChanging = false;
    _soundProvider.UnMuffleMusic();
}

/// The clouds cover the way to the map of the world and every way from it.
ILoadScreen* LoadScreenPresenter::GetLoadScreen(SceneType sceneType) const {
    bool isOnGlobalMap = _sceneLoader.CurrentSceneType() == SceneType::GlobalMap;
    auto found = _loadScreens.find(isOnGlobalMap ? SceneType::GlobalMap : sceneType);
    return found == _loadScreens.end() ? nullptr : found->second;
}

void LoadScreenPresenter::LoadScene(SceneType sceneType, KitchenNameType kitchen) {
    if (_isChanging) {
        Log::Error("Try attempted double load");
        return;
    }
    _activeLoadScreen = GetLoadScreen(sceneType);
    if (!_activeLoadScreen) {
        Logger::LogError(Format("Can't find load screen for scene type = {0}!!!", sceneType));
        return;
    }
    _isChanging = true;
    _loadScreenProgressViewProxy.SetProgressView(_activeLoadScreen);
    TellWhereItLeads(*_activeLoadScreen, sceneType, kitchen);
    if (sceneType == SceneType::Core || _remoteConfigFacade.ConfigChecked()) {
        StartLoad(sceneType, false);
        return;
    }
    _activeLoadScreen->StartUnwrap([this, sceneType] {
        try {
            _remoteConfigFacade.Initialize([this, sceneType] { StartLoad(sceneType, true); });
        } catch (...) {
            Logger::LogException(std::current_exception(), "Remote configuration has failed");
            StartLoad(sceneType, true);
        }
    });
}

void LoadScreenPresenter::TellWhereItLeads(ILoadScreen& screen, SceneType sceneType, KitchenNameType kitchen) const {
    screen.SetLoadingType(sceneType == SceneType::Core);
    if (sceneType == SceneType::Core) {
        const KitchenLevelModel* level =
            kitchen == KitchenNameType::None ? _dataModule.GetKitchenLevelModel() : nullptr;
        screen.SetKitchenSprite(level ? level->Kitchen : kitchen);
    }
    auto text = _sceneLocalizationHash.find(sceneType);
    if (text != _sceneLocalizationHash.end()) screen.SetText(_localizationProvider.GetTranslation(text->second, true));
}

void LoadScreenPresenter::StartLoad(SceneType sceneType, bool dontUnwrap) {
    ILoadScreen& screen = *_activeLoadScreen;
    if (dontUnwrap)
        LoadBehind(screen, sceneType);
    else
        screen.StartUnwrap([this, &screen, sceneType] { LoadBehind(screen, sceneType); });
    _signalBusFire.Fire(SceneReadySignal(_sceneLoader.CurrentSceneType(), false, sceneType));
}

void LoadScreenPresenter::LoadBehind(ILoadScreen& screen, SceneType sceneType) {
    std::optional<SceneLoad> load = _sceneLoader.LoadScene(sceneType, {});
    if (!load) {
        _isChanging = false;
        return;
    }
    screen.SetOperation(*load);
    StartTask(this, LookAfter(*this, *load));
}

/// When a scene cannot be read, the one that is there goes on.
Task<> LoadScreenPresenter::LookAfter(LoadScreenPresenter& presenter, SceneLoad load) {
    co_await load;
    if (!load.HasFailed()) co_return;
    presenter._isChanging = false;
    presenter.HideWithDelay(0);
}

void LoadScreenPresenter::Hide() {
    for (const auto& [type, screen] : _loadScreens) {
        _loadScreenProgressViewProxy.RemoveProgressView(screen);
        screen->Hide();
    }
    OnSceneReady();
}

void LoadScreenPresenter::HideWithDelay(float delay) {
    if (!_activeLoadScreen) return;
    _loadScreenProgressViewProxy.RemoveProgressView(_activeLoadScreen);
    _activeLoadScreen->HideWithDelay(delay, [this, screen = _activeLoadScreen] {
        if (screen == _activeLoadScreen && !_isChanging) OnSceneReady(); // else the next change has begun
    });
}

void LoadScreenPresenter::OnSceneReady() {
    SceneType current = _sceneLoader.CurrentSceneType();
    _signalBusFire.Fire(SceneReadySignal(current, true, current));
    auto startup = std::find_if(_sceneUIStartups.begin(), _sceneUIStartups.end(),
                                [&](const ISceneUIStartup* one) { return one->SceneType() == current; });
    if (startup != _sceneUIStartups.end()) (*startup)->Execute();
}
