#include "engine/application/application.h"
#include "engine/base/log.h"
#include "game/assembly/game.h"
#include "game/scenes/start/cannot_start_screen.h"

#include <cstdio>

static void Begin() {
    try {
        Game::Begin();
    } catch (const std::exception& error) {
        Log::Exception(std::current_exception(), "the game cannot start");
        CannotStartScreen::Show(error.what());
    }
}

int main() {
    try {
        Application::Start({});
        Begin();
        Application::Run();
        Application::End();
    } catch (const std::exception& error) {
        fmt::print(stderr, "{}\n", error.what());
        return 1;
    }
    return 0;
}
