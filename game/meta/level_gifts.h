// Hands over the gifts that wait at levels. The town does that when the player comes back to it:
//
//     if (_levelGifts.AreWaiting())
//         _levelGifts.HandOver(gift, RewardType::RedGiftBox, window, [this](const RewardWindowModel& model) {
//             OnActionDone(CreateArgs(WindowActionType::GetReward, CustomObject(model)));
//         });
//
// Each gift that he has passed comes once, whenever that was: the game may have been closed on the way home. Several
// come together, in one box. With them, the won level counts as shown.
#pragma once
#include "engine/motion/tween.h"
#include "game/economy/reward_window_model.h"

#include <functional>

class Database;
class ILevelsChainRewardsProvider;
class ILocalizationProvider;
class IProgressProvider;
class IShopRewardsAdapterComposite;
class SceneObject;
class UiRect;

class LevelGifts final {
public:
    LevelGifts(IProgressProvider& progress, ILevelsChainRewardsProvider& gifts, IShopRewardsAdapterComposite& rewards,
               ILocalizationProvider& localization, Database& save)
        : _progress(progress), _gifts(gifts), _rewards(rewards), _localization(localization), _save(save) {}

    bool AreWaiting() const { return !PassedLevels().empty(); }
    /// The picture of the gift shakes and goes. Then all that waited is the player's, and the window of rewards shall
    /// show it. It begins where the picture was.
    void HandOver(UiRect& gift, RewardType box, const SceneObject& window,
                  std::function<void(const RewardWindowModel&)> show);
    /// The same without the picture.
    RewardWindowModel Give();

private:
    std::vector<int> PassedLevels() const;
    std::string Title(const std::vector<int>& levels) const;

    IProgressProvider& _progress;
    ILevelsChainRewardsProvider& _gifts;
    IShopRewardsAdapterComposite& _rewards;
    ILocalizationProvider& _localization;
    Database& _save;
};
