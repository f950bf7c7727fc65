// What quick serving is worth in each restaurant: the asset "config/combo".
#pragma once
#include "engine/base/fields.h"
#include "engine/base/ordered_map.h"
#include "engine/base/records.h"
#include "game/names/kitchen_name_type.h"
#include "game/names/sound_group.h"

#include <vector>

struct ComboBonusLevel {
    int Bonus = 0; // money
    ::SoundGroup SoundGroup = ::SoundGroup::None;

    FIELDS(Bonus, SoundGroup)
};

struct ComboConfig {
    float Countdown = 0;                           // seconds within which the next dish must follow
    std::vector<ComboBonusLevel> ComboBonusLevels; // the first one is that of the first dish, which pays nothing

    int MaxComboLevel() const { return static_cast<int>(ComboBonusLevels.size()); }
    FIELDS(Countdown, ComboBonusLevels)
};

struct ComboConfigAsset {
    ComboConfig Default;
    OrderedMap<KitchenNameType, ComboConfig> Kitchens;

    const ComboConfig& GetConfig(KitchenNameType kitchen) const {
        const ComboConfig* own = Kitchens.Find(kitchen);
        return own ? *own : Default;
    }
    FIELDS(Default, Kitchens)
};
