#include "game/level/level_feature.h"

#include "engine/base/boundary.h"

void ILevelFeature::TellDecision(const std::vector<ILevelFeature*>& features, WindowType window, bool goesOn,
                                 int gems) {
    for (ILevelFeature* feature : features)
        Guarded("a decision in a level", *feature, [&] { feature->OnDecided(window, goesOn, gems); });
}
