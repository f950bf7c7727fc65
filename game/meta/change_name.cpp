#include "game/meta/change_name.h"

#include "game/quests/quest_progress.h"

bool ChangeNameAvailabilityProvider::IsChangeNameAvailable(CharacterNameType characterNameType) {
    // The quests in which the names are given.
    const char* quest = nullptr;
    switch (characterNameType) {
    case CharacterNameType::Player: quest = "307012af-de4d-4bd7-85dd-e12ed9fc61b8"; break;
    case CharacterNameType::Puppy: quest = "34182cab-baa7-4604-b400-b475fe2e6349"; break;
    }
    const QuestProgressModel* progress = quest ? _questProgressProvider.GetProgress(quest, false) : nullptr;
    return progress && progress->Completed;
}
