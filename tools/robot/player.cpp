#include "tools/robot/player.h"

#include "engine/application/application.h"
#include "engine/application/scenes.h"
#include "engine/base/random.h"
#include "engine/data/database.h"
#include "engine/device/device_events.h"
#include "engine/device/keyboard.h"
#include "engine/device/touch.h"
#include "engine/inject/container.h"
#include "engine/scene/scene.h"
#include "engine/scene/templates.h"
#include "game/assembly/game.h"
#include "game/assembly/installers.h"
#include "game/city/buildings/building_jump.h"
#include "game/economy/purchases/in_app_purchases.h"
#include "game/economy/user_currency.h"
#include "game/names/characters.h"
#include "game/quests/quest_chain.h"
#include "game/quests/story_in_town.h"
#include "game/story/story_jump.h"
#include "game/ui/windows/ui_manager.h"
#include "tools/playing/hands.h"
#include "tools/playing/lesson_pupil.h"
#include "tools/playing/newcomer.h"
#include "tools/playing/regular.h"
#include "tools/playing/restless_fingers.h"
#include "tools/robot/kitchen_steps.h"

#include <cmath>
#include <map>

namespace {

class Player {
public:
    explicit Player(const PlayerOptions& options) : _options(options), _hands(*ParseDate(options.Date)) {
        Random::Shared().SetSeed(options.Seed);
        Application::Start({.Screen = {.Title = "Plumvale",
                                       .Width = options.Width,
                                       .Height = options.Height,
                                       .IsOffscreen = true,
                                       .IsFullScreen = false},
                            .PlayerFolder = options.DataFolder,
                            .Language = options.Language,
                            .HasSound = false});
        if (!options.HasFeatures) FeaturesInstaller::All().clear();
        Game::Begin();
    }
    ~Player() { Application::End(); }

    /// What the step has to say; throws when it fails.
    std::string Do(const ScriptStep& step) {
        using Doing = std::string (Player::*)(const ScriptStep&);
        static const std::map<std::string, Doing, std::less<>> words = {
            {"tap", &Player::Tap},         {"press", &Player::Press},       {"drag", &Player::Drag},
            {"wheel", &Player::Wheel},     {"type", &Player::Type},         {"wait", &Player::Wait},
            {"see", &Player::See},         {"greeted", &Player::Greeted},   {"gone", &Player::Gone},
            {"picture", &Player::Picture}, {"tree", &Player::Tree},         {"background", &Player::Background},
            {"date", &Player::SetDate},    {"open", &Player::Open},         {"window", &Player::Window},
            {"buy", &Player::Buy},         {"data", &Player::Data},         {"time", &Player::Time},
            {"look", &Player::Look},       {"building", &Player::Building}, {"quest", &Player::Quest},
            {"read", &Player::Read},       {"stars", &Player::Stars},       {"fiddle", &Player::FiddleAbout},
            {"learn", &Player::Learn},     {"go-on", &Player::GoOn},        {"day", &Player::Day},
            {"ended", &Player::Ended},     {"hurry", &Player::Hurry},
        };
        if (auto told = _kitchen.Do(step)) return *told;
        auto word = words.find(step.Word);
        if (word == words.end()) throw std::runtime_error("nobody has taught the robot to \"" + step.Word + "\"");
        return (this->*word->second)(step);
    }

    std::string Describe() const {
        std::string text;
        for (const SeenObject& seen : ScreenReader::All()) {
            Vector2 corner = FromTop({seen.Area.Min.X, seen.Area.Max.Y});
            text += fmt::format("{:5.0f} {:4.0f} {:4.0f} x {:<4.0f} {}", corner.X, corner.Y, seen.Area.Width(),
                                seen.Area.Height(), seen.Path);
            if (!seen.Text.empty()) text += " \"" + seen.Text + "\"";
            text += "\n";
        }
        return text;
    }

    void SavePicture(const std::string& name) const {
        Application::SavePicture(_options.Pictures + "/" + name + ".png");
    }

private:
    /// Scripts count places as pictures do, from the upper left corner.
    Vector2 FromTop(Vector2 point) const { return {point.X, static_cast<float>(_options.Height) - point.Y}; }

    std::string Tap(const ScriptStep& step) {
        _hands.TapAt(_hands.WaitFor(step.NumberArgument(1, Hands::UsualPatience),
                                    [&] { return Hands::Reach(step.TextArgument(0)); }));
        return {};
    }

    std::string Press(const ScriptStep& step) {
        if (auto key = FromName<KeyboardKey>(step.TextArgument(0))) {
            Keyboard::PutKey(*key);
            _hands.Frame();
            return {};
        }
        Vector2 place = _hands.WaitFor(Hands::UsualPatience, [&] { return Hands::Reach(step.TextArgument(0)); });
        _hands.Press(place, step.NumberArgument(1));
        return {};
    }

    std::string Wheel(const ScriptStep& step) {
        Vector2 place{static_cast<float>(step.NumberArgument(0)), static_cast<float>(step.NumberArgument(1))};
        TouchDevice::Mouse().PutWheel(FromTop(place), static_cast<float>(step.NumberArgument(2)));
        _hands.Frames(0.5);
        return {};
    }

    std::string Drag(const ScriptStep& step) {
        auto at = [&](size_t first) {
            return FromTop(
                {static_cast<float>(step.NumberArgument(first)), static_cast<float>(step.NumberArgument(first + 1))});
        };
        Vector2 from = at(0), to = at(2);
        auto frames = std::max(std::lround(step.NumberArgument(4) / _hands.FrameTime), 1L);
        TouchDevice::Mouse().PutDown(from);
        _hands.Frame();
        for (long i = 1; i <= frames; i++) {
            TouchDevice::Mouse().PutMove(Lerp(from, to, static_cast<float>(i) / static_cast<float>(frames)));
            _hands.Frame();
        }
        TouchDevice::Mouse().PutUp();
        _hands.Frame();
        return {};
    }

    std::string Type(const ScriptStep& step) {
        constexpr int LongestText = 40;
        if (!Keyboard::IsOpen()) throw std::runtime_error("nothing is open to type into");
        for (int i = 0; i < LongestText; i++) Keyboard::PutKey(KeyboardKey::Backspace);
        Keyboard::PutText(step.TextArgument(0));
        _hands.Frame();
        return {};
    }

    std::string Wait(const ScriptStep& step) {
        _hands.Frames(step.NumberArgument(0));
        return {};
    }

    std::string See(const ScriptStep& step) {
        _hands.WaitFor(step.NumberArgument(1, Hands::UsualPatience), [&] { return Hands::Find(step.TextArgument(0)); });
        return {};
    }

    std::string Greeted(const ScriptStep& step) {
        Newcomer(_hands).CloseGreetings(step.Arguments.empty() ? "" : step.TextArgument(0), step.NumberArgument(1, 90));
        return {};
    }

    std::string Gone(const ScriptStep& step) {
        _hands.WaitUntilGone(step.TextArgument(0), step.NumberArgument(1, Hands::UsualPatience));
        return {};
    }

    std::string Picture(const ScriptStep& step) {
        SavePicture(step.TextArgument(0));
        return {};
    }

    std::string Data(const ScriptStep& step) {
        DatabaseReader rows = Application::Services().Get<Database>().Select(step.TextArgument(0));
        std::string value = rows.Next() ? rows.Value(0).AsText() : "";
        if (value != step.TextArgument(1)) throw std::runtime_error("the save holds \"" + value + "\"");
        return {};
    }

    std::string Time(const ScriptStep& step) {
        double now = _hands.Seconds(), before = std::exchange(_lastTime, now);
        return fmt::format("{:6.2f} s  {}\n", now - before, step.TextArgument(0));
    }

    std::string Tree(const ScriptStep&) { return Describe(); }

    std::string SetDate(const ScriptStep& step) {
        std::optional<DateTime> date = ParseDate(step.TextArgument(0));
        if (!date) throw std::runtime_error("this is no date");
        _hands.SetDate(*date);
        return {};
    }

    std::string Background(const ScriptStep& step) {
        _hands.PutAway(step.NumberArgument(0));
        return {};
    }

    std::string Open(const ScriptStep& step) {
        _hands.WaitFor(Hands::UsualPatience, [] {
            if (!Stage::Running()) throw std::runtime_error("no scene is running yet");
            return true;
        });
        if (!Templates::Make(step.TextArgument(0), *Stage::Running()))
            throw std::runtime_error("there is no sound template \"" + step.TextArgument(0) + "\"");
        return {};
    }

    std::string Window(const ScriptStep& step) {
        auto type = step.NamedArgument<WindowType>(0, "window");
        IUIManager& windows = Scenes::Services()->Get<IUIManager>();
        CustomObject payload;
        if (step.Arguments.size() > 1) {
            if (auto who = FromName<CharacterNameType>(step.TextArgument(1)))
                payload = CustomObject(*who);
            else
                payload = CustomObject(true);
        }
        windows.AddWindow(type, payload);
        if (!windows.WindowIsOpened(type)) throw std::runtime_error("it has not opened");
        return {};
    }

    std::string Ended(const ScriptStep&) {
        if (!DeviceEvents::IsQuitting()) throw std::runtime_error("the game goes on");
        return {};
    }

    std::string Buy(const ScriptStep& step) {
        Application::Services().Get<IPurchasingFacade>().BuyInApp(step.TextArgument(0));
        _hands.Frame(); // the question has come
        return {};
    }

    std::string Look(const ScriptStep& step) {
        Camera* camera = Stage::Running() ? Stage::Running()->MainCamera() : nullptr;
        if (!camera) throw std::runtime_error("no scene with a camera is running");
        auto number = [&](size_t index) { return static_cast<float>(step.NumberArgument(index)); };
        camera->Object().SetPosition(Vector2{number(0), number(1)});
        camera->SetSize(number(2));
        _hands.Frames(0.5);
        return {};
    }

    std::string Building(const ScriptStep& step) {
        std::string name = step.TextArgument(0);
        Container* scene = Scenes::Services();
        if (!scene || !FillRecord<BuildingJump>(*scene).To(name, static_cast<int>(step.NumberArgument(1))))
            throw std::runtime_error("there is no building \"" + name + "\" here");
        return {};
    }

    std::string Quest(const ScriptStep& step) {
        std::string title = "Quests/quest." + step.TextArgument(0) + ".title";
        Container* scene = Scenes::Services();
        auto* quests = scene ? scene->Find<IQuestStartupService>() : nullptr;
        if (!quests) throw std::runtime_error("quests begin in the town");
        StoryJump story(FillRecord<StoryJumpServices>(*scene));
        for (size_t i = 0; i < story.Chapters().size(); i++)
            for (const QuestRef& quest : story.QuestsOf(*story.Chapters()[i])) {
                if (quest->LocalizationNameKey != title) continue;
                story.ToChapter(i);
                for (const QuestRef& before : story.QuestsOf(*story.Chapters()[i]))
                    if (std::ranges::count(before->ChildNodes, quest->Guid) > 0) story.Pass(*before);
                scene->Get<IUserCurrencyProvider>().AddCurrency(CurrencyType::Stars, quest->UnlockStarsCost);
                quests->StartQuest(quest);
                return {};
            }
        throw std::runtime_error("the story has no quest " + step.TextArgument(0));
    }

    /// A first tap completes what somebody says, the next one goes on.
    std::string Read(const ScriptStep&) {
        constexpr double UntilSomebodySpeaks = 15, ReadingTime = 0.5, Longest = 120;
        _hands.WaitFor(UntilSomebodySpeaks, [] { return Hands::Find("Dialogue/Text"); });
        for (double time = 0; ScreenReader::Find("Dialogue"); time += ReadingTime) {
            if (time > Longest) throw std::runtime_error("they do not stop talking");
            if (auto next = ScreenReader::Find("Dialogue/Next"); next && next->IsReachable)
                _hands.TapAt(next->Area.Centre());
            _hands.Frames(ReadingTime);
        }
        return {};
    }

    std::string Stars(const ScriptStep& step) {
        Application::Services().Get<IUserCurrencyProvider>().AddCurrency(CurrencyType::Stars,
                                                                         static_cast<int>(step.NumberArgument(0)));
        return {};
    }

    std::string FiddleAbout(const ScriptStep& step) {
        Fiddle(_hands, step.NumberArgument(0), static_cast<unsigned>(step.NumberArgument(1, 1)));
        return {};
    }

    std::string Learn(const ScriptStep& step) {
        LessonPupil pupil(_hands);
        int number = 0;
        if (step.Arguments.size() > 1)
            pupil.OnRead = [&] { SavePicture(fmt::format("{}-{}", step.TextArgument(1), ++number)); };
        pupil.Learn(step.NumberArgument(0, 60));
        return {};
    }

    std::string GoOn(const ScriptStep& step) {
        Newcomer newcomer(_hands);
        newcomer.GoToLevel();
        std::vector<std::string> met;
        std::string diary;
        for (const auto& [name, time] : newcomer.Met()) {
            met.push_back(name);
            diary += fmt::format("{:6.2f} s  {}\n", time, name);
        }
        if (!step.Arguments.empty() && met != step.Arguments) throw std::runtime_error("this has come:\n" + diary);
        return diary;
    }

    std::string Hurry(const ScriptStep& step) {
        constexpr double AtOnce = 0.15;
        Newcomer newcomer(_hands);
        newcomer.Glance = AtOnce;
        newcomer.IsInHaste = true;
        double begin = _hands.Seconds(), longest = step.NumberArgument(1, 60);
        newcomer.GoToLevel([&] { return ScreenReader::Find(step.TextArgument(0)).has_value(); });
        double seconds = _hands.Seconds() - begin;
        std::string diary;
        for (const auto& [name, time] : newcomer.Met()) diary += fmt::format("{:6.2f} s  {}\n", time, name);
        diary += fmt::format("{:6.2f} s  in all\n", seconds);
        if (seconds > longest) throw std::runtime_error("this has taken too long:\n" + diary);
        return diary;
    }

    std::string Day(const ScriptStep& step) {
        auto habit = step.NamedArgument<Habit>(0, "habit");
        RegularDay day = Regular({.Folder = {}, .Comes = habit, .Seed = _options.Seed}).Play(_hands);
        std::vector<std::string> expected(step.Arguments.begin() + 1, step.Arguments.end());
        if (!expected.empty() && day.BeforePlay != expected)
            throw std::runtime_error(
                fmt::format("this has come before he could play: {}", fmt::join(day.BeforePlay, " ")));
        return fmt::format("{}\n{}\n{} of {} levels won\n", fmt::join(day.BeforePlay, " "), fmt::join(day.Later, " "),
                           day.Wins, day.Tries);
    }

    PlayerOptions _options;
    Hands _hands;
    double _lastTime = 0; // that a step has asked for
    KitchenSteps _kitchen{_hands, _options.Seed};
};

} // namespace

void PlayGame(const PlayerOptions& options, const MessageEnd& robot) {
    try {
        Player player(options);
        robot.Send("ready");
        while (auto line = robot.Receive()) {
            if (*line == "quit") break;
            ScriptStep step = ReadScript(*line).at(0);
            try {
                robot.Send("done " + player.Do(step));
            } catch (const std::exception& error) {
                fmt::print(stderr, "What could be seen:\n{}\n", player.Describe());
                player.SavePicture("failed");
                robot.Send(fmt::format("failed {}", error.what()));
            }
            robot.Send(IsoDate(DeviceClock::Now()));
        }
    } catch (const std::exception& error) {
        robot.Send(fmt::format("failed {}", error.what()));
    }
}
