// The whole game under a screen that nobody sees, from its start to its end. A process has one at a time.
//
//     GameRun game(folder);                    // of the player's own files
#pragma once
#include "engine/application/application.h"
#include "game/assembly/game.h"

struct GameRun {
    explicit GameRun(const std::string& folder) {
        Application::Start(
            {.Screen = {.IsOffscreen = true}, .PlayerFolder = folder, .Language = "en", .HasSound = false});
        Game::Begin();
    }
    ~GameRun() { Application::End(); }
    GameRun(const GameRun&) = delete;
    GameRun& operator=(const GameRun&) = delete;

    static constexpr float FrameTime = 0.05f; // nobody looks at the pictures
};
