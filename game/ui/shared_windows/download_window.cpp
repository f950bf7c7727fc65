#include "game/ui/shared_windows/download_window.h"

#include "engine/base/at_end.h"
#include "engine/base/boundary.h"
#include "engine/scene/component_class.h"
#include "engine/scene/object_motion.h"
#include "engine/scene/scene.h"
#include "engine/ui/button.h"
#include "engine/ui/image.h"
#include "game/analytics/download_analytics.h"
#include "game/content/config/restaurant_icons.h"
#include "game/content/loading/scene_resources.h"
#include "game/frame/log/logger.h"
#include "game/frame/views/cinematic_view.h"
#include "game/ui/shared_windows/message_window.h"
#include "game/ui/widgets/load_screen_progress_view.h"
#include "game/ui/windows/animated_window_elements.h"
#include "game/ui/windows/input_blocker.h"
#include "game/ui/windows/window_controller_factory.h"

DESCRIBED(DownloadWindowView)
COMPONENT(DownloadBundleWindowView)
WINDOW_CONTROLLER(DownloadBundleWindow, DownloadBundleWindowController)

// ---- What is seen

void DownloadBundleWindowView::OnInitialized(const CustomObject& payload) {
    DownloadBundlesWindowModel model;
    if (payload.TryGetValue(model))
        if (PictureRef icon = Services().RestaurantsIconConfig.GetPicture(model.Kitchen)) _icon->SetPicture(icon);
    SetCurrentViewState(DownloadWindowState::StartDownload);
    Actions[WindowActionType::DownloadBundleWindow_Error] = [this](const CustomObject&) {
        SetCurrentViewState(DownloadWindowState::StartDownload);
    };
    _closeButton->Clicked.Subscribe(this, &DownloadBundleWindowView::OnCloseClick);
    _continueButton->Clicked.Subscribe(this, &DownloadBundleWindowView::OnCloseClick);
    _downloadButton->Clicked.Subscribe(this, &DownloadBundleWindowView::OnDownloadClick);
}

void DownloadBundleWindowView::Show() {
    if (_mainWindow->IsActive())
        WindowView::Show();
    else
        ShowAtOnce(); // it shows the way to the restaurant already
}

void DownloadBundleWindowView::Destroy() {
    WindowView::Destroy();
    _destroyMark = true;
}

void DownloadBundleWindowView::SetCurrentViewState(DownloadWindowState state) {
    if (_destroyMark) return Logger::LogError("Try to set view state for destroyed window!");
    _currentWindowState = state;
    _closeButton->Object().SetActive(state != DownloadWindowState::Downloading);
    for (const DownloadWindowView& view : _views)
        for (const auto& object : view.Objects) object->SetActive(view.DownloadWindowState == state);
}

void DownloadBundleWindowView::OnDownloadClick() {
    _progressView->Reset();
    SetCurrentViewState(DownloadWindowState::Downloading);
    OnActionDone(WindowActionType::DownloadBundleWindow_StartDownload);
}

void DownloadBundleWindowView::OnFrame() {
    if (_currentWindowState == DownloadWindowState::Downloading && Services().AsyncOperationMediator.CurrentDownload())
        _progressView->SetProgress(Services().AsyncOperationMediator.PercentComplete());
}

void DownloadBundleWindowView::OnPaused(bool isPaused, float) {
    if (isPaused) OnActionDone(WindowActionType::DownloadBundleWindow_Minimize);
}

void DownloadBundleWindowView::SetDownloadComplete() {
    SetCurrentViewState(DownloadWindowState::CompleteDownloading);
    _closeAction = WindowActionType::DownloadBundleWindow_Continue;
    _progressView->SetProgress(1);
}

Task<> DownloadBundleWindowView::PrepareClose() {
    SetTakesTouches(false);
    Tween pulse = Sequence(this).Append(ScaleTo(_mainWindow, 1.05f, 0.075f)).Append(ScaleTo(_mainWindow, 1, 0.225f));
    co_await pulse;
    if (Anims()) Anims()->OnClose();
    co_await Delay(0.3f);
    _mainWindow->SetActive(false);
}

Task<> DownloadBundleWindowView::ShowCinematic() {
    Tween bars = _cinematicView->Show();
    co_await bars;
}
Task<> DownloadBundleWindowView::HideCinematic() {
    Tween bars = _cinematicView->Hide();
    co_await bars;
}

// ---- What is done

void DownloadBundleWindowController::OnInitialized(const CustomObject& payload) {
    if (!payload.TryGetValue(_downloadBundlesWindowModel)) InstantClose();
}

void DownloadBundleWindowController::Close() {
    StopListening();
    WindowControllerOf::Close();
}

void DownloadBundleWindowController::Report(AnalyticsEventType eventType) const {
    Services().DownloadBundlesAnalyticsEventObserver.RaiseEvent(eventType, _downloadBundlesWindowModel.Kitchen,
                                                                _downloadBundlesWindowModel.ParentWindowType);
}

void DownloadBundleWindowController::OnActionDone(const WindowActionArgs& args) {
    switch (args.ActionType) {
    case WindowActionType::DownloadBundleWindow_StartDownload: return StartDownload();
    case WindowActionType::DownloadBundleWindow_CancelDownload:
        Logger::Log("Stop download");
        StopListening();
        return Report(AnalyticsEventType::Stop);
    case WindowActionType::DownloadBundleWindow_Continue:
        if (!std::exchange(_isLeaving, true)) StartTask(this, Leave(*this));
        return;
    case WindowActionType::DownloadBundleWindow_Close: return Close();
    case WindowActionType::DownloadBundleWindow_Minimize: return Report(AnalyticsEventType::Minimize);
    default: return WindowControllerOf::OnActionDone(args);
    }
}

void DownloadBundleWindowController::StartDownload() {
    IDownloadBundlesFacade& downloads = Services().DownloadBundlesFacade;
    downloads.OnDownloadComplete().SubscribeKeyed(this, &DownloadBundleWindowController::OnDownloadComplete);
    Report(AnalyticsEventType::Start);
    // It goes on when the window is closed.
    StartTask(Stage::Running(), downloads.StartDownload(_downloadBundlesWindowModel.Kitchen));
}

void DownloadBundleWindowController::StopListening() {
    Services().DownloadBundlesFacade.OnDownloadComplete().Unsubscribe(
        this, &DownloadBundleWindowController::OnDownloadComplete);
}

void DownloadBundleWindowController::OnDownloadComplete(DownloadBundlesState state) {
    Logger::Log(Format("Download complete! {0}", state));
    StopListening();
    if (state == DownloadBundlesState::Success) return OnDownloaded();
    SendActionView(WindowActionType::DownloadBundleWindow_Error, CustomObject::Empty);
    WindowControllerOf::OnActionDone(
        CreateArgs(WindowActionType::DownloadBundleWindow_Error, CustomObject(MessageWindowModel::NoInternet())));
    Report(AnalyticsEventType::Fail);
}

void DownloadBundleWindowController::OnDownloaded() {
    Report(AnalyticsEventType::Complete);
    if (_downloadBundlesWindowModel.ParentWindowType == WindowType::AlternativeLevelMainWindow)
        return MyView().SetDownloadComplete();
    // The city takes in what has come.
    StartTask(Stage::Running(), Services().ResourcesSceneFacade.LoadResources(
                                    SceneType::Meta, true, [view = Ref<DownloadBundleWindowView>(&MyView())] {
                                        if (view) view->SetDownloadComplete();
                                    }));
}

Task<> DownloadBundleWindowController::Leave(DownloadBundleWindowController& self) {
    WindowType parent = self._downloadBundlesWindowModel.ParentWindowType;
    co_await self.MyView().PrepareClose();
    if (parent != WindowType::AlternativeLevelMainWindow) co_await self.ShowNewRestaurant();
    if (parent == WindowType::SelectLevelWindow)
        self.WindowControllerOf::OnActionDone(self.CreateArgs(WindowActionType::SelectLevelWindowShowWindow));
    if (parent == WindowType::MetagameQuestBook)
        self.WindowControllerOf::OnActionDone(self.CreateArgs(WindowActionType::MetagameMainWindowShowQuestBook));
    self.Close();
}

Task<> DownloadBundleWindowController::ShowNewRestaurant() {
    constexpr float SeenSeconds = 2;
    IInputBlocker& input = Infrastructure().CommonViewProviders.InputBlocker();
    input.Block();
    AtEnd unblock([&] { input.Unblock(); });
    co_await MyView().ShowCinematic();
    Guarded("a new restaurant", [this] {
        Services().SignalBusFireMetaReadyUpdate.Fire(KitchenResourceLoadedSignal(_downloadBundlesWindowModel.Kitchen));
    });
    co_await Delay(SeenSeconds);
    co_await MyView().HideCinematic();
}
