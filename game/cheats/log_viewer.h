// Shows the log on the screen, for developers.
#pragma once

class LogViewer {
public:
    /// It shows what has been written since this call.
    static void Prepare();
    static void Open();
};
