// A race is won by real taps, and the game is killed at each of its saves.
#include "game/economy/user_currency.h"
#include "game/level/win_conditions.h"
#include "tests/game/heard_log.h"
#include "tests/game/tournament_boats/racing_player.h"

struct KilledRace : RacingPlayer {
    /// What lies on the disk after a kill.
    struct Leftovers {
        std::string State, Save, Log;
    };

    static int Gems() { return Get<IUserCurrencyProvider>().GetCurrencyWallet(CurrencyType::Gems).Amount; }

    /// Taps whatever leads on.
    void GoOnUntil(const std::function<bool()>& isSo) {
        ASSERT_TRUE(PassUntil([&] {
            for (const char* way : {"WinWindow/SpeedUp", "TapPanel/Tap", "RewardScreen/Tap",
                                    "TournamentBoatStartWindow/Play", "TournamentBoatInfoWindow/Close",
                                    "TournamentBoatLeadersWindow/Close", "TournamentBoatQualificationWindow/Close"})
                if (auto seen = ScreenReader::Find(way); seen && seen->IsReachable) Touch(seen->Area.Centre());
            return isSo();
        }));
    }
    /// All that the step can leave behind, as far as the race or the gems differ.
    std::vector<Leftovers> LeftBy(const std::function<void()>& step) const {
        std::vector<Leftovers> all;
        Services().Get<Database>().Flush();
        Database other(Player / "gamedata.bytes"); // as long as somebody reads there, the log grows on
        DatabaseReader reader = other.Select("SELECT UserState FROM TournamentBoatDataModel");
        reader.Next();
        LookAtLeft(step, [&](const std::string& save) {
            Leftovers left{"", ReadFile(save), ReadFile(save + "-wal")};
            left.State = Answer(save, "SELECT UserState, Points, Chest, IsNewTrack, QualificationLevel, "
                                      "(SELECT Amount FROM CurrencyWalletModel WHERE CurrencyType = 2), "
                                      "(SELECT MaxAvailableLevel FROM DistrictLevelProgressModel) "
                                      "FROM TournamentBoatDataModel");
            if (all.empty() || all.back().State != left.State) all.push_back(std::move(left));
        });
        return all;
    }
    void ComeBack(const Leftovers& left) const {
        Application::End();
        WriteFile(Player / "gamedata.bytes", left.Save);
        WriteFile(Player / "gamedata.bytes-wal", left.Log);
        std::filesystem::remove(Player / "gamedata.bytes-shm");
        Open();
        Begin();
        Get<TournamentBoatRunner>().NotifySignal(RemoteConfigLoadSignal());
        ComeToTown();
    }
};

TEST_F(KilledRace, HasPaidItsChestOnceWhereverItWasKilled) {
    HeardLog quiet;
    Clock.SetDate(Thursday);
    Begin();
    Play(15);
    EnterTown();
    GoOnUntil([] { return Row().UserState == UserTournamentBoatState::RaceParticipant && !Row().IsNewTrack; });
    for (int i = 0; i < 4; i++) Win(LevelDifficulty::Normal);
    EnterLevel(16);
    int before = Gems();
    std::vector<Leftovers> all;
    auto add = [&](const std::function<void()>& step) {
        for (Leftovers& left : LeftBy(step)) all.push_back(std::move(left));
    };
    add([this] {
        PlayedGame::Get<IKitchenWinConditionStrategy>().Win();
        GoOnUntil([] { return CurrentScene() == SceneType::Meta; });
    });
    add([this] { GoOnUntil([] { return Row().Chest == TournamentBoatChest::Seen; }); });
    EnterLevel(17);
    add([this] {
        PlayedGame::Get<IKitchenWinConditionStrategy>().Win();
        GoOnUntil([] {
            return Row().LeagueType == TournamentBoatLeagueType::Second &&
                   Row().UserState == UserTournamentBoatState::RaceParticipant && !Row().IsNewTrack;
        });
    });
    ASSERT_GT(all.size(), 8);
    const int chest = CountOf(
        ShopProductType::Gem,
        Get<TournamentBoatConfigsInformer>().GetLeaguesConfig(TournamentBoatLeagueType::First)->FirstPlaceReward);
    ASSERT_GT(chest, 0);

    for (const Leftovers& left : all)
        for (double daysAway : {0, 6}) { // the period may be over
            SCOPED_TRACE(fmt::format("{}, {} days away", left.State, daysAway));
            Clock.SetDate(Thursday + TimeSpan::FromDays(daysAway) + TimeSpan::FromHours(1));
            ComeBack(left);
            bool hasWon = &left != &all.front();
            bool hasSeen = left.State[0] >= '3' || left.State.starts_with("1 0");
            EXPECT_EQ(Gems() - before, hasWon ? chest : 0);
            EXPECT_EQ(Race().IsLeagueFinished(), hasWon && !hasSeen) << "this is how he hears of it";
            if (Row().UserState == UserTournamentBoatState::Qualification)
                EXPECT_EQ(Get<IProgressProvider>().MaxAvailableLevel(), Row().QualificationLevel) << "he has to win it";
            ComeToTown();
            EXPECT_EQ(Gems() - before, hasWon ? chest : 0);
        }
}
