// The first thing that a player sees, and what he sees until he taps Play: the town, the title, a bar.
//
// It asks a new player once to agree to the privacy policy. The first scene is loaded below it; Play opens the way to
// that scene, and the start screen is gone for good.
#pragma once
#include "engine/application/scenes.h"
#include "engine/ui/button.h"
#include "game/frame/views/progress_view.h"
#include "game/frame/views/scene_object_view.h"
#include "game/names/scene_type.h"

#include <optional>

class IFirstSessionAnalyticsEventObserver;
class IForceUpdateAnalyticsEventObserver;
class IRemoteConfigFacade;
class ISceneLoader;
class IStartScreenController;
class LoadScreenProgressView;
class Preferences;
class StartSceneDefiner;
class UIPanelAnimation;
class WipeGiftWindow;
struct GameUrlsConfigModel;
struct SceneReadySignal;
template <class TSignal>
class ISignalBusFire;

/// What the start screen needs to do its work.
struct StartScreenServices {
    IRemoteConfigFacade& RemoteConfigFacade;
    ISceneLoader& SceneLoader;
    ISignalBusFire<SceneReadySignal>& SignalBusFire;
    StartSceneDefiner& FirstSceneDefiner;
    IStartScreenController& StartScreenController;
    const ::GameUrlsConfigModel& GameUrlsConfigModel;
    ::Preferences& Preferences;
};

ENUM(WndState, None = 0, Loading = 1, Downloading = 2, Buttons = 3, NoInternet = 4, GDPR = 5)

class StartScreen final : public SceneObjectView, public virtual IProgressView {
public:
    static constexpr const char* KEY = "PrivacyPolicyAccepted1";
    static constexpr const char* WipeGiftKey = "GiftForWipeThirdRelease";

    /// Begins with the question, or with the load.
    void Init(const StartScreenServices& services, bool needForceUpdate);
    /// Once, when the player taps Play.
    Event<>& OnPlayClick() { return _onPlayClick; }
    /// Everything is loaded: Play can be offered.
    void ShowButtons() { SetState(WndState::Buttons); }
    void LoadNextScene();
    void SetDownloadProgress(float progress);
    void SetProgress(float value) override;
    /// Events that are owed to them are sent now.
    void SetAnalyticsObserver(IFirstSessionAnalyticsEventObserver& firstSession,
                              IForceUpdateAnalyticsEventObserver& forceUpdate);
    ILoadScreenProgressView* LoadScreenProgressView() const;

    void OnCreated() override;
    void OnPaused(bool isPaused, float seconds) override;
    void Describe(auto& field) {
        field("ConnectionError", _connectionErrorWnd, Required);
        field("Buttons", _buttonsContainer, Required);
        field("PolicyButton", _policyBtn, Required);
        field("PlayButton", _playBtn, Required);
        field("PlayButtonInactive", _playBtnInactive, Required);
        field("PolicyAcceptButton", _policyAcceptButton, Required);
        field("LoadProgressBar", _loadProgressBar, Required);
        field("DownloadProgressBar", _downloadProgressBar, Required);
        field("Consent", _gdpr, Required);
        field("LostProgress", _lostProgressWindow, Required);
        field("WipeGift", _wipeGiftWindow, Required);
        field("ForceUpdateWindow", _forceUpdateWindow, Required);
    }

private:
    void SetState(WndState state);
    void ShowBar(::LoadScreenProgressView* bar);
    void EnterConsent();
    void ShowNews();
    void OnNewsRead(const char* key);
    void SavePreferences();
    void ShowPlayButton();
    void ShowForceUpdateWindow();
    void OnPolicyAccept();
    void OnPolicyLink();
    void OnPlay();
    void OnInactivePlay();
    void OnUpdateClick();

    void SendConsentShown();
    void SendPlayShown();

    Ref<UIPanelAnimation> _connectionErrorWnd;
    Ref<SceneObject> _buttonsContainer;
    Ref<Button> _policyBtn, _playBtn, _playBtnInactive, _policyAcceptButton;
    Ref<::LoadScreenProgressView> _loadProgressBar, _downloadProgressBar;
    Ref<SceneObject> _gdpr; // the question
    Ref<WipeGiftWindow> _lostProgressWindow, _wipeGiftWindow;
    std::string _forceUpdateWindow; // a template

    std::optional<StartScreenServices> _services;
    bool _needForceUpdate = false;
    WndState _state = WndState::None;
    Ref<::LoadScreenProgressView> _currentProgressBar;
    std::optional<SceneLoad> _asyncOperation; // of the first scene
    Event<> _onPlayClick;

    IFirstSessionAnalyticsEventObserver* _firstSessionAnalyticsEventObserver = nullptr;
    IForceUpdateAnalyticsEventObserver* _forceUpdateAnalyticsEventObserver = nullptr;
    bool _gdprShowEvent = false;       // not told yet that the question has been seen
    bool _playButtonShowEvent = false; // ... and the Play button
    bool _loadingComplete = false;
    bool _isGdprLinkClick = false;
    bool _isOkGdprClick = false;
    bool _noActiveButtonClick = false;
    bool _isMinimized = false;
};
