#include "game/scenes/start/first_scene.h"

#include "engine/device/reachability.h"
#include "game/events/game_event_availability.h"
#include "game/events/game_event_progress.h"
#include "game/frame/log/logger.h"
#include "game/level/level_progress.h"
#include "game/storage/database_files.h"
#include "game/storage/tables/level_progress_tables.h"
#include "game/storage/user_game_data.h"

#include <filesystem>

SceneType FirstSceneDefiner::GetSceneType() {
    constexpr int FirstLevelAfterTheBeginning = 2;
    if (!std::filesystem::exists(_pathProvider.GetPath())) return SceneType::Core;
    const auto& progress = _districtLevelProgressProvider.GetUserProgress(DistrictType::CookingCity);
    return progress.MaxAvailableLevel < FirstLevelAfterTheBeginning ? SceneType::Core : SceneType::Meta;
}

bool StartSceneDefiner::IsPictureRoomFirst() {
    auto& events = _userGameData.GetUserData<GameEventsDataModel>(UserDataType::GameEventDataModel);
    for (const auto& one : events.CurrentGameEvents) {
        auto* picture = dynamic_cast<const PictureGameEventProgressModel*>(one.get());
        if (picture && _gameEventAvailabilityProvider.IsAvailableForRun(GameEventType::PaintPictures, DateTime()) &&
            _reachability.State() != ReachabilityState::None)
            return picture->NeedLoadSceneFirst;
    }
    return false;
}

SceneType StartSceneDefiner::GetSceneType() {
    // Without an answer the start screen would stay for ever.
    try {
        if (IsPictureRoomFirst()) return SceneType::EventPicture;
        for (ISpecialGameEventSceneDefiner* special : _definers)
            if (special->NeedLoad()) return special->SceneType();
    } catch (...) {
        Logger::LogException(std::current_exception(), "No event can choose the first scene");
    }
    try {
        return _definer.GetSceneType();
    } catch (...) {
        Logger::LogException(std::current_exception(), "The player's progress cannot choose the first scene");
        return SceneType::Core;
    }
}
