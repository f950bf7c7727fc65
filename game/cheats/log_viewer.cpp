#include "game/cheats/log_viewer.h"

#include "engine/scene/scene.h"
#include "engine/scene/templates.h"
#include "game/cheats/debug_gui.h"

void LogViewer::Open() {
    auto* view = Stage::Lasting().Find<DebugGUI>(true);
    if (!view) view = Templates::Make<DebugGUI>("developer/debug", Stage::Lasting());
    if (view) view->ShowLog(true);
}
