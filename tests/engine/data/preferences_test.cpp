#include "engine/base/log.h"
#include "engine/data/files.h"
#include "engine/data/preferences.h"
#include "engine/data/temporary_folder.h"

#include <csignal>
#include <gtest/gtest.h>
#include <sys/resource.h>
#include <system_error>

TEST(Preferences, AreKeptBetweenRuns) {
    TemporaryFolder folder;
    {
        Preferences preferences(folder / "notes");
        EXPECT_FALSE(preferences.Has("Gift"));
        EXPECT_EQ(preferences.Number("Gift", 7), 7);
        preferences.SetNumber("Gift", 1);
        preferences.SetText("PUSHES", "[1,\"2\"]");
        preferences.SetNumber("Old", 1);
        preferences.Delete("Old");
        preferences.Save();
        preferences.SetNumber("Unsaved", 1);
    }
    Preferences preferences(folder / "notes");
    EXPECT_EQ(preferences.Number("Gift"), 1);
    EXPECT_EQ(preferences.Text("PUSHES"), "[1,\"2\"]");
    EXPECT_EQ(preferences.Text("Gift", "none"), "none");
    EXPECT_FALSE(preferences.Has("Old"));
    EXPECT_FALSE(preferences.Has("Unsaved"));

    preferences.DeleteAll();
    preferences.Save();
    preferences.Seal();
    preferences.SetNumber("Late", 1);
    preferences.Save();
    EXPECT_FALSE(Preferences(folder / "notes").Has("PUSHES"));
    EXPECT_FALSE(Preferences(folder / "notes").Has("Late"));
}

TEST(Preferences, KeepAnUnreadableFileAside) {
    Log::SetEcho(false);
    for (const char* damage : {"{\"Gift\":", "", "[1]", "{\"Gift\":true}"}) {
        TemporaryFolder folder;
        WriteFile(folder / "notes", damage);
        Preferences preferences(folder / "notes");
        EXPECT_FALSE(preferences.Has("Gift"));
        preferences.SetNumber("Gift", 2);
        preferences.Save();
        EXPECT_EQ(Preferences(folder / "notes").Number("Gift"), 2);
        EXPECT_EQ(ReadFile(folder / "notes.damaged1"), damage);
    }
    Log::SetEcho(true);
}

TEST(Files, AreReplacedWholeAndNameTheirPathInErrors) {
    TemporaryFolder folder;
    WriteFile(folder / "file", "old and long");
    WriteFile(folder / "file", std::string("new\0", 4));
    EXPECT_EQ(ReadFile(folder / "file"), std::string("new\0", 4));
    EXPECT_EQ(folder.Count(), 1u);

    WriteFile(folder / "file.damaged1", "earlier");
    EXPECT_EQ(SetFileAside(folder / "file"), folder / "file.damaged2");
    try {
        ReadFile(folder / "file");
        FAIL();
    } catch (const std::system_error& error) {
        EXPECT_EQ(error.what(), "cannot read " + (folder / "file") + ": No such file or directory");
    }
    EXPECT_THROW(WriteFile(folder / "missing/file", ""), std::system_error);
}

TEST(Files, LeaveNothingBehindWhenTheDiskIsFull) {
    TemporaryFolder folder;
    WriteFile(folder / "file", "old");
    std::signal(SIGXFSZ, SIG_IGN);
    rlimit before{};
    getrlimit(RLIMIT_FSIZE, &before);
    rlimit small{1000, before.rlim_max};
    setrlimit(RLIMIT_FSIZE, &small);
    EXPECT_THROW(WriteFile(folder / "file", std::string(5000, 'x')), std::system_error);
    setrlimit(RLIMIT_FSIZE, &before);
    std::signal(SIGXFSZ, SIG_DFL);
    EXPECT_EQ(ReadFile(folder / "file"), "old");
    EXPECT_EQ(folder.Count(), 1u); // half a file would take what little space is left for the save
}
