// The window in which the player lets the files of a restaurant be fetched. Afterwards it leads back to where he came
// from, by way of the new restaurant on the map.
//
//     _uiManager.AddWindow(WindowType::DownloadBundleWindow, CustomObject(DownloadBundlesWindowModel{kitchen}));
#pragma once
#include "game/content/download/download_bundles.h"
#include "game/frame/signals/signals.h"
#include "game/ui/windows/window_controller.h"

class Button;
class CinematicView;
class Image;
class IAsyncOperationMediator;
class IDownloadBundlesAnalyticsEventObserver;
class IDownloadBundlesFacade;
class IResourcesSceneFacade;
class LoadScreenProgressView;
struct RestaurantsIconConfig;
enum class AnalyticsEventType : int;

struct DownloadBundlesWindowModel {
    KitchenNameType Kitchen = KitchenNameType::None;
    WindowType ParentWindowType = WindowType::Undefined; // where he came from; none is the map

    std::string ToString() const { return Format("Kitchen {0} from {1}", Kitchen, ParentWindowType); }
    bool operator==(const DownloadBundlesWindowModel&) const = default;
};

struct DownloadBundleWindowInfrastructure {
    IDownloadBundlesFacade& DownloadBundlesFacade;
    IAsyncOperationMediator& AsyncOperationMediator;
    IResourcesSceneFacade& ResourcesSceneFacade;
    IDownloadBundlesAnalyticsEventObserver& DownloadBundlesAnalyticsEventObserver;
    ISignalBusFire<KitchenResourceLoadedSignal>& SignalBusFireMetaReadyUpdate;
    const ::RestaurantsIconConfig& RestaurantsIconConfig;
};

ENUM(DownloadWindowState, None = 0, StartDownload = 10, Downloading = 20, CompleteDownloading = 30)

/// What is seen in this state.
struct DownloadWindowView {
    ::DownloadWindowState DownloadWindowState = ::DownloadWindowState::None;
    std::vector<Ref<SceneObject>> Objects;
    void Describe(auto& field) {
        field("State", DownloadWindowState, Required);
        field("Objects", Objects, Required);
    }
};

class DownloadBundleWindowView final : public WindowViewOf<DownloadBundleWindowInfrastructure> {
public:
    void OnInitialized(const CustomObject& payload) override;
    void Show() override;
    void Destroy() override;

    void SetDownloadComplete();
    // The way out, step by step.
    Task<> PrepareClose();
    Task<> ShowCinematic();
    Task<> HideCinematic();

    void OnFrame() override;
    void OnPaused(bool isPaused, float seconds) override;
    void Describe(auto& field) {
        WindowView::Describe(field);
        field("Close", _closeButton, Required);
        field("Download", _downloadButton, Required);
        field("Continue", _continueButton, Required);
        field("Progress", _progressView, Required);
        field("Icon", _icon, Required);
        field("MainWindow", _mainWindow, Required);
        field("Cinematic", _cinematicView, Required);
        field("States", _views, Required);
    }

private:
    void SetCurrentViewState(DownloadWindowState state);
    void OnDownloadClick();
    void OnCloseClick() { OnActionDone(_closeAction); }

    Ref<Button> _closeButton, _downloadButton, _continueButton;
    Ref<LoadScreenProgressView> _progressView;
    Ref<Image> _icon; // of the restaurant
    Ref<SceneObject> _mainWindow;
    Ref<CinematicView> _cinematicView;
    std::vector<DownloadWindowView> _views;

    DownloadWindowState _currentWindowState = DownloadWindowState::None;
    WindowActionType _closeAction = WindowActionType::DownloadBundleWindow_Close;
    bool _destroyMark = false;
};

class DownloadBundleWindowController final
    : public WindowControllerOf<DownloadBundleWindowInfrastructure, DownloadBundleWindowView> {
public:
    void Close() override;

protected:
    void OnInitialized(const CustomObject& payload) override;
    void OnActionDone(const WindowActionArgs& args) override;

private:
    void StartDownload();
    void StopListening();
    void OnDownloadComplete(DownloadBundlesState state);
    void OnDownloaded();
    void Report(AnalyticsEventType eventType) const;
    static Task<> Leave(DownloadBundleWindowController& self);
    Task<> ShowNewRestaurant();

    DownloadBundlesWindowModel _downloadBundlesWindowModel;
    bool _isLeaving = false;
};
