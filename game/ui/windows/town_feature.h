// What a feature wants of the player in the town, besides its icon (game/ui/widgets/map_icons.h) and what greets him
// (game/ui/greetings/greeting_rules.h). All that are bound are asked, in the order of binding.
#pragma once
#include "game/names/window_type.h"
#include "game/tutorials/tutorial_facade.h"

class ITownFeature {
public:
    virtual ~ITownFeature() = default;
    /// A lesson of its own that begins by itself now. None: not yet, or no longer.
    virtual TutorialStartEventType DueLesson() { return TutorialStartEventType::None; }
    /// What the player sees first when he wants to play on, such as a race that he has lost. Undefined: nothing.
    virtual WindowType BeforePlay() { return WindowType::Undefined; }
};
