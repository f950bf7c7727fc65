#include "game/ui/story/dialogue_resources.h"

#include "engine/scene/templates.h"
#include "game/frame/log/logger.h"

#include <algorithm>

DESCRIBED(DialogueBacksModelHolder)

static const AssetKind<DialogueBacksModelHolder> backs("config/dialogue-backs");

const AssetReference* DialogueBacksModelHolder::Find(const std::string& phrase) const {
    for (const QuestResourceBinding& binding : DialogBacksModelsBinding)
        if (binding.GUID == phrase && binding.AssetReference) return &binding.AssetReference;
    return nullptr;
}

std::string PortraitKey(CharacterType character, CharacterEmotion emotion) {
    return Format("people/portraits/{0}/{1}", character,
                  emotion == CharacterEmotion::None ? "standart" : NameOf(emotion));
}

Task<> DialogueResources::Load(std::shared_ptr<const DialogueContainerMetaQuestCommandModel> dialogue) {
    for (const DialogueMetaQuestCommandModel& phrase : dialogue->Dialogues) AddPhrase(phrase);
    // The lists may be emptied while this waits.
    for (const std::string& key : std::vector(_assets)) co_await _localResourcesProvider.GetItemAsync(key);
    for (const std::string& quest : std::vector(_icons)) co_await _questIcons.LoadQuestIcon(quest);
    constexpr int LongestWait = 120; // frames until their pixels are there
    for (int frames = 0; frames < LongestWait && !Pictures::AreReady(); frames++) co_await NextFrame();
}

void DialogueResources::AddPhrase(const DialogueMetaQuestCommandModel& phrase) {
    if (phrase.NeedShowBack) {
        if (const AssetReference* back = _backs.Find(phrase.Guid))
            Add(back->Key());
        else
            Logger::LogError(phrase.Guid + " AddBacksToCache assetReference is null");
    }
    for (const std::string& quest : phrase.StartQuestsID)
        if (!quest.empty()) _icons.push_back(quest);
    for (const QuestCharacterModel& member : phrase.DialogueMembers)
        if (member.Character != CharacterType::None) Add(PortraitKey(member.Character, member.Emotion));
    for (const AssetReference& object : phrase.AdditionalObjects)
        if (object) Add(object.Key());
}

void DialogueResources::Add(std::string key) {
    if (std::find(_assets.begin(), _assets.end(), key) == _assets.end()) _assets.push_back(std::move(key));
}

void DialogueResources::Release() {
    for (const std::string& quest : std::exchange(_icons, {})) _questIcons.ReleaseQuestIcon(quest);
    for (const std::string& key : std::exchange(_assets, {})) _localResourcesProvider.ReleaseResource(key);
    Templates::Forget("dialogues/");
}
