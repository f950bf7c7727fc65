#include "game/cheats/log_viewer.h"

#include "engine/scene/scene.h"
#include "engine/scene/templates.h"
#include "game/cheats/debug_gui.h"
#include "game/frame/settings/local_settings.h"

namespace {

DebugGUI* View() {
    auto* view = Stage::Lasting().Find<DebugGUI>(true);
    return view ? view : Templates::Make<DebugGUI>("developer/debug", Stage::Lasting());
}

} // namespace

void LogViewer::Prepare() {
    if (DebugGUI* view = View()) view->Object().SetActive(false);
}

void LogViewer::Open() {
    DebugGUI* view = View();
    if (!view) return;
    view->Object().SetActive(true);
    view->ShowLog(true);
}

void LogViewer::OpenOrClose() {
    DebugGUI* view = View();
    if (view && view->Object().IsActive())
        view->Object().SetActive(false);
    else
        Open();
}

void LogViewer::AttachTo(Button& button, bool isCheatEnabled) {
    button.Object().SetActive(isCheatEnabled);
    if (!isCheatEnabled) return;
    Prepare();
    button.Clicked.Subscribe(&button, [] { Open(); });
}

LogViewerOpener::LogViewerOpener(ILocalSettingsProvider& localSettings, const MainConfig& mainConfig)
    : _mainConfig(mainConfig) {
    if (!localSettings.IsCheatEnabled()) return;
    Log::OnMainThread().Subscribe(this, &LogViewerOpener::OnLog);
    if (_mainConfig.ShowConsoleOnStart) LogViewer::Open();
}

void LogViewerOpener::OnLog(const LogEntry& entry) {
    if ((entry.Kind == LogKind::Exception && _mainConfig.LogOnException) ||
        (entry.Kind == LogKind::Error && _mainConfig.LogOnError))
        LogViewer::Open();
}
