#include "engine/device/application_info.h"

#include "engine/data/files.h"
#include "engine/device/crash_report.h"
#include "tests/engine/data/temporary_folder.h"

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
