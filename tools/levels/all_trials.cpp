#include "tools/levels/all_trials.h"

#include "engine/device/application_info.h"
#include "engine/scene/scene.h"
#include "tools/levels/processes.h"
#include "tools/playing/player_services.h"

PassingPlayer::PassingPlayer() {
    ApplicationInfo::SetPlayerFolder(_folder / "");
    _services = StartPlayerServices();
}

std::vector<LevelTrial> PlayAll(const std::vector<KitchenLevelModel>& levels, const std::vector<PlannedTrial>& trials) {
    return ShareOut<LevelTrial>(trials.size(), [&](ShareOf<LevelTrial>& share) {
        PassingPlayer passing;
        Stage::Set(std::make_unique<Scene>("Core"));
        SilentLevel silent(passing.Services());
        while (LevelTrial* trial = share.Next()) {
            const PlannedTrial& planned = trials[share.Place()];
            *trial = TryLevel(silent, levels[planned.Level], planned.Player);
        }
        Stage::Set(nullptr);
    });
}
