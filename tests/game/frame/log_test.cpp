#include "game/frame/log/logger.h"

#include "engine/base/dates.h"
#include "engine/data/files.h"
#include "engine/data/temporary_folder.h"
#include "engine/device/application_info.h"
#include "engine/device/stand_ins/outbox.h"
#include "game/frame/log/enable_log_checkers.h"
#include "game/frame/log/log_files.h"
#include "game/frame/settings/local_settings.h"
#include "game/frame/settings/main_config.h"
#include "tests/game/heard_log.h"

#include <gtest/gtest.h>

namespace {

struct GameLog : testing::Test {
    ClockByHand Clock{DateTime(2026, 5, 1, 12, 0, 5)};
    HeardLog Lines;
    void TearDown() override { Logger::ResetLoggerToDefault(); }
};

} // namespace

TEST_F(GameLog, WritesTheCategoriesThatTheBuildWants) {
    KitchenLogEnableSettings settings;
    settings.Categories = {LogMessageType::Info, LogMessageType::Analytic, LogMessageType::Leaderboard};
    BuildELogEnableChecker checker(settings);
    Logger::LogPiggy("as long as nobody decides, everything is written");
    Logger logger(checker);
    Lines.Taken();

    Logger::LogInfo("{0} is no place to fill");
    Logger::LogPiggy("x");
    Logger::LogForceUpdate("x");
    Logger::LogAnalytic("LevelUp", "3");
    Logger::LogLeaderboard("Can't give tournament rewards", LogKind::Exception);
    Logger::LogLeaderboard("hm", LogKind::Warning);
    Logger::TempLog("x");
    Logger::LogBooster("x");
    Logger::LogError("x");
    EXPECT_EQ(Lines.Taken(), (std::vector<std::string>{
                                 "Line [05/01/2026 12:00:05] [INFO] {0} is no place to fill",
                                 "Line [05/01/2026 12:00:05] Analytics event: LevelUp\n3",
                                 "Error [05/01/2026 12:00:05] [Leaderboard]: Can't give tournament rewards",
                                 "Warning [05/01/2026 12:00:05] [Leaderboard]: hm",
                                 "Line [05/01/2026 12:00:05] [Temp]: x",
                                 "Line [05/01/2026 12:00:05] [EndlessBooster]x",
                                 "Error [05/01/2026 12:00:05] x",
                             }));
    EditorEnableChecker all(settings);
    Logger developers(all);
    Logger::LogPiggy("x");
    EXPECT_EQ(Lines.Taken(), std::vector<std::string>{"Line [05/01/2026 12:00:05] [PiggyBank] x"});
    Logger::LogException(std::make_exception_ptr(std::runtime_error("no milk")), "while cooking");
    ASSERT_EQ(Lines.Lines().size(), 2u);
    EXPECT_EQ(Lines.Lines()[0], "Error while cooking");
    EXPECT_NE(Lines.Lines()[1].find("no milk"), std::string::npos);
}

namespace {

struct LogFiles : GameLog {
    TemporaryFolder Folder;
    LogFileService Files;
    Outbox Mail{Folder / "outbox"};
    std::string Path = Folder / "Log.txt";

    LogFiles() { ApplicationInfo::SetPlayerFolder(Folder / ""); }
    std::unique_ptr<LogToFileSender> MakeSender(bool isCheatEnabled) {
        MainConfig config;
        config.CheatsAreEnabled = isCheatEnabled;
        LocalSettingsDataLoader loader;
        LocalSettingsProvider settings(loader, config);
        return std::make_unique<LogToFileSender>(Files, settings, Mail);
    }
};

} // namespace

TEST_F(LogFiles, AreWrittenForDevelopersOnly) {
    auto sender = MakeSender(false);
    Log::Error("x");
    EXPECT_FALSE(std::filesystem::exists(Path));
    sender->SendLogByEmail();
    EXPECT_EQ(Lines.Lines().back(), "Error No log file found!");
    EXPECT_FALSE(std::filesystem::exists(Folder / "outbox"));
}

TEST_F(LogFiles, AreMailedAndBegunAnew) {
    auto sender = MakeSender(true);
    Log::Warning("the milk is sour");
    std::string text = ReadFile(Path);
    EXPECT_TRUE(text.starts_with("Log: 05/01/2026 12:00:05\n")) << text;
    EXPECT_NE(text.find("Warning: the milk is sour\n"), text.npos) << text;

    sender->SendLogByEmail();
    EXPECT_FALSE(std::filesystem::exists(Path));
    EXPECT_NE(ReadFile(Folder / "LogMessage.txt").find("sour"), std::string::npos);
    EXPECT_FALSE(std::filesystem::is_empty(Folder / "outbox"));

    Log::Warning("fresh milk");
    EXPECT_EQ(ReadFile(Path), "Warning: fresh milk\n");
    sender->Dispose();
    Log::Warning("nobody writes");
    EXPECT_EQ(ReadFile(Path), "Warning: fresh milk\n");
}

TEST_F(LogFiles, StayWhenTheMailFails) {
    struct NoMail : MailClient {
        void Send(const ::Mail&) override { throw std::runtime_error("the postman is ill"); }
    } noMail;
    WriteFile(Path, "x");
    EXPECT_FALSE(SmtpClientBuilder::Send(noMail, Path));
    EXPECT_EQ(Lines.Lines().back(), "Error Exception while sending message : the postman is ill");
    EXPECT_TRUE(std::filesystem::exists(Path));
}
