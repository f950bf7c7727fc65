#include "game/level/play_session.h"

#include "game/level/level_progress.h"
#include "game/storage/user_data.h"

bool PlaySessionProvider::CheckIsFirstSession() {
    constexpr int LevelAfterFirstSession = 3;
    if (!_userData.IsFirstSession()) return false;
    int level = _districtProgress.GetUserProgress(DistrictType::CookingCity).MaxAvailableLevel;
    if (level == LevelAfterFirstSession && _mapWasLoaded) _userData.SetIsFirstSession(false);
    return true;
}
