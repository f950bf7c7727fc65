#include "engine/device/screen.h"

#include "engine/device/graphics.h"
#include "engine/device/png.h"
#include "engine/device/sdl_painter.h"

#include <SDL.h>
#include <stdexcept>

namespace {

SDL_Window* window = nullptr;
SDL_Renderer* renderer = nullptr;
std::unique_ptr<SdlPainter> painter;
Vector2 size;
bool isOffscreen = false;

[[noreturn]] void Fail(const std::string& what) { throw std::runtime_error(what + ": " + SDL_GetError()); }

int OnDeviceEvent(void*, SDL_Event* event) {
    if (event->type == SDL_RENDER_TARGETS_RESET || event->type == SDL_RENDER_DEVICE_RESET)
        if (painter) painter->LoseTargets();
    return 0;
}

void MeasureSize() {
    int width = 0, height = 0;
    SDL_GetRendererOutputSize(renderer, &width, &height);
    size = {static_cast<float>(width), static_cast<float>(height)};
}

} // namespace

SDL_Renderer* OpenRenderer() { return renderer; }
SdlPainter& OpenPainter() { return *painter; }

void Screen::Open(const ScreenOptions& options) {
    Close();
    isOffscreen = options.IsOffscreen;
    if (isOffscreen) {
        SDL_SetHintWithPriority(SDL_HINT_VIDEODRIVER, "offscreen", SDL_HINT_OVERRIDE);
        SDL_SetHintWithPriority(SDL_HINT_RENDER_DRIVER, "software", SDL_HINT_OVERRIDE);
    } else {
        SDL_SetHint(SDL_HINT_RENDER_DRIVER, "opengl,opengles2,software");
    }
    SDL_SetHint(SDL_HINT_RENDER_SCALE_QUALITY, "linear");
    SDL_SetHint(SDL_HINT_RENDER_BATCHING, "1");
    SDL_SetHint(SDL_HINT_VIDEO_MINIMIZE_ON_FOCUS_LOSS, "0");
    if (SDL_InitSubSystem(SDL_INIT_VIDEO) != 0)
        throw std::runtime_error("No display was found: the game needs a graphical desktop.");
    // Without a display the library quietly draws to nowhere.
    std::string_view driver = SDL_GetCurrentVideoDriver();
    if (!isOffscreen && (driver == "offscreen" || driver == "dummy") && !SDL_getenv("SDL_VIDEODRIVER")) {
        SDL_QuitSubSystem(SDL_INIT_VIDEO);
        throw std::runtime_error("No display was found: the game needs a graphical desktop.");
    }

    Uint32 flags = SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI;
    if (options.IsFullScreen) flags |= SDL_WINDOW_FULLSCREEN_DESKTOP;
    if (isOffscreen) flags |= SDL_WINDOW_HIDDEN;
    window = SDL_CreateWindow(options.Title.c_str(), SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, options.Width,
                              options.Height, flags);
    if (!window) Fail("The game's window cannot be opened");
    SDL_SetWindowMinimumSize(window, 320, 240);
    renderer = SDL_CreateRenderer(window, -1, isOffscreen ? 0 : SDL_RENDERER_PRESENTVSYNC);
    if (!renderer) renderer = SDL_CreateRenderer(window, -1, 0);
    if (!renderer) Fail("Nothing can be drawn on this display");
    SDL_AddEventWatch(&OnDeviceEvent, nullptr);
    painter = std::make_unique<SdlPainter>(renderer);
    MeasureSize();
}

void Screen::Close() {
    if (!window) return;
    FreeFonts();
    FreePictures();
    painter.reset();
    SDL_DelEventWatch(&OnDeviceEvent, nullptr);
    SDL_DestroyRenderer(std::exchange(renderer, nullptr));
    SDL_DestroyWindow(std::exchange(window, nullptr));
    SDL_QuitSubSystem(SDL_INIT_VIDEO);
}

bool Screen::IsOpen() { return window; }
Vector2 Screen::Size() { return size; }

float Screen::DotsPerInch() {
    float dots = 0;
    int display = window ? SDL_GetWindowDisplayIndex(window) : 0;
    return SDL_GetDisplayDPI(std::max(display, 0), &dots, nullptr, nullptr) == 0 && dots > 0 ? dots : 96;
}

Rect Screen::SafeArea() { return {{0, 0}, size}; }

Event<>& Screen::Changed() {
    static Event<> event;
    return event;
}

void Screen::Resize(int width, int height) {
    SDL_SetWindowSize(window, width, height);
    FollowWindow();
}

void Screen::FollowWindow() {
    Vector2 before = size;
    MeasureSize();
    if (size == before) return;
    painter->LoseTargets();
    Changed()();
}

void Screen::ToggleFullScreen() {
    bool isFull = SDL_GetWindowFlags(window) & SDL_WINDOW_FULLSCREEN_DESKTOP;
    SDL_SetWindowFullscreen(window, isFull ? 0 : SDL_WINDOW_FULLSCREEN_DESKTOP);
}

Painter& Screen::BeginDrawing(Color background) {
    UploadReadyPictures();
    painter->BeginFrame(size, background);
    return *painter;
}

void Screen::EndDrawing() {
    painter->EndFrame();
    SDL_RenderPresent(renderer);
}

std::vector<uint8_t> Screen::ReadPixels() {
    painter->EndFrame();
    std::vector<uint8_t> pixels(static_cast<size_t>(size.X) * static_cast<size_t>(size.Y) * 4);
    if (SDL_RenderReadPixels(renderer, nullptr, SDL_PIXELFORMAT_RGBA32, pixels.data(), static_cast<int>(size.X) * 4))
        Fail("The picture cannot be read");
    return pixels;
}

void Screen::SavePicture(const std::string& path) {
    WritePng(path, ReadPixels(), static_cast<int>(size.X), static_cast<int>(size.Y));
}
