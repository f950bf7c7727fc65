#include "game/level/kitchen_environment.h"

#include "engine/scene/scene.h"
#include "engine/scene/template_reference.h"
#include "game/content/loading/local_resources.h"
#include "game/content/loading/resource_configs.h"

void KitchenEnvironmentBuilder::CreateEnvironment(KitchenNameType kitchenNameType) {
    for (const KitchenResource& resource : _config.Assets) {
        if (resource.Kitchen != kitchenNameType) continue;
        auto environment = _localResourcesProvider.GetItemSync<TemplateReference>(resource.AssetReference.Key());
        if (environment) environment->Get()->CopyTo(*Stage::Running());
        return;
    }
}
