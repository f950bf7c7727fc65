// What happens to the files of the save when things go wrong: nothing that the player has earned may be lost.
#include "engine/data/database_file.h"
#include "engine/data/files.h"
#include "engine/data/preferences.h"
#include "game/economy/user_currency.h"
#include "game/level/boosters/user_booster.h"
#include "game/level/level_result.h"
#include "game/storage/database_files.h"
#include "game/storage/payment_history.h"
#include "game/storage/user_data.h"
#include "game/storage/user_game_data.h"
#include "game/storage/user_settings.h"
#include "tests/game/full_disk.h"
#include "tests/game/storage/oldest_save.h"
#include "tests/game/storage/saved_player.h"

#include <csignal>
#include <random>
#include <sys/mman.h>
#include <sys/wait.h>
#include <unistd.h>

namespace {

struct SaveFiles : SavedPlayer {
    std::string BackupPath() const { return Folder / "backup_gamedata.bytes"; }
    int Gems() { return Get<IUserCurrencyProvider>().GetCurrencyCount(CurrencyType::Gems); }
    void Earn(int gems) { Get<IUserCurrencyProvider>().AddCurrency(CurrencyType::Gems, gems); }
    /// The error with which the game refuses to start; empty when it starts.
    std::string ErrorAtStart() {
        try {
            Restart();
            return {};
        } catch (const std::exception& error) {
            Close();
            return error.what();
        }
    }
};

/// Nobody may write the files, not even root; nor make new ones in their folder.
class ReadOnlyFiles {
public:
    ReadOnlyFiles(std::filesystem::path folder, bool isWholeFolder) : _folder(std::move(folder)), _user(geteuid()) {
        Permit(std::filesystem::perms(0444));
        std::filesystem::permissions(_folder, std::filesystem::perms(isWholeFolder ? 0555 : 0777));
        if (_user == 0) EXPECT_EQ(seteuid(65534), 0);
    }
    ~ReadOnlyFiles() {
        if (_user == 0) EXPECT_EQ(seteuid(0), 0);
        std::filesystem::permissions(_folder, std::filesystem::perms(0700));
        Permit(std::filesystem::perms(0644));
    }
    ReadOnlyFiles(const ReadOnlyFiles&) = delete;
    ReadOnlyFiles& operator=(const ReadOnlyFiles&) = delete;

private:
    void Permit(std::filesystem::perms permissions) const {
        for (const auto& entry : std::filesystem::directory_iterator(_folder))
            std::filesystem::permissions(entry, permissions);
    }
    std::filesystem::path _folder;
    uid_t _user;
};

} // namespace

TEST_F(SaveFiles, AreCopiesOfTheShippedDatabase) {
    Get<Database>();
    EXPECT_EQ(Lines.Count("Database copied successfully"), 2);
    Earn(5);
    std::filesystem::remove(BackupPath());
    Lines.Taken();
    Restart(); // only the pristine copy is made again
    EXPECT_EQ(Lines.Count("Database copied successfully"), 1);
    EXPECT_EQ(Gems(), 15);
    EXPECT_TRUE(std::filesystem::exists(BackupPath()));
}

TEST_F(SaveFiles, ThatAreDamagedAreKeptAndReplaced) {
    Earn(5);
    Close();
    std::string save = ReadFile(SavePath()), damaged = save;
    std::fill(damaged.begin() + 2000, damaged.begin() + 9000, 'x');
    int number = 0;
    for (const std::string& content :
         {damaged, std::string(), std::string("no database at all"), save.substr(0, 5000)}) {
        WriteFile(SavePath(), content);
        EXPECT_EQ(ErrorAtStart(), "");
        EXPECT_EQ(Gems(), 10);
        EXPECT_TRUE(Get<Preferences>().Has(DatabaseProvider::LostProgressKey)); // the player will be told
        Close();
        EXPECT_EQ(ReadFile(SavePath() + ".damaged" + std::to_string(++number)), content);
    }
}

TEST_F(SaveFiles, KeepTheProgressWhenOnlyTheirContentIsDamaged) {
    Earn(5);
    Get<IUserSettingsProvider>().SetConfigVersion("v1");
    Get<IUserSettingsProvider>().Save();
    constexpr int PageSize = 4096;
    int page = std::stoi(Ask("SELECT rootpage FROM sqlite_master WHERE name = 'KitchenLevelDatabaseModel'"));
    std::string before = Ask("SELECT * FROM CurrencyWalletModel");
    Close();
    std::string save = ReadFile(SavePath());
    std::fill_n(save.begin() + (page - 1) * PageSize, PageSize, '\0');
    WriteFile(SavePath(), save);
    EXPECT_EQ(ErrorAtStart(), "");
    EXPECT_EQ(Ask("SELECT * FROM CurrencyWalletModel"), before);
    EXPECT_EQ(Ask("SELECT count(*) FROM KitchenLevelDatabaseModel"), "150\n");
    EXPECT_EQ(Get<IUserSettingsProvider>().ConfigVersion(), ""); // it will be downloaded again
    EXPECT_FALSE(Get<Preferences>().Has(DatabaseProvider::LostProgressKey));
    EXPECT_TRUE(std::filesystem::exists(SavePath() + ".damaged1"));
}

// Else the updates of all releases would run on them, and wipe the progress.
TEST_F(SaveFiles, ThatLackTheirReleaseGetItFromTheProfileOrAreReplaced) {
    auto isToldSo = [this] { return Get<Preferences>().Has(DatabaseProvider::LostProgressKey); };
    Earn(5);
    int kept = 0;
    for (const char* version : {"'12OO'", "NULL", "-7"})
        for (bool knowsProfile : {true, false}) {
            SCOPED_TRACE(std::string(version) + (knowsProfile ? ", known by the profile" : ""));
            Get<IUserDataProvider>().SetLastAppVersion(knowsProfile ? 1200 : 1);
            Get<Database>().ExecuteAll(fmt::format("UPDATE DatabaseVersionModel SET Version = {}", version));
            int gems = Gems();
            Restart();
            EXPECT_EQ(Gems(), knowsProfile ? gems : 10);
            EXPECT_EQ(isToldSo(), !knowsProfile);
            EXPECT_EQ(Ask("SELECT Version FROM DatabaseVersionModel"), "1210\n");
            if (knowsProfile) continue;
            EXPECT_EQ(Lines.Count("The version number of the save cannot be read"), ++kept);
            Database old(SavePath() + ".damaged" + std::to_string(kept));
            EXPECT_EQ(old.ExecuteAll("SELECT Amount FROM CurrencyWalletModel WHERE CurrencyType = 2"),
                      std::vector{std::to_string(gems)});
            Get<Preferences>().DeleteAll();
            Get<Preferences>().Save();
            Earn(kept);
        }
}

TEST_F(SaveFiles, AreNeverHalfOnAFullDisk) {
    for (rlim_t bytes : {0, 4096, 20000}) {
        FullDisk disk(bytes);
        EXPECT_NE(ErrorAtStart(), "") << bytes;
        EXPECT_FALSE(std::filesystem::exists(SavePath())) << bytes;
    }
    EXPECT_EQ(ErrorAtStart(), "");
    Close();
    {
        FullDisk disk(0);
        EXPECT_NE(ErrorAtStart(), ""); // better than to play for nothing
    }
    EXPECT_EQ(Lines.Count("damaged"), 0);

    // The disk becomes full while somebody plays. What he earns then is saved as soon as there is room again.
    Earn(5);
    {
        FullDisk disk(std::filesystem::file_size(SavePath() + "-wal"));
        for (int i = 0; i < 10; i++) Earn(1);
        EXPECT_GT(Lines.Count("Cannot save"), 0);
        EXPECT_EQ(Gems(), 25);
    }
    Get<IUserCurrencyProvider>().AddCurrency(CurrencyType::Stars, 1);
    Restart();
    EXPECT_EQ(Gems(), 25);
}

TEST_F(SaveFiles, StayAsTheyAreWhenNobodyMayWriteThem) {
    if (geteuid() == 0 && (seteuid(65534) != 0 || seteuid(0) != 0)) GTEST_SKIP() << "root may write everything here";
    Earn(5);
    Close();
    std::string save = ReadFile(SavePath());
    for (bool isWholeFolder : {true, false}) {
        ReadOnlyFiles files(Folder / "", isWholeFolder);
        EXPECT_NE(ErrorAtStart(), "") << isWholeFolder;
    }
    EXPECT_EQ(ReadFile(SavePath()), save);
    EXPECT_EQ(ErrorAtStart(), "");
    EXPECT_EQ(Gems(), 15);
}

TEST_F(SaveFiles, LetOneGameInAtATime) {
    Earn(5);
    EXPECT_THROW(FileLock(SavePath() + ".lock"), std::system_error);
    Close();
    FileLock(SavePath() + ".lock");
}

TEST_F(SaveFiles, GetTheRestOfAPurchaseWithTheNextSave) {
    auto boosters = [&] { return Get<IUserBoosterProvider>().GetBoosterAmount(KitchenBoosterType::Freezing); };
    Get<IUserBoosterProvider>().AddBooster(KitchenBoosterType::Freezing, 1);
    Earn(90);
    for (bool isLast : {false, true}) {
        Get<Database>().Flush();
        {
            FullDisk disk(0);
            EXPECT_ANY_THROW(Get<Database>().InTransaction([&] {
                Get<IUserCurrencyProvider>().TryRemoveCurrency(CurrencyType::Gems, 40);
                Get<IUserBoosterProvider>().AddBooster(KitchenBoosterType::Freezing, 1);
            }));
        }
        if (!isLast) Earn(1);
        int gems = Gems(), count = boosters();
        Restart();
        EXPECT_EQ(Gems(), gems);
        EXPECT_EQ(boosters(), count);
    }
    EXPECT_EQ(Gems(), 21);
    EXPECT_EQ(boosters(), 6);
}

// A killed game leaves a log beside the save. Then somebody puts back a copy that he has made of the save alone.
TEST_F(SaveFiles, SurviveTheLogOfAnotherCopy) {
    auto pay = [&](int count) {
        for (int i = 0; i < count; i++)
            Get<IUserPaymentHistoryProvider>().AddPayment(1, std::string(200, 'x'), DateTime(2026, 4, 1));
    };
    Earn(5);
    pay(10);
    Close();
    std::string copy = ReadFile(SavePath());
    pay(100);
    Restart();
    pay(20);
    std::string log = ReadFile(SavePath() + "-wal");
    Close();
    WriteFile(SavePath(), copy);
    WriteFile(SavePath() + "-wal", log);
    EXPECT_EQ(ErrorAtStart(), "");
    EXPECT_EQ(Gems(), 15);
    EXPECT_EQ(Lines.Count("does not fit"), 1);
}

// ---- The program is killed at any moment

namespace {

struct KilledGame : SaveFiles {
    struct Report {
        std::atomic<bool> IsPlaying = false;
        std::atomic<int> SavedGems = 0;
    };
    std::mt19937 Random{7};
    Report* Shared =
        static_cast<Report*>(mmap(nullptr, sizeof(Report), PROT_READ | PROT_WRITE, MAP_SHARED | MAP_ANONYMOUS, -1, 0));

    ~KilledGame() override { munmap(Shared, sizeof(Report)); }

    /// Plays in a program of its own, and kills that after a random time. The time counts from its start or, with
    /// `waitsForReport`, from the moment when `play` reports that it is playing.
    void KillDuring(const std::function<void()>& play, int longestMicroseconds, bool waitsForReport = false) {
        Close();
        new (Shared) Report;
        pid_t game = fork();
        if (game == 0) {
            try {
                play();
            } catch (...) {
                _exit(1);
            }
            for (;;) pause();
        }
        while (waitsForReport && !Shared->IsPlaying) usleep(50);
        usleep(std::uniform_int_distribution<useconds_t>(0, static_cast<useconds_t>(longestMicroseconds))(Random));
        kill(game, SIGKILL);
        int status = 0;
        waitpid(game, &status, 0);
        ASSERT_TRUE(WIFSIGNALED(status)) << "the game itself has failed";
    }
    void Clear() {
        Close();
        for (const auto& entry : std::filesystem::directory_iterator(Folder / "")) std::filesystem::remove_all(entry);
    }
};

} // namespace

TEST_F(KilledGame, HasSavedEachRewardWholeOrNotAtAll) {
    auto reward = [&] {
        auto& level = Get<IUserGameDataProvider>().GetUserData<LevelResultModel>(UserDataType::LevelResult);
        Get<Database>().InTransaction([&] {
            Earn(1);
            level.LevelNumber = Gems();
            Get<IUserGameDataProvider>().SaveUserData(UserDataType::LevelResult);
            Get<IUserBoosterProvider>().AddBooster(KitchenBoosterType::Freezing, 1);
        });
        Shared->SavedGems = Gems();
        Shared->IsPlaying = true;
    };
    for (int i = 0; i < 400; i++) {
        KillDuring(
            [&] {
                for (;;) reward();
            },
            2000, true);
        int gems = Gems();
        EXPECT_GE(gems, Shared->SavedGems);
        EXPECT_LE(gems, Shared->SavedGems + 1);
        EXPECT_EQ(Get<IUserGameDataProvider>().GetUserData<LevelResultModel>(UserDataType::LevelResult).LevelNumber,
                  gems);
        EXPECT_EQ(Get<IUserBoosterProvider>().GetBoosterAmount(KitchenBoosterType::Freezing), gems - 10 + 3);
    }
}

TEST_F(KilledGame, BeginsAgainWhenItsFirstStartWasCutOff) {
    for (int i = 0; i < 100; i++) {
        Clear();
        KillDuring([&] { Services(); }, 8000);
        EXPECT_EQ(Gems(), 10);
        EXPECT_EQ(FindDamage(BackupPath()), "");
        EXPECT_EQ(Lines.Count("damaged"), 0);
    }
}

TEST_F(KilledGame, UpdatesAnOldSaveOnce) {
    for (int i = 0; i < 100; i++) {
        Clear();
        Database(SavePath()).ExecuteAll(oldestSave);
        KillDuring([&] { Services(); }, 20000);
        EXPECT_EQ(Gems(), 620); // 120, and one gift
        EXPECT_EQ(Ask("SELECT Version FROM DatabaseVersionModel"), "1210\n");
        EXPECT_TRUE(Get<Preferences>().Has("GiftForWipeThirdRelease")); // it will be announced
    }
}
