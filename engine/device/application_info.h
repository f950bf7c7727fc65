// What the game may know of itself and of the device that it runs on, and the few things that it asks of the system.
#pragma once
#include <string>

struct DeviceInfo {
    std::string Model;
    std::string System;
    int ProcessorCount = 0;
    int ProcessorFrequency = 0; // MHz
    std::string ProcessorType;
    int Memory = 0; // MB
    std::string GraphicsName;
    int GraphicsMemory = 0; // MB; 0 where the system does not tell
};

class ApplicationInfo {
public:
    static constexpr const char* ProductName = "Plumvale";
    static constexpr const char* Version = "1.21.0"; // released 2026-12-24
    static constexpr const char* BuildNumber = "3947";
    static constexpr const char* BuildType = "Release";

    /// Where the player's own files lie: progress, settings, logs. It exists.
    static const std::string& PlayerFolder();
    /// For tests, and for a second player on this machine.
    static void SetPlayerFolder(const std::string& folder);
    /// A random number in text form, made at the first start and the same ever since.
    static std::string InstallationId();

    /// Of the system, in two letters: "en".
    static std::string Language();
    static DeviceInfo Device();
    /// MB that the program takes up now.
    static int MemoryInUse();

    static std::string Clipboard();
    static void SetClipboard(const std::string& text);
    /// Shows a page in the system's browser. Takes https addresses only; anything else does nothing but a warning, and
    /// an empty one nothing at all.
    static void OpenAddress(const std::string& address);
    /// Shows one of the game's own pages there: "pages/privacy.en.html", in the data folder.
    static void OpenPage(const std::string& name);
};
