#include "engine/application/application.h"

#include "engine/application/scenes.h"
#include "engine/base/boundary.h"
#include "engine/base/dates.h"
#include "engine/base/frame_clock.h"
#include "engine/base/log.h"
#include "engine/base/main_thread.h"
#include "engine/base/tasks.h"
#include "engine/base/translations.h"
#include "engine/data/json.h"
#include "engine/device/application_info.h"
#include "engine/device/crash_report.h"
#include "engine/device/data_folder.h"
#include "engine/device/device_events.h"
#include "engine/device/music.h"
#include "engine/device/painter.h"
#include "engine/device/picture.h"
#include "engine/device/png.h"
#include "engine/device/sound.h"
#include "engine/device/touch.h"
#include "engine/inject/container.h"
#include "engine/motion/tween.h"
#include "engine/scene/camera.h"
#include "engine/scene/scene.h"
#include "engine/scene/templates.h"
#include "engine/ui/layout.h"
#include "engine/ui/ui_touch.h"

#include <chrono>
#include <filesystem>
#ifdef __GLIBC__
#include <malloc.h>
#endif
#include <thread>

namespace {

std::unique_ptr<Container> services;
float timeScale = 1;
float fixedTimeLeft = 0;
double lastFrame = 0; // in real seconds

/// Lasts from Start to End.
struct ApplicationLife : Living {};
std::unique_ptr<ApplicationLife> life;

// A table that cannot be read costs its language only.
void ReadTexts() {
    std::error_code missing;
    for (const auto& entry : std::filesystem::directory_iterator(DataFolder() + "/texts", missing)) {
        if (entry.path().extension() != ".json") continue;
        try {
            std::unordered_map<std::string, std::string> texts;
            JsonDocument document = JsonDocument::OfFile(entry.path().string());
            for (JsonValue text : document.Root()) texts.emplace(text.Name(), text.AsText());
            Translations::Add(entry.path().stem().string(), std::move(texts));
        } catch (const std::exception& error) {
            Log::Error(error.what());
        }
    }
}

void NoticeSleep() {
    constexpr double LongestFrame = 10;
    double now = DeviceClock::Seconds();
    double seconds = now - std::exchange(lastFrame, now);
    if (seconds > LongestFrame) DeviceEvents::Slept(static_cast<float>(seconds));
}

void RunFixedSteps(float seconds) {
    constexpr int MostSteps = 5;
    fixedTimeLeft += seconds;
    for (int i = 0; i < MostSteps && fixedTimeLeft >= Application::FixedStep; i++) {
        fixedTimeLeft -= Application::FixedStep;
        services->FixedTick();
        Scenes::FixedTick();
    }
    fixedTimeLeft = std::min(fixedTimeLeft, Application::FixedStep);
}

} // namespace

Container& Application::Services() { return *services; }
float Application::TimeScale() { return timeScale; }
void Application::SetTimeScale(float scale) { timeScale = std::clamp(scale, 0.0f, 5.0f); }

void Application::Start(const ApplicationOptions& options) {
#ifdef __GLIBC__
    // Large blocks go back to the system as soon as they are free, such as pictures that the graphics card has got.
    // What each frame needs stays: a driver that draws by the processor would else ask for it again and again.
    mallopt(M_MMAP_THRESHOLD, 1 << 20);
    mallopt(M_TRIM_THRESHOLD, 4 << 20);
#endif
    if (!options.PlayerFolder.empty()) ApplicationInfo::SetPlayerFolder(options.PlayerFolder);
    // Whoever has no folder of his own is told so when the game opens his save.
    Guarded("the crash report", [] { CrashReport::Install(ApplicationInfo::PlayerFolder() + "/crash.txt"); });
    Screen::Open(options.Screen);
    if (options.HasSound) Sound::Open(DataFolder() + "/sounds");
    ReadTexts();
    std::string language = options.Language.empty() ? ApplicationInfo::Language() : options.Language;
    if (!Translations::SetCurrentLanguage(language)) Translations::SetCurrentLanguage("en");
    Touch::SetPointerReceiver(&UiTouch::Receiver());
    life = std::make_unique<ApplicationLife>();
    DeviceEvents::Paused().Subscribe(life.get(), [](bool isPaused, float seconds) {
        lastFrame = DeviceClock::Seconds();
        Stage::Pause(isPaused, seconds);
    });
    lastFrame = DeviceClock::Seconds();
    services = std::make_unique<Container>();
}

void Application::Run() {
    double last = DeviceClock::Seconds();
    while (!DeviceEvents::IsQuitting()) {
        if (DeviceEvents::IsPaused()) {
            DeviceEvents::Wait();
            DeviceEvents::Read();
            last = DeviceClock::Seconds();
            continue;
        }
        double now = DeviceClock::Seconds();
        auto passed = static_cast<float>(now - last);
        last = now;
        Step(std::min(passed, LongestStep) * timeScale);
        Draw();
        // Usually showing the picture has waited for the display. Where it cannot, the processor rests all the same.
        double early = now + Screen::PictureTime() * 0.95 - DeviceClock::Seconds();
        if (early > 0) std::this_thread::sleep_for(std::chrono::duration<double>(early));
    }
}

void Application::Step(float seconds) {
    NoticeSleep();
    FrameClock::Advance(seconds);
    seconds = FrameClock::Step();

    DeviceEvents::Read();
    if (DeviceEvents::IsPaused()) return;
    Touch::Step();

    MainThread::RunCalls();
    Log::DeliverToMainThread();

    RunFixedSteps(seconds);

    Stage::Frame();
    services->Tick();
    Scenes::Tick();

    TaskClock::Step();

    Tweens::Step(seconds);
    Stage::Animate();
    Music::Step();

    Stage::LateFrame();
    Layouts::Settle();

    Stage::FreeDestroyed();
    Scenes::Step();
}

// ---- Drawing

namespace {
void DrawEverything() {
    Color background{0, 0, 0, 1};
    if (Stage::Running())
        if (Camera* camera = Stage::Running()->MainCamera()) background = camera->Background();
    Stage::Draw(Screen::BeginDrawing(background));
}
} // namespace

void Application::Draw() {
    DrawEverything();
    Screen::EndDrawing();
}

std::vector<uint8_t> Application::TakePicture() {
    Pictures::Finish();
    DrawEverything();
    std::vector<uint8_t> pixels = Screen::ReadPixels(); // before it is shown: afterwards they are gone
    Screen::EndDrawing();
    return pixels;
}

void Application::SavePicture(const std::string& path) {
    WritePng(path, TakePicture(), static_cast<int>(Screen::Size().X), static_cast<int>(Screen::Size().Y));
}

void Application::End() {
    DeviceEvents::SetPaused(true); // whoever saves when the game is put away does so now
    life.reset();
    Scenes::End();
    services->Dispose();
    Stage::Clear();
    services.reset();
    DeviceEvents::SetPaused(false);
    Templates::Clear();
    Translations::Clear();
    Music::Close();
    Sound::Close();
    Screen::Close();
}
