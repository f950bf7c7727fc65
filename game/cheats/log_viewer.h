// Shows the log on the screen, for developers.
#pragma once
#include "engine/base/life.h"

class Button;
class ILocalSettingsProvider;
struct LogEntry;
struct MainConfig;

class LogViewer {
public:
    /// It shows what has been written since this call.
    static void Prepare();
    static void Open();
    /// With all that belongs to it.
    static void OpenOrClose();
    /// Lets a button open it, which nobody but developers ever sees.
    static void AttachTo(Button& button, bool isCheatEnabled);
};

/// Opens it by itself when something goes wrong, as the main configuration says. Never for players.
class LogViewerOpener final : public Living {
public:
    LogViewerOpener(ILocalSettingsProvider& localSettings, const MainConfig& mainConfig);

private:
    void OnLog(const LogEntry& entry);

    const MainConfig& _mainConfig;
};
