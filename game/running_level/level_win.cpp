#include "game/running_level/level_win.h"

#include "engine/base/boundary.h"
#include "engine/data/database.h"
#include "game/content/config/what_is_played.h"
#include "game/economy/shop_rewards.h"
#include "game/economy/user_currency.h"
#include "game/frame/time/application_pause.h"
#include "game/kitchen/dishes/dishware_mediator.h"
#include "game/kitchen/visitors/order_queue.h"
#include "game/kitchen/visitors/visitor_entity.h"
#include "game/level/earnings/level_money.h"
#include "game/level/level_parameters.h"
#include "game/level/shared_scene_parameters.h"
#include "game/level/upgrades/new_dishware.h"
#include "game/level/win_conditions.h"
#include "game/notifications/notification_event_observer.h"
#include "game/running_level/level_result_logger.h"
#include "game/tutorials/tutorials_progress.h"
#include "game/ui/windows/ui_manager.h"

#include <algorithm>

void KitchenWinConditionStrategyEventObserver::Initialize() {
    _services.WinCondition.OnWin().SubscribeKeyed(this, &KitchenWinConditionStrategyEventObserver::OnWin);
}

static CurrencyType CurrencyOf(LevelRewardType reward) {
    switch (reward) {
    case LevelRewardType::Stars: return CurrencyType::Stars;
    case LevelRewardType::Gems: return CurrencyType::Gems;
    case LevelRewardType::CoinsDistrict1: return CurrencyType::CoinsDistrict1;
    case LevelRewardType::CoinsDistrict2: return CurrencyType::CoinsDistrict2;
    case LevelRewardType::None: break;
    }
    return CurrencyType::None;
}

/// Stars come first, and last what was earned in the level. That is paid in the coins of the first district everywhere.
LevelRewards KitchenWinConditionStrategyEventObserver::Rewards() const {
    LevelRewards rewards;
    if (const KitchenLevelModel* level = _services.Informer.CurrentLevelModel())
        for (const LevelRewardDescriptor& reward : level->MetaData.Reward)
            if (CurrencyType currency = CurrencyOf(reward.RewardType); currency != CurrencyType::None)
                rewards.insert(currency == CurrencyType::Stars ? rewards.begin() : rewards.end(),
                               {reward.Ammount, currency});
    rewards.push_back({_services.Money.TotalMoney(), CurrencyType::CoinsDistrict1});
    return rewards;
}

void KitchenWinConditionStrategyEventObserver::OnWin() {
    _services.PauseAvailable.SetPauseAvailable(false);
    _services.ResultLogger.LogWin();
    _services.Orders.ClearUndistributedOrders();
    for (const Visitor& visitor : std::vector(_services.Visitors.Visitors())) visitor->ReleaseSlot();
    _services.Dishware.StopCooking();
    _services.Save.SaveTogether("a won level", [this] { Reward(); });

    _services.UIManager.AddWindow(_services.Informer.WindowTypeCoreProvider().WinWindowType(), CustomObject::Empty);
    _services.Notifications.OnLevelWin();
    if (_services.LevelResult.LevelResultModel().LevelType == LevelType::Alternative) return; // opens no other one
    _services.SharedSceneParameters.NeedOpenStartLevelWindowAtStartMetaScene = true;
    _services.NewDishware.BubbleTurnOn();
}

/// What fails must not keep the next level from the player, nor the rest of his reward.
void KitchenWinConditionStrategyEventObserver::Reward() {
    Guarded("lessons of a won level", [this] { _services.TutorialsProgress.SaveCachedTutorials(); });
    LevelRewards rewards = Rewards();
    for (const auto& reward : rewards) _services.Currencies.AddCurrency(reward.Type, reward.Parameter);
    Guarded("the result of a won level",
            [&] { _services.LevelResult.WonLevel(rewards, _services.Money.MoneyForCombo()); });
    Guarded("the reward of a challenge", [this] { RewardChallenge(); });
    for (IKitchenWinEventListener* listener : _listeners)
        _services.Save.SaveTogether("a listener to a won level",
                                    [&] { listener->OnWinLevel(_services.LevelResult.LevelResultModel()); });
}

void KitchenWinConditionStrategyEventObserver::RewardChallenge() {
    const KitchenLevelModel* level = _services.Informer.CurrentLevelModel();
    if (level && level->LevelType == LevelType::Proof && !level->MetaData.ShopProductReward.empty())
        _services.ShopRewards.HandleRewards(level->MetaData.ShopProductReward);
}
