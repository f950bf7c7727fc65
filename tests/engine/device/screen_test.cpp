#include "tests/engine/device/drawing_test.h"

TEST(Screens, SayClearlyThatThereIsNoDisplay) {
    std::map<std::string, std::string> removed;
    for (const char* name : {"DISPLAY", "WAYLAND_DISPLAY", "XDG_RUNTIME_DIR", "SDL_VIDEODRIVER"}) {
        if (const char* value = std::getenv(name)) removed[name] = value;
        unsetenv(name);
    }
    std::string message;
    try {
        Screen::Open({});
    } catch (const std::exception& error) {
        message = error.what();
    }
    for (const auto& [name, value] : removed) setenv(name.c_str(), value.c_str(), 1);
    EXPECT_EQ(message, "No display was found: the game needs a graphical desktop.");
    EXPECT_FALSE(Screen::IsOpen());
}

struct OpenScreen : DrawingTest, Living {
    int Changes = 0;
};

TEST_F(OpenScreen, TellsWhenItsSizeHasChanged) {
    Screen::Changed().Subscribe(this, [this] { Changes++; });
    Screen::Resize(1280, 720);
    EXPECT_EQ(Changes, 0);
    Screen::Resize(900, 600);
    EXPECT_EQ(Changes, 1);
    EXPECT_EQ(Screen::Size(), (Vector2{900, 600}));
    EXPECT_EQ(Screen::SafeArea(), (Rect{{0, 0}, {900, 600}}));
    Draw([](Painter& painter) { painter.DrawRect({}, {{0, 0}, {5000, 5000}}, {1, 1, 1, 1}); });
    EXPECT_EQ(Drawn(), (Rect{{0, 0}, {900, 600}}));
}

TEST_F(OpenScreen, HasItsNewSizeAsSoonAsItIsFull) {
    Screen::Changed().Subscribe(this, [this] { Changes++; });
    Screen::ToggleFullScreen();
    EXPECT_EQ(Changes, 1);
    Draw([](Painter& painter) { painter.DrawRect({}, {{0, 0}, {5000, 5000}}, {1, 1, 1, 1}); });
    EXPECT_EQ(Drawn(), (Rect{{0, 0}, Screen::Size()}));
}
