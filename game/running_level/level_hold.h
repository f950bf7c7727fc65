// Lets a level stand still, and go on. Meanwhile the player cannot open the pause either.
#pragma once
#include "game/frame/time/application_pause.h"
#include "game/frame/time/update_manager.h"

class LevelHold {
public:
    LevelHold(IPauseAvailableProvider& pauseAvailable, IMainUpdateManager& updateManager)
        : _pauseAvailable(pauseAvailable), _updateManager(updateManager) {}
    void Begin() { Set(true); }
    void End() { Set(false); }

private:
    void Set(bool isHeld) {
        _pauseAvailable.SetPauseAvailable(!isHeld);
        _updateManager.SetPauseState(isHeld);
    }

    IPauseAvailableProvider& _pauseAvailable;
    IMainUpdateManager& _updateManager;
};
