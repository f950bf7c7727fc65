#include "game/level/kitchen_environment.h"

#include "engine/scene/scene.h"
#include "engine/scene/template_reference.h"
#include "game/content/loading/local_resources.h"
#include "game/content/loading/resource_configs.h"

void KitchenEnvironmentBuilder::CreateEnvironment(KitchenNameType kitchenNameType) {
    const KitchenResource* resource = FindResource(_config.Assets, kitchenNameType);
    if (!resource) return;
    auto environment = _localResourcesProvider.GetItemSync<TemplateReference>(resource->AssetReference.Key());
    if (environment) environment->Get()->CopyTo(*Stage::Running());
}
