#include "game/level/level_events.h"

#include "engine/base/describe.h"
#include "engine/device/assets.h"
#include "game/level/level_progress.h"

#include <algorithm>

DESCRIBED(LevelEventsConfigModel)

static const AssetKind<LevelEventsConfigModel> levelEvents("config/level-events");

std::unique_ptr<LevelEventModel> LevelEventAvailabilityProvider::Find(LevelEventType levelEvent) {
    return _events.GetLevelEvent(_progress.CurrentDistrict(), _progress.MaxAvailableLevel(), levelEvent);
}

bool LevelEventAvailabilityProvider::IsEventAvailable(LevelEventType levelEvent) {
    bool isOfThisLevel = std::any_of(
        _config.LevelEventBindings.begin(), _config.LevelEventBindings.end(), [&](const LevelEventBinding& binding) {
            return binding.LevelEvent == levelEvent && _progress.IsHighestOpen(binding.District, binding.LevelId);
        });
    return isOfThisLevel && !_finished.IsExist(levelEvent) && !Find(levelEvent);
}

void LevelEventAvailabilityProvider::AddEventAtCurrentLevel(LevelEventType levelEvent) {
    std::unique_ptr<LevelEventModel> row = Find(levelEvent);
    if (!row) {
        row = std::make_unique<LevelEventModel>();
        row->District = _progress.CurrentDistrict();
        row->LevelNumber = _progress.MaxAvailableLevel();
        row->LevelEvent = levelEvent;
    }
    row->FiredAmount++;
    row->IsModified = true;
    SaveRow(_events, *row);
}

void LevelEventAvailabilityProvider::DontCallAnymore(LevelEventType levelEvent) {
    _finished.Connection().SaveTogether("the end of a level event", [&] {
        AddEventAtCurrentLevel(levelEvent);
        if (_finished.IsExist(levelEvent)) return;
        FinishedLevelEventModel row;
        row.LevelEvent = levelEvent;
        SaveRow(_finished, row);
    });
}

int LevelEventAvailabilityProvider::GetEventFiredAmount(LevelEventType levelEvent) {
    std::unique_ptr<LevelEventModel> row = Find(levelEvent);
    return row ? row->FiredAmount : 0;
}
