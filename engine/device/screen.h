// The window and its drawing surface. The game sees only sizes; everything else belongs to the application.
//
// All places on the screen are pixels of the window, counted from its lower left corner.
#pragma once
#include "engine/base/events.h"
#include "engine/base/geometry.h"

#include <cstdint>
#include <string>
#include <vector>

class Painter;
union SDL_Event;

struct ScreenOptions {
    std::string Title = "Plumvale";
    int Width = 1280, Height = 720;
    bool IsOffscreen = false; // no window; the software renderer draws pictures that are equal from run to run
    bool IsFullScreen = false;
};

class Screen {
public:
    /// Opens the window. Throws an error that says in one line what is missing when there is no display.
    static void Open(const ScreenOptions& options);
    static void Close();
    static bool IsOpen();
    /// Nobody looks: a test or a tool is at work.
    static bool IsOffscreen();

    static Vector2 Size();
    static float DotsPerInch();
    /// Seconds from one picture of the display to the next.
    static double PictureTime();
    /// The part that no notch or rounded corner covers.
    static Rect SafeArea();
    /// Raised after the window has got another size or shape.
    static Event<>& Changed();
    static void Resize(int width, int height);
    static void ToggleFullScreen();
    /// The application's part: the window and the graphics card tell here what happens to them.
    static void OnEvent(const SDL_Event& event);

    /// One frame of drawing: begin, draw with the painter, show it.
    static Painter& BeginDrawing(Color background);
    static void EndDrawing();
    /// The pixels of the frame that is being drawn, row by row from the top, four bytes each (red, green, blue, alpha).
    static std::vector<uint8_t> ReadPixels();

private:
    static void FollowWindow();
};
