#include "engine/device/screen.h"

#include "engine/base/boundary.h"
#include "engine/device/application_info.h"
#include "engine/device/data_folder.h"
#include "engine/device/graphics.h"
#include "engine/device/sdl_painter.h"
#include "engine/device/texture.h"

#include <SDL.h>
#include <SDL_image.h>

namespace {

SDL_Window* window = nullptr;
SDL_Renderer* renderer = nullptr;
std::unique_ptr<SdlPainter> painter;
Vector2 size;
bool isOffscreen = false;

[[noreturn]] void Fail(const std::string& what) {
    std::string reason = SDL_GetError();
    if (window)
        Screen::Close();
    else
        SDL_QuitSubSystem(SDL_INIT_VIDEO);
    throw std::runtime_error(what + ": " + reason);
}

void LoseTextures() {
    LoseLetters();
    LosePictures();
    Texture::LoseAll();
}

// A window is drawn by OpenGL, or OpenGL ES, or else by the processor: the library tries them in this order.
void ChooseDrivers() {
    auto choose = [](const char* hint, const char* offscreen) {
        if (isOffscreen)
            SDL_SetHintWithPriority(hint, offscreen, SDL_HINT_OVERRIDE);
        else
            SDL_ResetHint(hint);
    };
    choose(SDL_HINT_VIDEODRIVER, "offscreen");
    choose(SDL_HINT_RENDER_DRIVER, "software");
    choose(SDL_HINT_FRAMEBUFFER_ACCELERATION, "0"); // else each frame goes through the graphics card after all
    // Where no desktop runs at all, the library of Wayland would first complain in its own words.
    bool mayHaveWayland = SDL_getenv("XDG_RUNTIME_DIR") || SDL_GetHint(SDL_HINT_VIDEODRIVER);
    if (!mayHaveWayland && std::string_view(SDL_GetPlatform()) == "Linux") SDL_SetHint(SDL_HINT_VIDEODRIVER, "x11");
    SDL_SetHint(SDL_HINT_RENDER_BATCHING, "1");
    SDL_SetHint(SDL_HINT_RENDER_SCALE_QUALITY, "linear");
    SDL_SetHint(SDL_HINT_VIDEO_MINIMIZE_ON_FOCUS_LOSS, "0");
}

// What a desktop calls the game in its taskbar and its volume control. By the class it finds the menu entry that a
// window belongs to: packaging/plumvale.desktop.
void Introduce() {
    SDL_SetHint(SDL_HINT_APP_NAME, ApplicationInfo::ProductName);
    for (const char* variable : {"SDL_VIDEO_X11_WMCLASS", "SDL_VIDEO_WAYLAND_WMCLASS"})
        SDL_setenv(variable, "plumvale", 0);
}

// For desktops that know no menu entry of the game, because nobody has installed it.
void ShowIcon() {
    std::unique_ptr<SDL_Surface, decltype(&SDL_FreeSurface)> icon(IMG_Load((DataFolder() + "/icons/128.png").c_str()),
                                                                  &SDL_FreeSurface);
    if (icon) SDL_SetWindowIcon(window, icon.get());
}

// Without a display the library quietly draws to nowhere, unless that is what somebody has asked for.
bool HasDisplay() {
    std::string_view driver = SDL_GetCurrentVideoDriver();
    return isOffscreen || SDL_GetHint(SDL_HINT_VIDEODRIVER) || (driver != "offscreen" && driver != "dummy");
}

Vector2 MeasureSize() {
    int width = 0, height = 0;
    SDL_GetRendererOutputSize(renderer, &width, &height); // pixels: the window may count in larger points
    return {static_cast<float>(width), static_cast<float>(height)};
}

} // namespace

SDL_Renderer* OpenRenderer() { return renderer; }
SdlPainter& OpenPainter() { return *painter; }

void Screen::Open(const ScreenOptions& options) {
    Close();
    isOffscreen = options.IsOffscreen;
    ChooseDrivers();
    Introduce();
    if (SDL_InitSubSystem(SDL_INIT_VIDEO) != 0 || !HasDisplay()) {
        SDL_QuitSubSystem(SDL_INIT_VIDEO);
        throw std::runtime_error("No display was found: the game needs a graphical desktop.");
    }

    SDL_GL_SetAttribute(SDL_GL_DEPTH_SIZE, 0); // what is drawn later lies above

    Uint32 flags = SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI;
    if (options.IsFullScreen) flags |= SDL_WINDOW_FULLSCREEN_DESKTOP;
    window = SDL_CreateWindow(options.Title.c_str(), SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, options.Width,
                              options.Height, flags);
    if (!window) Fail("The game's window cannot be opened");
    SDL_SetWindowMinimumSize(window, 320, 240);
    if (!isOffscreen) ShowIcon();
    renderer = SDL_CreateRenderer(window, -1, isOffscreen ? 0 : SDL_RENDERER_PRESENTVSYNC);
    if (!renderer) Fail("Nothing can be drawn in the game's window");
    SDL_FlushEvent(SDL_WINDOWEVENT); // the window may have been opened anew: that is no pause
    painter = std::make_unique<SdlPainter>(renderer);
    size = MeasureSize();
}

void Screen::Close() {
    if (renderer) {
        LoseTextures();
        painter.reset();
        SDL_DestroyRenderer(std::exchange(renderer, nullptr));
    }
    if (window) {
        SDL_DestroyWindow(std::exchange(window, nullptr));
        SDL_QuitSubSystem(SDL_INIT_VIDEO);
    }
}

bool Screen::IsOpen() { return renderer; }
bool Screen::IsOffscreen() { return isOffscreen; }
Vector2 Screen::Size() { return size; }

float Screen::DotsPerInch() {
    constexpr float Usual = 96;
    float dots = 0;
    if (!window || isOffscreen || SDL_GetDisplayDPI(SDL_GetWindowDisplayIndex(window), &dots, nullptr, nullptr) != 0)
        return Usual;
    return dots > 0 ? dots : Usual;
}

double Screen::PictureTime() {
    SDL_DisplayMode mode{};
    bool isKnown = window && SDL_GetCurrentDisplayMode(std::max(SDL_GetWindowDisplayIndex(window), 0), &mode) == 0;
    return 1.0 / (isKnown && mode.refresh_rate > 0 ? mode.refresh_rate : 60);
}

// The library tells nothing about notches.
Rect Screen::SafeArea() { return {{0, 0}, size}; }

// ---- Changes

Event<>& Screen::Changed() {
    static Event<> event;
    return event;
}

void Screen::OnEvent(const SDL_Event& event) {
    if (!renderer) return;
    switch (event.type) {
    case SDL_WINDOWEVENT:
        if (event.window.event == SDL_WINDOWEVENT_SIZE_CHANGED || event.window.event == SDL_WINDOWEVENT_DISPLAY_CHANGED)
            FollowWindow();
        break;
    case SDL_RENDER_TARGETS_RESET: Texture::LoseTargets(); break;
    case SDL_RENDER_DEVICE_RESET: LoseTextures(); break;
    default: break;
    }
}

void Screen::FollowWindow() {
    Vector2 before = std::exchange(size, MeasureSize());
    if (size == before) return;
    Texture::LoseTargets();
    Guarded("a change of the window's size", [] { Changed()(); });
}

void Screen::Resize(int width, int height) {
    SDL_SetWindowSize(window, width, height);
    FollowWindow();
}

void Screen::ToggleFullScreen() {
    bool isFull = SDL_GetWindowFlags(window) & SDL_WINDOW_FULLSCREEN_DESKTOP;
    SDL_SetWindowFullscreen(window, isFull ? 0 : SDL_WINDOW_FULLSCREEN_DESKTOP);
    FollowWindow(); // the event comes a frame later, but the next frame is drawn in the new size
}

// ---- Drawing

Painter& Screen::BeginDrawing(Color background) {
    BeginPictures();
    BeginLetters();
    painter->BeginFrame(size, background);
    return *painter;
}

void Screen::EndDrawing() {
    painter->EndFrame();
    SDL_RenderPresent(renderer);
}

std::vector<uint8_t> Screen::ReadPixels() {
    painter->EndFrame();
    int width = static_cast<int>(size.X), height = static_cast<int>(size.Y);
    std::vector<uint8_t> pixels(static_cast<size_t>(width) * static_cast<size_t>(height) * 4);
    if (SDL_RenderReadPixels(renderer, nullptr, SDL_PIXELFORMAT_RGBA32, pixels.data(), width * 4) != 0)
        throw std::runtime_error(std::string("The pixels of the screen cannot be read: ") + SDL_GetError());
    return pixels;
}
