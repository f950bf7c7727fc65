#include "game/ui/story/quest_book_greeting.h"

#include "game/economy/user_currency.h"
#include "game/level/level_progress.h"
#include "game/level/level_result.h"
#include "game/level/shared_scene_parameters.h"
#include "game/quests/quest_chain.h"
#include "game/quests/story_in_town.h"

#include <algorithm>

bool QuestBookGreeting::CanShow(WindowType) {
    bool& hasWon = _sharedSceneParameters.NeedOpenStartLevelWindowAtStartMetaScene;
    std::vector<QuestRef> quests = _chapters.GetChapterQuests(_chapters.GetCurrentChapter());
    if (quests.empty()) return false;
    auto price = [](const QuestRef& quest) { return quest->UnlockStarsCost; };
    int cheapest = std::max(1, price(std::ranges::min(quests, {}, price)));
    int stars = _currency.GetCurrencyWallet(CurrencyType::Stars).Amount;
    const int* won = _levelResult.LevelResultModel().Rewards.Find(CurrencyType::Stars);
    int before = std::max(0, stars - (won ? *won : 0)); // some may have been spent already
    bool isForNewStar = hasWon && stars / cheapest != before / cheapest;
    bool hasWonAll = _progress.LastWonLevel() >= _progress.MaxLevelInDistrict();
    bool isRestOfStory = hasWonAll && stars >= cheapest && !_sharedSceneParameters.HasOfferedRestOfStory;
    if (!isForNewStar && !isRestOfStory) return false;
    hasWon = false;
    _sharedSceneParameters.HasOfferedRestOfStory = hasWonAll;
    return true;
}
