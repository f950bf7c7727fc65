#include "game/content/loading/prefab_catalogues.h"

#include "engine/device/assets.h"

DESCRIBED(WindowPrefabBindingConfig)
DESCRIBED(PrefabTypeBindingConfig)
DESCRIBED(KitchenIngredientBindingConfig)

static const AssetKind<WindowPrefabBindingConfig> windows("config/windows");
static const AssetKind<PrefabTypeBindingConfig> pieces("config/pieces");
static const AssetKind<KitchenIngredientBindingConfig> ingredients("config/ingredients");
