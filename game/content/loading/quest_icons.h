// The icons of quests. Whoever shows one loads it first, and lets go of it in the end.
#pragma once
#include "engine/base/fields.h"
#include "engine/device/picture.h"
#include "game/content/loading/local_resources.h"

#include <map>

struct QuestResourceBinding {
    std::string GUID; // the quest
    ::AssetReference AssetReference;

    FIELDS(GUID, AssetReference)
};

/// The icons of one restaurant's quests: the assets in "config/quest-icons".
struct QuestSpriteBindingModelHolder {
    std::vector<QuestResourceBinding> Bindings;

    void Describe(auto& field) { field("Bindings", Bindings); }
};

class IQuestIconsSpriteProvider {
public:
    virtual ~IQuestIconsSpriteProvider() = default;
    /// None when it has not been loaded.
    virtual PictureRef GetSprite(const std::string& questGuid) = 0;
    virtual Task<> LoadQuestIcon(std::string questGuid) = 0;
    virtual void ReleaseQuestIcon(const std::string& questGuid) = 0;
};

class RunTimeQuestIconsSpriteProvider final : public IQuestIconsSpriteProvider {
public:
    RunTimeQuestIconsSpriteProvider(ILocalResourcesProvider& localResourcesProvider,
                                    const std::vector<const QuestSpriteBindingModelHolder*>& holders);
    PictureRef GetSprite(const std::string& questGuid) override;
    Task<> LoadQuestIcon(std::string questGuid) override;
    void ReleaseQuestIcon(const std::string& questGuid) override;

private:
    ILocalResourcesProvider& _localResourcesProvider;
    std::map<std::string, AssetReference> _icons; // each reference is a key of its own
};
