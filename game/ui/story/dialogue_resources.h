// What a dialogue shows: portraits, what stands behind the phrases, icons of quests, and more. It is loaded before the
// dialogue begins, and let go when it is over.
#pragma once
#include "game/content/loading/local_resources.h"
#include "game/content/loading/quest_icons.h"
#include "game/quests/quest_commands.h"

/// What stands behind each phrase that has something there: the asset "config/dialogue-backs".
struct DialogueBacksModelHolder {
    std::vector<QuestResourceBinding> DialogBacksModelsBinding; // by the phrase

    /// Null when there is none.
    const AssetReference* Find(const std::string& phrase) const;
    void Describe(auto& field) { field("Bindings", DialogBacksModelsBinding); }
};

/// The picture of somebody in this mood. Visitors have only one.
std::string PortraitKey(CharacterType character, CharacterEmotion emotion);

class DialogueResources final : public Living {
public:
    DialogueResources(ILocalResourcesProvider& localResourcesProvider, IQuestIconsSpriteProvider& questIcons,
                      const DialogueBacksModelHolder& backs)
        : _localResourcesProvider(localResourcesProvider), _questIcons(questIcons), _backs(backs) {}
    ~DialogueResources() { Release(); }

    /// One after the other. What cannot be loaded leaves a line in the log, and the dialogue does without.
    Task<> Load(std::shared_ptr<const DialogueContainerMetaQuestCommandModel> dialogue);
    void Release();

private:
    void AddPhrase(const DialogueMetaQuestCommandModel& phrase);
    void Add(std::string key);

    ILocalResourcesProvider& _localResourcesProvider;
    IQuestIconsSpriteProvider& _questIcons;
    const DialogueBacksModelHolder& _backs;
    std::vector<std::string> _assets; // each once
    std::vector<std::string> _icons;  // of quests, once for each phrase that names them
};
