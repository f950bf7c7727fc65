// Plays the real game as a person does, many times faster, the same on every run:
//
//     robot [--data DIR] [--size 1280x720] [--pictures DIR] [--language L] [--date "2026-12-22 10:00:00"]
//           [--seed N] [--settings FILE] SCRIPT
//
// A script has one step a line; "#" begins a comment:
//
//     tap "Play" [SECONDS]           a text on the screen, or the name or path of a piece; waits 5 seconds for it
//     press NAME SECONDS             holds it for so long
//     press KEY                      Escape, Enter and the like (engine/device/keyboard.h)
//     drag X Y X Y SECONDS
//     wheel X Y NOTCHES              turns it there, forward or (-) back
//     type "text"                    in the place of what stands there
//     wait SECONDS
//     see "text or name" [SECONDS]
//     greeted ["text or name"]       leaves a won level, and closes what greets the player in the town, until this
//                                    can be seen or all has been closed
//     hurry "text or name" [SECONDS] goes there as somebody who cannot wait: taps at once, and taps on while nothing
//                                    answers. Tells what has come, and when
//     gone "text or name" [SECONDS]
//     picture NAME
//     data "SELECT ..." VALUE        what the save holds
//     time "text"                    tells how many seconds of the game have passed since the last such step
//     tree                           tells what can be seen
//     open TEMPLATE
//     window TYPE [PAYLOAD]          opens a window of the game; the payload is Player, Puppy or true
//     buy PRODUCT                    in the test store, which then asks how it shall end
//     look X Y SIZE                  moves the camera there: the middle of what it sees, and half its height
//     building NAME STATE            the story changes a building of the town, and saves that
//     quest CHAPTER.PLACE            begins a quest of the story, with its stars; all before it are done at once
//     stars COUNT                    are given to the player
//     read                           taps through a dialogue; waits for it before
//     kitchen NAME [GRADE [LEVEL]]   leads to the first level of a restaurant; with a grade to its last one, or to the
//                                    level of that number, where all appliances have that grade
//     boosters NAME ...              are taken along into the next level
//     cook INGREDIENT ...            taps until the dish lies where visitors can get it
//     serve SECONDS                  cooks for the visitors, one dish after the other
//     play LEVEL [LESSON ...]        leads to the level of this number, until its first visitor may come; these lessons
//                                    are still to be had
//     town LEVEL [LESSON ...]        the same, and from there home to the town, before anybody greets the player
//     cook-level [SKILL [OUTCOME]]   plays it by taps until it is over; the skill is a number from 0 to 1, usually 0.9,
//                                    the outcome "won" or "lost"
//     learn [SECONDS [PICTURES]]     does what a lesson asks until it has ended, at most for 60 seconds; it may
//                                    be about to begin. Saves a picture of each of its screens. Whoever cooks or serves
//                                    does so, too, when a lesson speaks to him
//     go-on [WHAT ...]               to the next level as somebody goes who has never played: does what lessons ask,
//                                    and taps what stands out. Tells which windows and lessons have come, and when; or
//                                    makes sure that it was these
//     day HABIT [WHAT ...]           a day of a player who comes Daily, at Weekends or Monthly, from the start screen
//                                    on: he closes what greets him, plays and shops. Tells what has come; or makes sure
//                                    that it was this before he could play
//     idle-level                     does nothing until it is over, at most for 10 minutes
//     fiddle SECONDS [SEED]          taps, drags and zooms whatever there is, like a child
//     background SECONDS             puts the game away for so long
//     date "2026-12-22 10:00:00"     sets the clock of the device, forward or back
//     restart
//     without-features               the same, and from then on there are no events, races, offers and the like
//     kill                           and start again
//     ended                          the game has ended by itself; starts it again
//
// Places count from the upper left corner, as in a picture. It ends with status 0 when all lines have passed. Else it
// tells the line and the reason, and saves the picture "failed.png". The game's log goes to stderr, with all that could
// be seen at its end; what the robot itself has to say goes to stdout: "2>game.log" keeps them apart.
#include "engine/data/files.h"
#include "engine/data/temporary_folder.h"
#include "tools/robot/player.h"

#include <csignal>
#include <cstdio>
#include <filesystem>
#include <sys/wait.h>
#include <unistd.h>

namespace {

constexpr const char* Usage =
    "usage: robot [OPTIONS] SCRIPT\nThe first lines of tools/robot.cpp tell all options, and the steps of a script.";

struct Wishes {
    PlayerOptions Player;
    std::string Settings, Script;
};

Wishes ReadWishes(int count, char** words) {
    Wishes wishes;
    for (int i = 1; i < count; i++) {
        std::string word = words[i];
        auto next = [&]() -> std::string {
            if (++i == count) throw std::runtime_error(word + " needs a value");
            return words[i];
        };
        if (word == "--data")
            wishes.Player.DataFolder = next();
        else if (word == "--pictures")
            wishes.Player.Pictures = next();
        else if (word == "--language")
            wishes.Player.Language = next();
        else if (word == "--date")
            wishes.Player.Date = next();
        else if (word == "--seed")
            wishes.Player.Seed = static_cast<unsigned>(std::stoul(next()));
        else if (word == "--settings")
            wishes.Settings = next();
        else if (word == "--size") {
            if (std::sscanf(next().c_str(), "%dx%d", &wishes.Player.Width, &wishes.Player.Height) != 2)
                throw std::runtime_error("a size is written 1280x720");
        } else if (word.starts_with("-") || !wishes.Script.empty())
            throw std::runtime_error(Usage);
        else
            wishes.Script = word;
    }
    if (wishes.Script.empty()) throw std::runtime_error(Usage);
    return wishes;
}

/// The game in a process of its own, so that it can end properly, or as by a power cut.
class RunningGame {
public:
    explicit RunningGame(const PlayerOptions& options) {
        auto [ours, theirs] = MessageEnd::MakePair();
        std::fflush(nullptr);
        _process = fork();
        if (_process == 0) {
            dup2(STDERR_FILENO, STDOUT_FILENO); // its log; ours is for what the robot has to say
            ours = MessageEnd();                // else the game would never hear that the robot has hung up
            PlayGame(options, theirs);
            std::fflush(nullptr);
            _exit(0);
        }
        _line = std::move(ours);
        theirs = MessageEnd();
        Expect(_line.Receive());
    }
    ~RunningGame() {
        if (_process > 0) Kill();
    }

    std::string Do(const std::string& step) {
        _line.Send(step);
        std::string answer = Expect(_line.Receive());
        if (auto date = _line.Receive()) Date = *date;
        if (answer.starts_with("failed ")) throw std::runtime_error(answer.substr(7));
        return answer.substr(5);
    }
    void Quit() {
        _line.Send("quit");
        int status = 0;
        waitpid(std::exchange(_process, 0), &status, 0);
        if (status != 0) throw std::runtime_error("the game did not end well");
    }
    void Kill() {
        kill(_process, SIGKILL);
        waitpid(std::exchange(_process, 0), nullptr, 0);
    }

    std::string Date; // where the game's clock stands

private:
    std::string Expect(std::optional<std::string> answer) {
        if (!answer) {
            int status = 0;
            waitpid(std::exchange(_process, 0), &status, 0);
            throw std::runtime_error(WIFSIGNALED(status)
                                         ? fmt::format("the game has crashed (signal {})", WTERMSIG(status))
                                         : "the game has ended by itself");
        }
        if (answer->starts_with("failed ") && Date.empty()) throw std::runtime_error(answer->substr(7));
        return *answer;
    }

    pid_t _process = 0;
    MessageEnd _line;
};

void Play(Wishes wishes) {
    std::vector<ScriptStep> steps = ReadScript(ReadFile(wishes.Script));
    std::filesystem::create_directories(wishes.Player.Pictures);
    if (!wishes.Settings.empty()) {
        std::filesystem::create_directories(wishes.Player.DataFolder);
        std::filesystem::copy_file(wishes.Settings, wishes.Player.DataFolder + "/localSettings.json",
                                   std::filesystem::copy_options::overwrite_existing);
    }
    auto game = std::make_unique<RunningGame>(wishes.Player);
    for (const ScriptStep& step : steps) {
        try {
            if (step.Word == "ended") game->Do(step.Text);
            if (step.Word == "without-features") wishes.Player.HasFeatures = false;
            if (step.Word == "restart" || step.Word == "without-features" || step.Word == "kill" ||
                step.Word == "ended") {
                if (step.Word == "kill")
                    game->Kill();
                else
                    game->Quit();
                if (!game->Date.empty()) wishes.Player.Date = game->Date;
                game = std::make_unique<RunningGame>(wishes.Player);
            } else if (std::string told = game->Do(step.Text); !told.empty()) {
                fmt::print("{}", told);
            }
        } catch (const std::exception& error) {
            throw std::runtime_error(
                fmt::format("{}, line {}: {}\n{}", wishes.Script, step.Line, step.Text, error.what()));
        }
    }
    game->Quit();
}

} // namespace

int main(int count, char** words) {
    setenv("TZ", "UTC", 1); // whoever plays meets the same events at the same hour
    try {
        Wishes wishes = ReadWishes(count, words);
        std::optional<TemporaryFolder> own; // by default nothing is saved yet
        if (wishes.Player.DataFolder.empty()) wishes.Player.DataFolder = own.emplace() / "";
        Play(std::move(wishes));
    } catch (const std::exception& error) {
        fmt::print("{}\n", error.what());
        return 1;
    }
    return 0;
}
