// The lessons of the alternative levels.
#pragma once

class IAlternativeLevelTutorialLauncher {
public:
    virtual ~IAlternativeLevelTutorialLauncher() = default;
    /// True when the level that begins has one, and it has started.
    virtual bool LunchTutorial() = 0;
};
