// What a robot's script can ask for in the kitchen: to go there, to cook a dish, to play a level.
#pragma once
#include "tools/playing/kitchen_cook.h"
#include "tools/robot/script.h"

#include <functional>

class Hands;

class KitchenSteps {
public:
    KitchenSteps(Hands& hands, unsigned seed) : _hands(hands), _seed(seed) {}
    /// What the step has to say; none when its word belongs to somebody else. Throws when it fails.
    std::optional<std::string> Do(const ScriptStep& step);

private:
    std::string Boosters(const ScriptStep& step);
    std::string Kitchen(const ScriptStep& step);
    std::string Cook(const ScriptStep& step);
    std::string Serve(const ScriptStep& step);
    std::string Play(const ScriptStep& step);
    std::string CookLevel(const ScriptStep& step);
    std::string IdleLevel(const ScriptStep& step);

    /// The goals have been shown, new appliances have come, and boosters have flown in.
    void WaitUntilLevelRuns();
    /// As somebody of this skill, until it is so or the time is over.
    void PlayLevel(double skill, double seconds, const std::function<bool()>& isOver);
    void TapAppliance(const KitchenCook::Tap& tap);

    Hands& _hands;
    unsigned _seed;
};
