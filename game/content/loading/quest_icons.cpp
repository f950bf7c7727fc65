#include "game/content/loading/quest_icons.h"

#include "game/frame/log/logger.h"

DESCRIBED(QuestSpriteBindingModelHolder)

static const AssetKind<QuestSpriteBindingModelHolder> icons("config/quest-icons");

RunTimeQuestIconsSpriteProvider::RunTimeQuestIconsSpriteProvider(
    ILocalResourcesProvider& localResourcesProvider, const std::vector<const QuestSpriteBindingModelHolder*>& holders)
    : _localResourcesProvider(localResourcesProvider) {
    for (const QuestSpriteBindingModelHolder* holder : holders)
        for (const QuestResourceBinding& binding : holder->Bindings)
            if (!_icons.emplace(binding.GUID, binding.AssetReference).second)
                Logger::LogError("Duplicate asset reference for " + binding.GUID);
}

PictureRef RunTimeQuestIconsSpriteProvider::GetSprite(const std::string& questGuid) {
    auto found = _icons.find(questGuid);
    return found == _icons.end() ? nullptr : _localResourcesProvider.GetItemSync<Picture>(found->second);
}

Task<> RunTimeQuestIconsSpriteProvider::LoadQuestIcon(std::string questGuid) {
    auto found = _icons.find(questGuid);
    if (found != _icons.end()) co_await _localResourcesProvider.GetItemAsync(found->second);
}

void RunTimeQuestIconsSpriteProvider::ReleaseQuestIcon(const std::string& questGuid) {
    if (auto found = _icons.find(questGuid); found != _icons.end())
        _localResourcesProvider.ReleaseResource(found->second);
}
