// The way into the game, for the program itself and for the tools that play it.
#pragma once

class Game {
public:
    /// Tells the engine what it must know of the game. The application has been started.
    static void Prepare();
    /// Prepares, and loads the first scene.
    static void Begin();
};
