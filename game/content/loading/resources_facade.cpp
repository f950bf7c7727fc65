#include "game/content/loading/resources_facade.h"

#include "engine/base/type_names.h"
#include "engine/scene/scene.h"
#include "engine/scene/template_reference.h"
#include "game/frame/log/logger.h"

Task<std::vector<Asset>> ResourcesProviderFacade::GetMultipleItems(std::vector<ResourceKey> keys,
                                                                   const std::type_info* type,
                                                                   std::function<void(float)> progress) {
    return _localResourcesProvider.GetItemsAsync(std::move(keys), type, std::move(progress));
}

void ResourcesProviderFacade::GetItemsLogic(std::vector<ResourceKey> keys, std::function<void()> onFinish,
                                            std::function<void(float)> progress) {
    StartTask(this, RunItemsLogic(std::move(keys), std::move(onFinish), std::move(progress)));
}

Task<> ResourcesProviderFacade::RunItemsLogic(std::vector<ResourceKey> keys, std::function<void()> onFinish,
                                              std::function<void(float)> progress) {
    Task<std::vector<Asset>> items = GetMultipleItems(std::move(keys), nullptr, std::move(progress));
    co_await std::move(items);
    if (onFinish) onFinish();
}

void ResourcesPrefabProvider::LogWithout(const ResourceKey& key, const std::type_info& type) {
    Logger::LogError(Format("Префаб с ключом {0} не содержит компонента {1}", key.Text(), TypeName(type)));
}

const SceneObject* ResourcesPrefabProvider::GetTemplate(const ResourceKey& key) {
    auto reference = _resourcesProviderFacade.GetItemSync<TemplateReference>(key);
    const SceneObject* original = reference ? reference->Get() : nullptr;
    if (!original) Logger::LogError(Format("Префаб с ключом {0} не найден", key.Text()));
    return original;
}

SceneObject* ResourcesPrefabProvider::MakeCopy(const ResourceKey& key) {
    const SceneObject* original = GetTemplate(key);
    return original ? &original->CopyTo(*Stage::Running()) : nullptr;
}
