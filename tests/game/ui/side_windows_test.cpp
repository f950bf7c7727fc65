// The small windows of the town, in the running game: settings, names, rating, explanations.
#include "engine/device/application_info.h"
#include "engine/device/device_events.h"
#include "engine/ui/label.h"
#include "engine/ui/text_input.h"
#include "game/analytics/observers/town_observers.h"
#include "game/content/config/kitchen_level_model.h"
#include "game/content/config/what_is_played.h"
#include "game/economy/user_currency.h"
#include "game/frame/settings/servers_config.h"
#include "game/frame/sound/sound_provider.h"
#include "game/leaderboards/rewards.h"
#include "game/level/level_events.h"
#include "game/level/lives/user_health.h"
#include "game/meta/change_name.h"
#include "game/storage/user_data.h"
#include "game/storage/user_settings.h"
#include "game/ui/shared_windows/input_name_window.h"
#include "game/ui/windows/ui_manager.h"
#include "tests/game/full_disk.h"
#include "tests/game/heard_log.h"
#include "tests/game/played_game.h"

using Window = WindowType;

namespace {

struct SideWindows : PlayedGame {
    HeardLog Lines;

    void GoToTown() {
        Begin();
        PressPlay();
        EnterTown();
        Pass(1);
    }
    static Window Top() { return Get<IUIManager>().GetTopWindow(); }
    using PlayedGame::Open;
    void Open(Window window, const CustomObject& payload = {}) {
        Get<IUIManager>().AddWindow(window, payload);
        Pass(1);
    }
    /// A real finger, and then the windows come to rest.
    void Press(std::string_view what) {
        auto seen = ScreenReader::Find(what);
        ASSERT_TRUE(seen && seen->IsReachable) << what;
        Touch(what);
        Pass(1);
    }
    static std::string Text(std::string_view label) {
        SceneObject* object = Seen(label);
        return object ? object->Find<Label>()->TextShown() : "";
    }
    static bool IsUsable(std::string_view button) { return Seen(button)->Find<Button>()->CanBeUsed(); }
};

} // namespace

// ---- Settings

TEST_F(SideWindows, SetWhatIsHeardAndInWhichLanguageForGood) {
    GoToTown();
    Press("SettingsButton");
    struct Switch {
        const char *Button, *On, *Off;
        std::function<bool()> IsOn;
    };
    const Switch switches[] = {
        {"Settings/Sound", "Звук: вкл.", "Звук: выкл.", [] { return Get<ISoundProvider>().Sound(); }},
        {"Settings/Music", "Музыка : вкл.", "Музыка : выкл.", [] { return Get<ISoundProvider>().Music(); }},
        {"Settings/Notices", "Напоминания : вкл.", "Напоминания : выкл.",
         [] { return Get<IUserSettingsProvider>().Notifications(); }}};
    EXPECT_EQ(Text("Sound/Name"), "Sound: on");
    EXPECT_EQ(Text("MetagameMainWindow/Play/Verb"), "Play");
    Press("Settings/Language");
    EXPECT_EQ(Text("MetagameMainWindow/Play/Verb"), "Играть");
    for (const Switch& each : switches) {
        SCOPED_TRACE(each.Button);
        std::string name = std::string(each.Button) + "/Name";
        EXPECT_EQ(Text(name), each.On);
        Press(each.Button);
        EXPECT_EQ(Text(name), each.Off);
        EXPECT_FALSE(each.IsOn());
        Press(each.Button);
        EXPECT_TRUE(each.IsOn());
        Press(each.Button);
    }
    Application::End();
    Open();
    GoToTown();
    for (const Switch& each : switches) EXPECT_FALSE(each.IsOn()) << each.Button;
    EXPECT_EQ(Text("MetagameMainWindow/Play/Verb"), "Играть");
}

TEST_F(SideWindows, ChangeTheNamesThatTheStoryHasGiven) {
    struct Story final : IChangeNameAvailabilityProvider {
        bool Player = false, Puppy = false;
        bool IsChangeNameAvailable(CharacterNameType who) override {
            return who == CharacterNameType::Player ? Player : Puppy;
        }
    } story;
    Services().Replace<ChangeNameAvailabilityProvider>(story);
    GoToTown();
    Press("SettingsButton");
    EXPECT_FALSE(IsUsable("Settings/ChangeName"));
    Press("Settings/Close");

    story.Puppy = true;
    Press("SettingsButton");
    Press("Settings/ChangeName");
    EXPECT_EQ(Text("InputName/Ribbon/Title"), "Name your pet");
    story.Player = true; // is read again when the settings are uncovered
    Press("InputName/Close");
    Press("Settings/ChangeName");
    EXPECT_EQ(Top(), Window::Settings);
    Press("Names/Player");
    EXPECT_EQ(Text("InputName/Ribbon/Title"), "What’s your name?");
    EXPECT_FALSE(Seen("Settings/Names"));
}

TEST_F(SideWindows, KeepEverythingWhenItCannotBeDeleted) {
    GoToTown();
    Services().Get<IUserCurrencyProvider>().AddCurrency(CurrencyType::Gems, 90);
    Press("SettingsButton");
    Press("Settings/Info");
    EXPECT_EQ(Text("Number/Id"), Get<IUserDataProvider>().AnalyticsID());
    Press("PrivacyPolicy/Number");
    EXPECT_EQ(ApplicationInfo::Clipboard(), Get<IUserDataProvider>().AnalyticsID());
    Press("PrivacyPolicy/StartOver");
    {
        FullDisk disk(0);
        Press("DropProgress/Yes");
    }
    EXPECT_FALSE(DeviceEvents::IsQuitting());
    EXPECT_EQ(Text("DropProgress/Message"), "That did not work, and nothing has been deleted. You can try again.");
    Press("DropProgress/No");
    EXPECT_EQ(Top(), Window::PrivacyPolicy);
    Restart();
    EXPECT_EQ(Services().Get<IUserCurrencyProvider>().GetCurrencyCount(CurrencyType::Gems), 100);
}

// ---- A full disk

TEST_F(SideWindows, TellOnceThatNothingCanBeSaved) {
    GoToTown();
    constexpr float UntilTold = 6, UntilRead = 14;
    auto earn = [] { Get<IUserCurrencyProvider>().AddCurrency(CurrencyType::Gems, 1); };
    auto saved = [] {
        return Get<Database>().ExecuteAll("SELECT Amount FROM CurrencyWalletModel WHERE CurrencyType = 2").at(0);
    };
    earn();
    {
        FullDisk disk(0);
        for (int i = 0; i < 3; i++) {
            earn();
            Pass(UntilTold);
            EXPECT_EQ(Seen("SavingNotice") != nullptr, i == 0);
            Pass(UntilRead);
            EXPECT_FALSE(Seen("SavingNotice"));
        }
        EXPECT_EQ(saved(), "11");
    }
    Pass(UntilTold);
    EXPECT_EQ(Text("SavingNotice/Message"), "Everything is saved again. Thank you!");
    EXPECT_EQ(saved(), "14");
    Pass(UntilRead);
    EXPECT_FALSE(Seen("SavingNotice"));
}

// ---- Names

TEST_F(SideWindows, AcceptOnlyNamesOfThreeToTwelveLetters) {
    GoToTown();
    Open(Window::InputName, CustomObject(CharacterNameType::Player));
    auto& input = *Seen("InputName/Input")->Find<TextInput>();
    EXPECT_TRUE(input.IsActivated());
    struct Case {
        const char *Typed, *Shown;
        bool IsAccepted;
    };
    for (const Case& each :
         {Case{"", "", false}, Case{"ab", "ab", false}, Case{"ab ", "ab ", false}, Case{"  Anna", "Anna", true},
          Case{"Аня", "Аня", true}, Case{"A7n1na", "Anna", true}, Case{"Anna 1 Lu", "Anna Lu", true},
          Case{"1 a", "a", false}, Case{"Константинус", "Константинус", true},
          Case{"Константинусы", "Константинусы", false}, Case{"Anna;--", "Anna", true}}) {
        SCOPED_TRACE(each.Typed);
        input.SetText(each.Typed);
        EXPECT_EQ(input.Text(), each.Shown);
        EXPECT_EQ(IsUsable("InputName/Ok"), each.IsAccepted);
    }
    input.SetText("Anna ");
    Press("InputName/Ok");
    EXPECT_EQ(Top(), Window::MetagameMainWindow);
    Restart();
    EXPECT_EQ(Services().Get<IUserDataProvider>().UserName(), "Anna");
}

TEST_F(SideWindows, LetTheStoryWaitForAName) {
    GoToTown();
    struct Listener : Living {
    } me;
    int names = 0;
    auto& window = Get<IInputNameWindowController>();
    window.OnChangeNameCompleteSuccessful().Subscribe(&me, [&] { names++; });
    window.SendActionView(WindowActionType::InputNameWindowDisableCancel, {}); // there is none yet
    Open(Window::InputName, CustomObject(CharacterNameType::Puppy));
    Touch(Vector2{20, 400});
    EXPECT_EQ(Top(), Window::MetagameMainWindow);

    Open(Window::InputName, CustomObject(CharacterNameType::Puppy));
    window.SendActionView(WindowActionType::InputNameWindowDisableCancel, {});
    Touch(Vector2{20, 400});
    EXPECT_EQ(Top(), Window::InputName);
    EXPECT_FALSE(Seen("InputName/Panel/Close"));
    EXPECT_EQ(names, 0);
    const TextInput& input = *Seen("InputName/Input")->Find<TextInput>();
    Press("InputName/Input");
    Keyboard::PutText("Re"); // in the place of the name that is proposed
    Pass(0.1f);
    Keyboard::PutText("x");
    Pass(0.1f);
    EXPECT_EQ(input.Text(), "Rex");
    Press("InputName/Ok");
    EXPECT_EQ(names, 1);

    Open(Window::InputName);
    EXPECT_EQ(Top(), Window::MetagameMainWindow);
    EXPECT_EQ(Lines.Count("InputNameWindowView is missing vital parameters (CharacterNameType)!"), 1);
}

TEST_F(SideWindows, LeadToTheCommunityWhenThereIsOne) {
    GameUrlsConfigModel urls;
    Services().Replace<GameUrlsConfigModel>(urls);
    GoToTown();
    Open(Window::Settings);
    EXPECT_FALSE(Seen("Settings/Community"));
    Press("Settings/Panel/Close");

    urls.Domain = "plumvale.example";
    Open(Window::Settings);
    Press("Settings/Community");
    EXPECT_EQ(Lines.Count("opens https://plumvale.example/community"), 1);
}

// ---- Rating

TEST_F(SideWindows, AskForARatingUntilThereIsOne) {
    static std::string told;
    struct Events final : ILevelEventAvailabilityProvider {
        bool IsEventAvailable(LevelEventType) override { return true; }
        void AddEventAtCurrentLevel(LevelEventType) override { told += "later "; }
        void DontCallAnymore(LevelEventType) override { told += "never "; }
        int GetEventFiredAmount(LevelEventType) override { return 1; }
    } events;
    struct Analytics final : IRateUsWindowAnalyticsEventObserver {
        void OnEvent(int, int mark, bool closed) override { told += std::to_string(mark) + (closed ? " closed" : ""); }
    } analytics;
    Services().Replace<LevelEventAvailabilityProvider>(events);
    Services().Replace<RateUsWindowAnalyticsEventObserver>(analytics);
    GameUrlsConfigModel urls{.Domain = "plumvale.example"};
    Services().Replace<GameUrlsConfigModel>(urls);
    GoToTown();
    struct Case {
        std::vector<const char*> Taps;
        const char* Told;
        int StoreVisits;
    };
    for (const Case& each : {Case{{"RateUs/Rate"}, "never 5", 1}, Case{{"Star4", "RateUs/Rate"}, "never 4", 1},
                             Case{{"Star3", "RateUs/Rate", "RateUs/Ok"}, "never 3", 0},
                             Case{{"Star3", "RateUs/Rate", "RateUs/Panel/Close"}, "later 0 closed", 0},
                             Case{{"RateUs/Panel/Close"}, "later 0 closed", 0}}) {
        SCOPED_TRACE(each.Told);
        told.clear();
        Lines.Taken();
        Open(Window::RateUs);
        Pass(1);
        for (const char* tap : each.Taps) {
            EXPECT_EQ(told, "");
            Press(tap);
        }
        EXPECT_EQ(told, each.Told);
        EXPECT_EQ(Lines.Count("opens https://plumvale.example/store"), each.StoreVisits);
        EXPECT_EQ(Top(), Window::MetagameMainWindow);
    }
}

TEST_F(SideWindows, LightTheStarsThatTheStripeReaches) {
    GoToTown();
    auto lit = [] {
        std::string stars;
        for (const char* star : {"Star1", "Star2", "Star3", "Star4", "Star5"})
            stars += Seen(std::string(star) + "/Active") ? '*' : '-';
        return stars;
    };
    auto passInTinyFrames = [](float seconds) {
        for (constexpr float Frame = 0.002f; seconds > 0; seconds -= Frame) Application::Step(Frame);
    };
    Get<IUIManager>().AddWindow(Window::RateUs, {});
    EXPECT_EQ(lit(), "-----");
    passInTinyFrames(0.5f);
    EXPECT_EQ(lit(), "**---");
    Touch("Star1"); // too early
    EXPECT_EQ(Text("RateUs/Mark"), "5");
    Pass(1);
    EXPECT_EQ(lit(), "*****");
    EXPECT_TRUE(Seen("Star5/Shine"));
    EXPECT_TRUE(Seen("Pet/Happy"));
    Touch("Star3");
    EXPECT_FALSE(Seen("Star5/Shine"));
    Pass(1);
    EXPECT_EQ(lit(), "***--");
    EXPECT_TRUE(Seen("Star3/Shine"));
    EXPECT_TRUE(Seen("Pet/Sad"));
}

// ---- Explanations

TEST_F(SideWindows, ExplainCoinsAndStarsToWhoeverTapsThem) {
    GoToTown();
    for (auto [counter, window] : {std::pair{"Coins/Tap", Window::BasicCycleHelpWindow},
                                   std::pair{"Stars/Tap", Window::BasicCycleHelpStarsWindow}}) {
        Touch(counter);
        EXPECT_EQ(Top(), window);
        Pass(0.4f);
        Touch(NameOf(window) + "/Panel/Close"); // it still builds up
        Pass(1);
        EXPECT_EQ(Top(), window);
        Press(NameOf(window) + "/Panel/Close");
        EXPECT_EQ(Top(), Window::MetagameMainWindow);
    }
}

TEST_F(SideWindows, LeadFromMissingStarsToTheNextLevel) {
    GoToTown();
    Open(Window::GetStars);
    EXPECT_EQ(Text("GetStars/Ribbon/Title"), "Collect stars");
    Press("GetStars/Close");
    Open(Window::MetagameNoQuests);
    Open(Window::GetStars, CustomObject(true));
    EXPECT_EQ(Text("GetStars/Ribbon/Title"), "More stars needed");
    Press("GetStars/Play");
    EXPECT_EQ(Top(), Window::SelectLevelWindow);
    EXPECT_EQ(Get<IUIManager>().OpenedWindowsAmount(), 2);
    Press("SelectLevelWindow/Close");

    // Some levels begin without their card.
    const KitchenLevelModel* level = Get<IKitchenCoreModelsInformer>().CurrentLevelModel();
    ASSERT_TRUE(level);
    const_cast<KitchenLevelModel*>(level)->HideStartScreenWindow = true;
    auto& lives = Services().Get<IUserHealthFacade>();
    int count = lives.CurrentHealth();
    lives.ChangeHealth(-count, ChangeHeathReason::Cheat);
    Open(Window::GetStars);
    Press("GetStars/Play");
    EXPECT_EQ(Top(), Window::HealthPointWindow);
    Press("HealthPointWindow/Close");
    lives.ChangeHealth(count, ChangeHeathReason::Cheat);
    Press("GetStars/Play");
    EXPECT_TRUE(PassUntil([] { return CurrentScene() == SceneType::Core; }));
}

TEST_F(SideWindows, TellInWhichLeagueThePlayerGoesOn) {
    static LeaderboardTournamentResult result;
    struct Results final : LeaderboardTournamentResultSaver {
        using LeaderboardTournamentResultSaver::LeaderboardTournamentResultSaver;
        LeaderboardTournamentResult GetTournamentResult() override { return result; }
    };
    Services().Replace<LeaderboardTournamentResultSaver, Results>();
    GoToTown();
    struct Case {
        LeagueType Last, Next;
        const char *Title, *League;
    };
    for (const Case& each : {Case{LeagueType::Egg, LeagueType::Salad, "Up you go!", "Salad League"},
                             Case{LeagueType::Egg, LeagueType::Egg, "Well done!", "Egg League"},
                             Case{LeagueType::Egg, LeagueType::Flour, "A fresh start!", "Flour League"},
                             Case{LeagueType::Milk, LeagueType::None, "Well done!", "Milk League"}}) {
        result.LastPlayedLeague = each.Last;
        result.NextLeague = each.Next;
        Open(Window::LeaderBoardUpdateLeague);
        EXPECT_EQ(Text("LeaderBoardUpdateLeague/Ribbon/Title"), each.Title);
        EXPECT_EQ(Text("LeaderBoardUpdateLeague/League"), each.League);
        Press("LeaderBoardUpdateLeague/Ok");
    }
}
