// Somebody who has never played finds his way to the next level: he does what a lesson asks, and else taps what stands
// out.
#pragma once
#include "game/names/window_type.h"
#include "tools/playing/lesson_pupil.h"

#include <functional>
#include <string>
#include <vector>

class Hands;

class Newcomer {
public:
    explicit Newcomer(Hands& hands) : _hands(hands), _pupil(hands) {}
    /// From wherever he is until a level runs, or until he has arrived elsewhere. What he has lost he tries again.
    void GoToLevel(const std::function<bool()>& hasArrived = {});
    /// He closes what greets him in the town until this can be seen, or, without a name, until nothing more comes.
    void CloseGreetings(const std::string& until, double seconds);

    /// A window or a lesson that has come to him, by name.
    struct Meeting {
        std::string Name;
        double Time; // in seconds since he has set out
    };
    const std::vector<Meeting>& Met() const { return _met; }
    /// What he taps before all others.
    std::vector<std::string_view> Favourites;
    /// He lets the town come to rest before he goes on, so everything can greet him.
    bool IsPatient = false;
    /// In seconds, from what he sees to his next tap.
    double Glance = 0.7;
    /// He taps on while nothing answers.
    bool IsInHaste = false;
    /// Something has come, and he has not touched it yet.
    std::function<void(const std::string& name)> OnMeet;

private:
    /// False while a lesson speaks to him.
    bool Listen();
    void Meet(const std::string& name);
    void TapWhatStandsOut();
    /// Takes what he is given, and listens to what he is told. False when nothing of that is there.
    bool AcceptGreeting();
    /// False when the window in front has no way out, or is one of those that always stand there.
    bool LeaveWindow();
    bool TapWhereHinted();
    bool TryTap(std::string_view name);

    Hands& _hands;
    LessonPupil _pupil;
    std::vector<Meeting> _met;
    WindowType _window{}; // which he looks at
    double _begin = 0, _since = 0;
};
