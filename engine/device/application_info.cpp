#include "engine/device/application_info.h"

#include "engine/base/boundary.h"
#include "engine/base/log.h"
#include "engine/data/files.h"
#include "engine/device/data_folder.h"

#include <SDL.h>
#include <filesystem>
#include <fstream>
#include <random>

namespace {

std::string playerFolder;

// The value of a line "name : value" or "name=value" in one of the system's files; empty when there is none.
std::string ReadSystemValue(const char* path, std::string_view name) {
    std::ifstream file(path);
    for (std::string line; std::getline(file, line);) {
        if (!line.starts_with(name)) continue;
        size_t start = line.find_first_not_of("\t :=\"", name.size());
        size_t end = line.find_last_not_of(" \"");
        return start == std::string::npos ? "" : line.substr(start, end - start + 1);
    }
    return {};
}

std::string GraphicsName() {
    using GetString = const unsigned char*(SDLCALL*)(unsigned name);
    constexpr unsigned Renderer = 0x1F01; // GL_RENDERER
    auto getString =
        SDL_GL_GetCurrentContext() ? reinterpret_cast<GetString>(SDL_GL_GetProcAddress("glGetString")) : nullptr;
    const unsigned char* name = getString ? getString(Renderer) : nullptr;
    return name ? reinterpret_cast<const char*>(name) : "software";
}

std::string MakeId() {
    std::random_device random;
    std::uniform_int_distribution<unsigned> byte(0, 255);
    std::string id;
    for (int i = 0; i < 16; i++) {
        if (i == 4 || i == 6 || i == 8 || i == 10) id += '-';
        id += fmt::format("{:02x}", byte(random));
    }
    return id;
}

// Whether somebody sits in front of the screen: tests and tools draw without one.
bool HasScreen() {
    const char* driver = SDL_GetCurrentVideoDriver();
    return driver && std::strcmp(driver, "offscreen") != 0 && std::strcmp(driver, "dummy") != 0;
}

} // namespace

const std::string& ApplicationInfo::PlayerFolder() {
    if (playerFolder.empty()) {
        char* folder = SDL_GetPrefPath(nullptr, ProductName);
        if (!folder)
            throw std::runtime_error(std::string("there is no folder for the player's files: ") + SDL_GetError());
        SetPlayerFolder(folder);
        SDL_free(folder);
    }
    return playerFolder;
}

void ApplicationInfo::SetPlayerFolder(const std::string& folder) {
    std::filesystem::create_directories(folder);
    playerFolder = folder;
    while (playerFolder.size() > 1 && playerFolder.back() == '/') playerFolder.pop_back();
}

std::string ApplicationInfo::InstallationId() {
    std::string path = PlayerFolder() + "/installation-id";
    if (std::filesystem::exists(path))
        if (std::string id = ReadFile(path); !id.empty()) return id;
    std::string id = MakeId();
    Guarded("saving the installation's id", [&] { WriteFile(path, id); }); // a full disk keeps nobody from playing
    return id;
}

std::string ApplicationInfo::Language() {
    SDL_Locale* locales = SDL_GetPreferredLocales();
    std::string language = locales && locales[0].language ? locales[0].language : "en";
    SDL_free(locales);
    return language.substr(0, 2);
}

int ApplicationInfo::MemoryInUse() { return std::atoi(ReadSystemValue("/proc/self/status", "VmRSS").c_str()) / 1024; }

DeviceInfo ApplicationInfo::Device() {
    DeviceInfo info;
    info.Model = ReadSystemValue("/sys/class/dmi/id/product_name", "");
    info.System = ReadSystemValue("/etc/os-release", "PRETTY_NAME");
    info.ProcessorCount = SDL_GetCPUCount();
    info.ProcessorFrequency = std::atoi(ReadSystemValue("/proc/cpuinfo", "cpu MHz").c_str());
    info.ProcessorType = ReadSystemValue("/proc/cpuinfo", "model name");
    info.Memory = SDL_GetSystemRAM();
    info.GraphicsName = GraphicsName();
    return info;
}

std::string ApplicationInfo::Clipboard() {
    char* text = SDL_GetClipboardText();
    std::string copy = text ? text : "";
    SDL_free(text);
    return copy;
}

void ApplicationInfo::SetClipboard(const std::string& text) {
    if (SDL_SetClipboardText(text.c_str()) != 0) Log::Warning(std::string("cannot copy a text: ") + SDL_GetError());
}

static void ShowInBrowser(const std::string& address) {
    Log::Line("opens " + address);
    if (HasScreen() && SDL_OpenURL(address.c_str()) != 0)
        Log::Warning(std::string("cannot open it: ") + SDL_GetError());
}

void ApplicationInfo::OpenAddress(const std::string& address) {
    if (address.empty()) return;
    bool isPlain = std::all_of(address.begin(), address.end(), [](unsigned char c) { return c > ' ' && c != 0x7F; });
    if (!address.starts_with("https://") || !isPlain) return Log::Warning("not a secure address: " + address);
    ShowInBrowser(address);
}

void ApplicationInfo::OpenPage(const std::string& name) {
    std::string path = DataFolder() + "/" + name;
    if (!std::filesystem::is_regular_file(path)) return Log::Warning("there is no page " + name);
    ShowInBrowser(FileAddress(path));
}
