// The program as a whole: starts the device, runs the frames in their one order, and ends everything properly.
//
//     Application::Start({.Screen = {.Title = "Plumvale"}});
//     Scenes::Load(...);
//     Application::Run();                 // until the player quits
//     Application::End();
//
// Tests and tools call Step instead of Run: one frame with exactly the given length, without waiting and without a
// display.
#pragma once
#include "engine/device/screen.h"

#include <string>

class Container;

struct ApplicationOptions {
    ScreenOptions Screen;
    std::string PlayerFolder; // none: the system's usual place
    std::string Language;     // none: the system's
    bool HasSound = true;
};

class Application {
public:
    static void Start(const ApplicationOptions& options);
    static void Run();
    static void End();

    /// Services that live as long as the application.
    static Container& Services();

    /// One frame without its drawing.
    static void Step(float seconds);
    static void Draw();
    /// The same, and the pixels of what is seen, as Screen::ReadPixels gives them.
    static std::vector<uint8_t> TakePicture();
    static void SavePicture(const std::string& path);

    /// For developers, 0 to 5: how fast frame time runs. A pause of the game never touches it.
    static float TimeScale();
    static void SetTimeScale(float scale);

    static constexpr float LongestStep = 0.1f;
    static constexpr float FixedStep = 0.02f;
};
