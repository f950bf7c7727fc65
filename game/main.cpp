#include "engine/application/application.h"
#include "game/frame/game.h"

#include <cstdio>

int main() {
    try {
        Application::Start({});
        Game::Begin();
        Application::Run();
        Application::End();
    } catch (const std::exception& error) {
        fmt::print(stderr, "{}\n", error.what());
        return 1;
    }
    return 0;
}
