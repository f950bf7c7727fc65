// Shows the log on the screen, for developers.
#pragma once

class LogViewer {
public:
    static void Open();
};
