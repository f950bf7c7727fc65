#include "game/scenes/start/start_screen.h"

#include "engine/base/boundary.h"
#include "engine/base/translations.h"
#include "engine/data/preferences.h"
#include "engine/device/application_info.h"
#include "engine/device/device_events.h"
#include "engine/scene/component_class.h"
#include "engine/scene/draw_list.h"
#include "engine/scene/object_motion.h"
#include "engine/scene/scene.h"
#include "engine/scene/templates.h"
#include "game/analytics/first_session_analytics.h"
#include "game/analytics/force_update_analytics.h"
#include "game/frame/basics/kitchen_extensions.h"
#include "game/frame/log/logger.h"
#include "game/frame/scenes/scene_loader.h"
#include "game/frame/settings/servers_config.h"
#include "game/frame/signals/signals.h"
#include "game/scenes/start/first_scene.h"
#include "game/scenes/start/force_update_view.h"
#include "game/scenes/start/remote_config.h"
#include "game/scenes/start/start_screen_controller.h"
#include "game/scenes/start/wipe_gift_window.h"
#include "game/storage/database_files.h"
#include "game/ui/widgets/load_screen_progress_view.h"
#include "game/ui/widgets/panel_animation.h"

COMPONENT(StartScreen)

using Parameters = OrderedMap<AnalyticsEventType, bool>;

void StartScreen::OnCreated() {
    _buttonsContainer->SetActive(false);
    _connectionErrorWnd->Object().SetActive(false);
    _policyBtn->Clicked.Subscribe(this, &StartScreen::OnPolicyLink);
    _playBtn->Clicked.Subscribe(this, &StartScreen::OnPlay);
    _playBtnInactive->Clicked.Subscribe(this, &StartScreen::OnInactivePlay);
    _policyAcceptButton->Clicked.Subscribe(this, &StartScreen::OnPolicyAccept);
    _loadProgressBar->Hide();
    _downloadProgressBar->Hide();
}

void StartScreen::Init(const StartScreenServices& services, bool needForceUpdate) {
    _services.emplace(services);
    // Nobody is kept from playing who cannot be told where the new version is.
    _needForceUpdate = needForceUpdate && services.GameUrlsConfigModel.HasPages();
    SetState(WndState::GDPR);
    _lostProgressWindow->OnWindowClosed.Subscribe(this, [this] { OnNewsRead(DatabaseProvider::LostProgressKey); });
    _wipeGiftWindow->OnWindowClosed.Subscribe(this, [this] { OnNewsRead(WipeGiftKey); });
}

// ---- States

void StartScreen::SetState(WndState state) {
    if (_state == state) return;
    _state = state;
    if (state == WndState::GDPR) {
        EnterConsent();
        return;
    }
    ShowBar(state == WndState::Loading       ? _loadProgressBar.Get()
            : state == WndState::Downloading ? _downloadProgressBar.Get()
                                             : nullptr);
    if (state == WndState::NoInternet)
        _connectionErrorWnd->Show();
    else
        _connectionErrorWnd->Hide();
    if (state == WndState::Buttons)
        ShowNews();
    else
        _buttonsContainer->SetActive(false);
}

void StartScreen::ShowBar(::LoadScreenProgressView* bar) {
    if (_currentProgressBar && _currentProgressBar != bar) _currentProgressBar->Hide();
    _currentProgressBar = bar;
    if (bar) bar->Show();
}

void StartScreen::EnterConsent() {
    _buttonsContainer->SetActive(false);
    if (!_services->Preferences.Has(KEY)) {
        _gdpr->SetActive(true);
        _playBtn->Object().SetActive(false);
        _playBtnInactive->Object().SetActive(false);
        _gdprShowEvent = true;
        SendConsentShown();
        return;
    }
    _gdpr->SetActive(false);
    if (_needForceUpdate) {
        ShowForceUpdateWindow();
        return;
    }
    SetProgress(0);
    _currentProgressBar->LoadingInfoText()->SetKey("wnd.loadScreen.loading");
    if (_services->FirstSceneDefiner.GetSceneType() != SceneType::Core) {
        try {
            _services->RemoteConfigFacade.Initialize({}); // loads the scene at its end
            return;
        } catch (...) {
            Logger::LogException(std::current_exception(), "Remote configuration has failed");
        }
    }
    _services->StartScreenController.LoadNextScene();
}

void StartScreen::OnPolicyAccept() {
    _isOkGdprClick = true;
    _gdpr->SetActive(false);
    _services->Preferences.SetNumber(KEY, 1);
    SavePreferences();

    if (_firstSessionAnalyticsEventObserver) {
        Parameters start{{AnalyticsEventType::FirstSession_ActiveButtonTap, true}}, consent;
        if (!_isMinimized) start[AnalyticsEventType::Minimize] = consent[AnalyticsEventType::Minimize] = false;
        if (!_noActiveButtonClick) start[AnalyticsEventType::FirstSession_NotActiveButtonTap] = false;
        consent[AnalyticsEventType::FirstSession_OkButton] = _isOkGdprClick;
        if (!_isGdprLinkClick) consent[AnalyticsEventType::FirstSession_Link] = false;
        _firstSessionAnalyticsEventObserver->OnEvent(AnalyticsEventType::FirstSession_StartButton, start);
        _firstSessionAnalyticsEventObserver->OnEvent(AnalyticsEventType::FirstSession_GDPR, consent);
    }

    if (_needForceUpdate) {
        _playBtn->Object().SetActive(false);
        ShowForceUpdateWindow();
        return;
    }
    _services->StartScreenController.LoadNextScene();
    SetProgress(0);
    _currentProgressBar->LoadingInfoText()->SetKey("wnd.loadScreen.loading");
    _playBtn->Object().SetActive(true); // seen together with its container
}

// ---- The first scene

void StartScreen::LoadNextScene() {
    if (_asyncOperation && !_asyncOperation->HasFailed()) return; // once; then the one who chooses the scene is gone
    SceneType nextScene = _services->FirstSceneDefiner.GetSceneType();
    _services->SignalBusFire.Fire(SceneReadySignal(SceneType::Start, false, nextScene));
    _asyncOperation = _services->SceneLoader.LoadScene(nextScene, {});
}

void StartScreen::SetDownloadProgress(float progress) {
    if (!_currentProgressBar) return;
    _currentProgressBar->LoadingInfoText()->SetKey("wnd.startScreen.downloadingAssets");
    _currentProgressBar->SetProgress(progress);
}

void StartScreen::SetProgress(float value) {
    SetState(WndState::Loading);
    if (_currentProgressBar) _currentProgressBar->SetProgress(value);
}

ILoadScreenProgressView* StartScreen::LoadScreenProgressView() const { return _loadProgressBar.Get(); }

// ---- Play

void StartScreen::ShowPlayButton() {
    _buttonsContainer->SetActive(true);
    _loadingComplete = true;
    _playButtonShowEvent = true;
    SendPlayShown();
}

/// What has become of his progress, before the player may play.
void StartScreen::ShowNews() {
    if (_services && _services->Preferences.Has(DatabaseProvider::LostProgressKey))
        _lostProgressWindow->Show();
    else if (_services && _services->Preferences.Has(WipeGiftKey))
        _wipeGiftWindow->Show();
    else
        ShowPlayButton();
}

void StartScreen::OnNewsRead(const char* key) {
    _services->Preferences.Delete(key);
    SavePreferences();
    ShowNews();
}

/// A full disk must not keep anybody from playing.
void StartScreen::SavePreferences() {
    Guarded("saving the preferences", [this] { _services->Preferences.Save(); });
}

void StartScreen::OnPlay() {
    constexpr float FadingTime = 0.4f; // into the first scene, which has been drawn below it
    Guarded("the start of play", _onPlayClick);
    auto& group = KitchenExtensions::GetOrAddComponent<CanvasGroup>(Object());
    group.SetInteractable(false);
    FadeTo(&group, 0, FadingTime).Then([this] { Object().Destroy(); });
}

void StartScreen::OnInactivePlay() {
    _noActiveButtonClick = true;
    if (_firstSessionAnalyticsEventObserver)
        _firstSessionAnalyticsEventObserver->OnEvent(
            AnalyticsEventType::FirstSession_StartButton,
            Parameters{{AnalyticsEventType::FirstSession_NotActiveButtonTap, true}});
}

// ---- Ways out of the game

void StartScreen::OnPolicyLink() {
    _isGdprLinkClick = true;
    if (_firstSessionAnalyticsEventObserver)
        _firstSessionAnalyticsEventObserver->OnEvent(AnalyticsEventType::FirstSession_GDPR,
                                                     Parameters{{AnalyticsEventType::FirstSession_Link, true}});
    ApplicationInfo::OpenPage("pages/privacy." + Translations::CurrentLanguage() + ".html");
}

void StartScreen::ShowForceUpdateWindow() {
    if (_forceUpdateAnalyticsEventObserver) _forceUpdateAnalyticsEventObserver->SendOpenWindowEvent();
    if (auto* view = Templates::Make<ForceUpdateView>(_forceUpdateWindow, Scene(), &Object()))
        view->UpdateButton().Clicked.Subscribe(this, &StartScreen::OnUpdateClick);
}

void StartScreen::OnUpdateClick() {
    if (_forceUpdateAnalyticsEventObserver) _forceUpdateAnalyticsEventObserver->SendClickUpdateButtonEvent();
    ApplicationInfo::OpenAddress(_services->GameUrlsConfigModel.GooglePlayUrl());
    DeviceEvents::Quit();
}

// ---- Analytics

void StartScreen::SetAnalyticsObserver(IFirstSessionAnalyticsEventObserver& firstSession,
                                       IForceUpdateAnalyticsEventObserver& forceUpdate) {
    _firstSessionAnalyticsEventObserver = &firstSession;
    _forceUpdateAnalyticsEventObserver = &forceUpdate;
    SendConsentShown();
    SendPlayShown();
}

void StartScreen::SendConsentShown() {
    if (!_firstSessionAnalyticsEventObserver || !_gdprShowEvent) return;
    _firstSessionAnalyticsEventObserver->OnEvent(AnalyticsEventType::FirstSession_GDPR,
                                                 Parameters{{AnalyticsEventType::FirstSession_Show, true}});
    _gdprShowEvent = false;
}

void StartScreen::SendPlayShown() {
    if (!_firstSessionAnalyticsEventObserver || !_loadingComplete || !_playButtonShowEvent) return;
    _firstSessionAnalyticsEventObserver->OnEvent(AnalyticsEventType::FirstSession_StartButton,
                                                 Parameters{{AnalyticsEventType::FirstSession_Show, true}});
    _playButtonShowEvent = false;
}

void StartScreen::OnPaused(bool isPaused, float) {
    Logger::LogInfo(Format("Pause status {0}", isPaused));
    if (!isPaused || !_loadingComplete) return;
    _isMinimized = true;
    if (!_firstSessionAnalyticsEventObserver) return;
    Parameters minimize{{AnalyticsEventType::Minimize, true}};
    _firstSessionAnalyticsEventObserver->OnEvent(AnalyticsEventType::FirstSession_GDPR, minimize);
    _firstSessionAnalyticsEventObserver->OnEvent(AnalyticsEventType::FirstSession_StartButton, minimize);
}
