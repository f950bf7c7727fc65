// Extra levels that stand beside ordinary ones and can be played once.
#pragma once
#include <memory>

struct KitchenLevelModel;

class IProofLevelInspector {
public:
    virtual ~IProofLevelInspector() = default;
    /// The one with this number, while nobody has played it; else null.
    virtual std::unique_ptr<KitchenLevelModel> GetLevel(int levelNumber) = 0;
};
