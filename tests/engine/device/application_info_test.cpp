#include "engine/device/application_info.h"

#include "engine/base/log.h"
#include "engine/data/files.h"
#include "engine/data/temporary_folder.h"
#include "engine/device/crash_report.h"
#include "engine/device/data_folder.h"

#include <gtest/gtest.h>
#include <thread>

TEST(Installation, HasOneIdForEver) {
    TemporaryFolder folder;
    ApplicationInfo::SetPlayerFolder(folder / "first");
    std::string id = ApplicationInfo::InstallationId();
    EXPECT_EQ(id.size(), 36U);
    EXPECT_EQ(ApplicationInfo::InstallationId(), id);
    ApplicationInfo::SetPlayerFolder(folder / "second");
    EXPECT_NE(ApplicationInfo::InstallationId(), id);
    ApplicationInfo::SetPlayerFolder(folder / "first");
    EXPECT_EQ(ApplicationInfo::InstallationId(), id);
}

TEST(Addresses, AreOpenedOnlyWhenTheyAreSecure) {
    struct Reader : Living {
    } reader;
    std::vector<std::string> lines;
    Log::Listen(&reader, [&](const LogEntry& entry) { lines.push_back(NameOf(entry.Kind) + " " + entry.Text); });
    for (const char* address : {"https://game.invalid/policy.html", "", "http://game.invalid/", "file:///etc/passwd",
                                "https://game.invalid/ --help"})
        ApplicationInfo::OpenAddress(address); // nobody sits in front of a screen, so no browser starts
    EXPECT_EQ(lines, (std::vector<std::string>{"Line opens https://game.invalid/policy.html",
                                               "Warning not a secure address: http://game.invalid/",
                                               "Warning not a secure address: file:///etc/passwd",
                                               "Warning not a secure address: https://game.invalid/ --help"}));
}

TEST(Pages, AreThoseOfTheGame) {
    struct Reader : Living {
    } reader;
    std::string told;
    Log::Listen(&reader, [&](const LogEntry& entry) { told += entry.Text + "\n"; });
    WriteFile(DataFolder() + "/how to cook.html", "");
    ApplicationInfo::OpenPage("how to cook.html");
    EXPECT_TRUE(told.starts_with("opens file:///")) << told;
    EXPECT_TRUE(told.ends_with("/how%20to%20cook.html\n")) << told;
    told.clear();
    ApplicationInfo::OpenPage("art");
    EXPECT_EQ(told, "there is no page art\n");
}

TEST(Crash, IsToldAtTheNextStart) {
    TemporaryFolder folder;
    std::string file = folder / "crash.txt";
    auto fail = [&] {
        CrashReport::Install(file);
        throw std::runtime_error("the oven is on fire");
    };
    EXPECT_DEATH(std::thread(fail).join(), "");
    CrashReport::Install(file);
    EXPECT_TRUE(CrashReport::OfLastRun().starts_with("The game has crashed: the oven is on fire\n"));
    CrashReport::Install(file);
    EXPECT_EQ(CrashReport::OfLastRun(), "");
}
