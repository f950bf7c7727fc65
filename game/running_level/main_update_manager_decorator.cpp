#include "game/running_level/main_update_manager_decorator.h"

#include "game/frame/time/pauseable.h"
#include "game/kitchen/dishes/kitchen_sound_player.h"
#include "game/level/boosters/freeze_booster.h"

void MainUpdateManagerDecorator::SetScale(float scale) {
    _innerManager.SetScale(scale);
    _freezeBoosterManagers.SetScale(scale);
    _notPauseManager.SetScale(scale);
}

void MainUpdateManagerDecorator::SetPauseState(bool state) {
    if (state == _paused) return;
    _paused = state;
    _innerManager.SetPauseState(state);
    _pauseableClients.SetPause(state);
    _kitchenSoundPlayer.SetPauseState(state);
    // A booster that is still freezing wakes its clocks by itself.
    if (state || !_freezeBoosterObserver.IsFreezeBoosterUsed()) _freezeBoosterManagers.SetPauseState(state);
}
