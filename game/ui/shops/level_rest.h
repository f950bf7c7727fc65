// A level stands still while the player is in a shop.
#pragma once
#include "game/running_level/level_hold.h"

#include <optional>

class ILevelController;

struct LevelRestServices {
    IPauseAvailableProvider& PauseAvailableProvider;
    IMainUpdateManager& UpdateManager;
    ILevelController* Level; // null in the town
};

/// A window has it from its beginning to its end. Most shops open over a window that has stopped the level already:
/// then it stays stopped afterwards.
class LevelRest {
public:
    void Begin(const LevelRestServices& services) {
        if (!services.Level || services.UpdateManager.IsPaused()) return;
        _hold.emplace(services.PauseAvailableProvider, services.UpdateManager);
        _hold->Begin();
    }
    void End() {
        if (_hold) _hold->End();
        _hold.reset();
    }

private:
    std::optional<LevelHold> _hold; // when it was this window that has stopped it
};
