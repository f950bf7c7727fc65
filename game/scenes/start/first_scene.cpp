#include "game/scenes/start/first_scene.h"

#include "game/frame/log/logger.h"
#include "game/level/level_progress.h"
#include "game/storage/database_files.h"
#include "game/storage/tables/level_progress_tables.h"

#include <filesystem>

SceneType FirstSceneDefiner::GetSceneType() {
    constexpr int FirstLevelAfterTheBeginning = 2;
    if (!std::filesystem::exists(_pathProvider.GetPath())) return SceneType::Core;
    const auto& progress = _districtLevelProgressProvider.GetUserProgress(DistrictType::CookingCity);
    return progress.MaxAvailableLevel < FirstLevelAfterTheBeginning ? SceneType::Core : SceneType::Meta;
}

SceneType StartSceneDefiner::GetSceneType() {
    // Without an answer the start screen would stay for ever.
    try {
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
