// Shows the log on the screen, for developers.
#pragma once

class Button;

class LogViewer {
public:
    /// It shows what has been written since this call.
    static void Prepare();
    static void Open();
    /// Lets a button open it, which nobody but developers ever sees.
    static void AttachTo(Button& button, bool isCheatEnabled);
};
