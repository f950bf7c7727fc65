/*
 * Drives the windows of a running game: messages, the spinner, the dark screen, the mascot and the
 * block on touches. Each test begins in the kitchen with an emptied log, opens something through
 * its manager or controller, lets game time pass and then judges by what is seen and what a finger
 * could reach. One window is open from the start, so the counts of opened windows begin at 1.
 */
#include "engine/ui/canvas.h"
#include "game/ui/mascot/mascot.h"
#include "game/ui/shared_windows/message_window.h"
#include "game/ui/windows/dark_screen_window.h"
#include "game/ui/windows/input_blocker.h"
#include "game/ui/windows/spinner_window.h"
#include "game/ui/windows/ui_manager.h"
#include "tests/game/heard_log.h"
#include "tests/game/played_game.h"

namespace {

/// A new player in the first kitchen, where one window lies already.
struct RealWindows : PlayedGame {
    HeardLog Lines;

    void SetUp() override {
        BeginToPlay();
        // Throws away what the start of the game has written, so a test hears only its own lines.
        Lines.Taken();
    }
    static void OpenMessage(const MessageWindowModel& model) {
        Get<IUIManager>().AddWindow(WindowType::MessageWindow, CustomObject(model));
    }
    static bool IsReachable(std::string_view what) {
        auto seen = ScreenReader::Find(what);
        // False both for a piece that is not on the screen and for one that lies under something
        // else.
        return seen && seen->IsReachable;
    }
    // Needs the mascot to be on the screen already, as the result of Seen is used unchecked.
    static float MascotPlace() { return Seen("MascotCanvas/Roger")->Position().X; }
};

} // namespace

TEST_F(RealWindows, AreBuiltShownAndTakenAwayAgain) {
    OpenMessage(MessageWindowModel::NoInternet());
    SceneObject* canvas = Seen("MessageWindow Canvas");
    ASSERT_TRUE(canvas);
    EXPECT_EQ(canvas->Find<Canvas>()->SortingOrder(), 3);
    Pass(1);
    EXPECT_TRUE(ScreenReader::Find("No connection"));
    EXPECT_TRUE(Seen("Mascot/Pensive"));
    EXPECT_FALSE(Seen("Mascot/Happy"));

    Touch("MessageWindow/Ok");
    // The manager counts the window as closed at once, while its pieces stay on the screen for up
    // to half a second more.
    EXPECT_FALSE(Get<IUIManager>().WindowIsOpened(WindowType::MessageWindow));
    EXPECT_TRUE(Seen("MessageWindow")); // it is seen to go, but cannot be used any more
    EXPECT_FALSE(IsReachable("MessageWindow/Ok"));
    // A quick second tap does not fall through it.
    Drawn* hit = UiTouch::PieceAt(ScreenReader::Find("MessageWindow/Ok")->Area.Centre());
    EXPECT_TRUE(hit && hit->Object().IsBelow(*canvas));
    Pass(0.5f);
    EXPECT_FALSE(Seen("MessageWindow Canvas"));
    // Opening and closing must not write a single line to the log.
    EXPECT_EQ(Lines.Taken(), std::vector<std::string>());
}

TEST_F(RealWindows, AnswerEachTapOnceAlsoWhileTheyOpen) {
    int taps = 0;
    struct Listener : Living {
    } me;
    OpenMessage(MessageWindowModel::NoInternet());
    Seen("MessageWindow/Ok")->Find<Button>()->Clicked.Subscribe(&me, [&] { taps++; });
    // Far less than the second other tests wait, so the tap comes while the window is still
    // opening.
    Pass(0.1f);
    // Taken once, before the first tap, so that both taps land on the same point even if the
    // button moves.
    Vector2 ok = ScreenReader::Find("MessageWindow/Ok")->Area.Centre();
    Touch(ok);
    EXPECT_FALSE(Get<IUIManager>().WindowIsOpened(WindowType::MessageWindow));
    Touch(ok);
    EXPECT_EQ(taps, 1);
}

TEST_F(RealWindows, CloseWhenThePlayerTapsBesideThem) {
    constexpr Vector2 Beside{20, 400};
    OpenMessage(MessageWindowModel::NoInternet());
    Touch(Beside); // the second tap of whoever has opened it
    EXPECT_TRUE(Get<IUIManager>().WindowIsOpened(WindowType::MessageWindow));
    Pass(1);
    Touch(Beside);
    EXPECT_FALSE(Get<IUIManager>().WindowIsOpened(WindowType::MessageWindow));
    Pass(1);

    OpenMessage(MessageWindowModel::FinalMessage());
    Pass(1);
    Touch(Beside);
    // This message, unlike the one before, cannot be dismissed by a tap beside it.
    EXPECT_TRUE(Get<IUIManager>().WindowIsOpened(WindowType::MessageWindow));
    Lines.Taken();

    // A message that says nothing is not left open, unseen.
    Get<IUIManager>().ExecuteWindowControllerAction(WindowType::MessageWindow, WindowActionType::CloseWindow, {});
    Get<IUIManager>().AddWindow(WindowType::MessageWindow, {});
    // Only the kitchen's own window is left; the empty parameters are refused with one line in the
    // log.
    EXPECT_EQ(Get<IUIManager>().OpenedWindowsAmount(), 1);
    EXPECT_EQ(Lines.Count("MessageWindow is missing vital parameters (MessageWindowModel)!"), 1);
}

TEST_F(RealWindows, DoNotOpenWithoutATemplateOrAController) {
    for (WindowType type : {WindowType::IceCreamEventWindow, WindowType::OfferWindow}) {
        Get<IUIManager>().AddWindow(type, {});
        EXPECT_EQ(Get<IUIManager>().OpenedWindowsAmount(), 1);
    }
    // A refused window must not stand in the way of the next good one.
    OpenMessage(MessageWindowModel::NoVideo());
    EXPECT_EQ(Get<IUIManager>().GetTopWindow(), WindowType::MessageWindow);
}

TEST_F(RealWindows, WaitForServersUnderASpinnerThatGivesUp) {
    auto& spinner = Get<ISpinnerWindow>();
    spinner.ShowSpinner();
    Pass(0.2f);
    EXPECT_FALSE(IsReachable("KitchenGameplay/Pause"));
    spinner.HideSpinner();
    Pass(0.1f);
    EXPECT_TRUE(IsReachable("KitchenGameplay/Pause"));
    // Tells a wait that was ended by hand from one that ran out.
    EXPECT_FALSE(spinner.SpinnerHideByTimeOut());
    spinner.ShowSpinner();
    Pass(9);
    // Starts the time anew. 18 s after the first call the spinner is still there, as only 9 have
    // passed since this one; at 10.5 it is gone. The limit therefore lies between these two.
    spinner.ShowSpinner(); // another wait
    Pass(9);
    EXPECT_TRUE(Seen("Spinner"));
    Pass(1.5f);
    EXPECT_FALSE(Seen("Spinner"));
    EXPECT_TRUE(spinner.SpinnerHideByTimeOut());
}

TEST_F(RealWindows, TurnTheScreenDarkAndBrightAgain) {
    std::string story;
    // Makes a callback that writes its word and then throws, so the story goes on only if the
    // effect survives each failure. The word is copied, because the parameter is gone by the time
    // the callback runs.
    auto tell = [&](const char* word) {
        return [&story, word] {
            story += word;
            throw std::runtime_error("a building without a roof"); // nobody is left in the dark for that
        };
    };
    ApertureChangeStateUIEffectModel model;
    model.FadeIn = model.FadeOut = 0.5f;
    Get<IDarkScreenEffectWindowController>().ShowEffectAnimation(model, tell("dark "), tell("changed "),
                                                                 tell("bright "));
    Pass(0.4f);
    EXPECT_EQ(story, "");
    EXPECT_FALSE(IsReachable("KitchenGameplay/Pause"));
    // 0.55 s in all, just past the fade of 0.5. The change is told a little later, not in the same
    // moment.
    Pass(0.15f);
    EXPECT_EQ(story, "dark ");
    Pass(0.1f);
    EXPECT_EQ(story, "dark changed ");
    Pass(0.6f);
    EXPECT_EQ(story, "dark changed bright ");
    EXPECT_EQ(Get<IUIManager>().OpenedWindowsAmount(), 1);
    // The window is already off the manager's list, but touches get through only after this last
    // wait.
    Pass(0.5f);
    EXPECT_TRUE(IsReachable("KitchenGameplay/Pause"));

    // A second effect is heard to its end, though the first one closes the window. What opens in the dark stays.
    story.clear();
    // The second effect starts half a second after the first, before that one has become bright
    // again.
    for (int i = 0; i < 2; i++) {
        Get<IDarkScreenEffectWindowController>().ShowEffectAnimation(
            model, [] { OpenMessage(MessageWindowModel::NoInternet()); }, {}, [&] { story += "bright "; });
        Pass(0.5f);
    }
    Pass(2);
    EXPECT_EQ(story, "bright bright ");
    EXPECT_EQ(Get<IUIManager>().GetTopWindow(), WindowType::MessageWindow);
    // The kitchen's window and one message, though both effects have asked for it.
    EXPECT_EQ(Get<IUIManager>().OpenedWindowsAmount(), 2);
}

TEST_F(RealWindows, GetTheMascotToTheirSide) {
    auto& mascot = Get<IMascotFactory>().GetMascotStateController();
    // The addresses are compared: the factory must hand out one and the same controller, or two of
    // them would move one mascot.
    EXPECT_EQ(&mascot, &Get<IMascotFactory>().GetMascotStateController());
    mascot.SetState(MascotState::None);
    EXPECT_FALSE(Seen("Roger/Happy"));
    float outside = MascotPlace();

    mascot.SetState(MascotState::LoseAndLostHP);
    EXPECT_TRUE(Seen("Roger/Lost"));
    Pass(2);
    float inside = MascotPlace();
    // He comes in from the left, by more than 300.
    EXPECT_GT(inside, outside + 300);
    EXPECT_TRUE(Seen("Lost/Cloud/Lives"));
    EXPECT_FALSE(Seen("Lost/Cloud/Infinity"));

    // Three changes without a frame between them: the last one counts, and nothing of Sad may be
    // left on the screen.
    mascot.SetState(MascotState::Happy);
    mascot.SetState(MascotState::Sad);
    mascot.SetState(MascotState::Happy); // back before he was gone
    Pass(1);
    EXPECT_TRUE(Seen("Roger/Happy"));
    EXPECT_FALSE(Seen("Roger/Sad") || Seen("Roger/Lost"));
    EXPECT_EQ(MascotPlace(), inside);

    mascot.SetState(MascotState::None);
    Pass(0.1f);
    mascot.SetState(MascotState::Happy); // and on his way out
    Pass(2);
    EXPECT_TRUE(Seen("Roger/Happy"));
    // Compared exactly, so turning back halfway must still end on the very same place and not
    // drift.
    EXPECT_EQ(MascotPlace(), inside);
    mascot.SetState(MascotState::None);
    Pass(1);
    EXPECT_FALSE(Seen("Roger/Happy"));
    EXPECT_EQ(MascotPlace(), outside);
}

TEST_F(RealWindows, StopAndFreeTheFingers) {
    struct Listener : Living {
    } me;
    // The plain name Touch means the fixture's method here, so the engine's class needs the
    // leading colons.
    int downs = 0, clicks = 0;
    ::Touch::Down().Subscribe(&me, [&](Finger&) { downs++; });
    Seen("KitchenGameplay/Pause")->Find<Button>()->Clicked.Subscribe(&me, [&] { clicks++; });
    auto& blocker = Get<IInputBlocker>();
    blocker.Block();
    // Blocks do not add up: two of them are lifted by a single Unblock.
    blocker.Block();
    Touch("KitchenGameplay/Pause");
    // Neither count can be negative, so a sum of zero means that both are zero.
    EXPECT_EQ(downs + clicks, 0);
    blocker.Unblock(); // one is enough
    Touch("KitchenGameplay/Pause");
    EXPECT_EQ(downs, 1);
    EXPECT_EQ(clicks, 1);

    // Nobody is left blocked in the next scene.
    blocker.Block();
    // Changing the scene lifts the block without an Unblock, and the listener for fingers still
    // hears the touch in town.
    EnterTown();
    Touch("ToMap");
    EXPECT_EQ(downs, 2);
}
