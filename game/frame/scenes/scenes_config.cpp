#include "game/frame/scenes/scenes_config.h"

#include "engine/base/describe.h"
#include "engine/device/assets.h"

#include <algorithm>

DESCRIBED(ScenesConfigModel)
DESCRIBED(ScenesConfig)

static const AssetKind<ScenesConfig> sceneFiles("config/scenes");

std::string ScenesConfig::GetSceneId(SceneType sceneType) const {
    auto found = std::find_if(_scenesConfigModels.begin(), _scenesConfigModels.end(),
                              [&](const ScenesConfigModel& one) { return one.SceneType == sceneType; });
    return found == _scenesConfigModels.end() ? "" : found->SceneName;
}
