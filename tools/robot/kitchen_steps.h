// What a robot's script can ask for in the kitchen: to go there, to cook a dish, to play a level.
#pragma once
#include "tools/playing/hands_that_cook.h"
#include "tools/robot/script.h"

class KitchenSteps {
public:
    KitchenSteps(Hands& hands, unsigned seed) : _hands(hands), _cook(hands, seed) {}
    /// What the step has to say; none when its word belongs to somebody else. Throws when it fails.
    std::optional<std::string> Do(const ScriptStep& step);

private:
    std::string Boosters(const ScriptStep& step);
    std::string Kitchen(const ScriptStep& step);
    std::string Cook(const ScriptStep& step);
    std::string Serve(const ScriptStep& step);
    std::string Play(const ScriptStep& step);
    std::string Town(const ScriptStep& step);
    std::string CookLevel(const ScriptStep& step);
    std::string IdleLevel(const ScriptStep& step);

    /// The goals have been shown, new appliances have come, and boosters have flown in.
    void WaitUntilLevelRuns();

    Hands& _hands;
    HandsThatCook _cook;
};
