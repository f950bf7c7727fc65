#include "game/meta/level_gifts.h"

#include "engine/data/database.h"
#include "engine/ui/ui_rect.h"
#include "game/economy/shop_rewards.h"
#include "game/level/level_chain_rewards.h"
#include "game/level/level_progress.h"
#include "game/texts/localization_provider.h"
#include "game/ui/widgets/gift_shake.h"

#include <algorithm>

/// Those whose gift he has not had.
std::vector<int> LevelGifts::PassedLevels() const {
    std::vector<int> levels;
    for (int level = 1; level <= _progress.LastWonLevel(); level++)
        if (!_gifts.GetRewardForLevel(level).empty() && !_gifts.RewardWasReceived(level)) levels.push_back(level);
    return levels;
}

std::string LevelGifts::Title(const std::vector<int>& levels) const {
    if (levels.size() > 1) return _localization.GetTranslation("wnd.GiftsCalendarAward.several", true);
    return _localization.GetTranslationAndReplaceX("wnd.GiftsCalendarAward.title", std::to_string(levels.front()));
}

/// What is the same in several gifts is one reward.
static void Add(std::vector<ShopProduct>& rewards, const ShopProduct& product) {
    auto same = std::ranges::find_if(rewards, [&](const ShopProduct& reward) {
        return reward.Type == product.Type && reward.ProductUnit == product.ProductUnit;
    });
    if (same == rewards.end())
        rewards.push_back(product);
    else
        same->Count += product.Count;
}

RewardWindowModel LevelGifts::Give() {
    RewardWindowModel model;
    std::vector<int> levels = PassedLevels();
    if (levels.empty()) return model;
    for (int level : levels)
        for (const ShopProduct& product : _gifts.GetRewardForLevel(level)) Add(model.Rewards, product);
    _save.SaveTogether("the gifts of levels", [&] {
        for (int level : levels) _gifts.ReceiveReward(level);
        _rewards.HandleRewards(model.Rewards);
        _gifts.SetNeedShowProgressBarAnimation(false);
    });
    model.IsFakeRewards = true;
    model.TitleText = Title(levels);
    return model;
}

void LevelGifts::HandOver(UiRect& gift, RewardType box, const SceneObject& window,
                          std::function<void(const RewardWindowModel&)> show) {
    constexpr float Pause = 0.5f;
    auto open = [this, &gift, &window, box, show = std::move(show)] {
        RewardWindowModel model = Give();
        model.Reward = box;
        model.AnchoredPosition = gift.PointIn(window, gift.Area().Centre());
        model.SizeDelta = gift.Size();
        gift.Object().SetActive(false);
        show(model);
    };
    Sequence(&gift).Append(ProgressBarGiftShakeAnimation(gift).Run()).Wait(Pause).Then(open);
}
