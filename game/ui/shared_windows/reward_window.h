// Rewards in a box, over the whole screen. Whoever gives something opens it, and closes it when it says so:
//
//     RewardWindowModel model;
//     model.Reward = RewardType::RedGiftBox;
//     model.AnchoredPosition = _gift->PointIn(window), model.SizeDelta = _gift->Size();
//     model.Rewards = rewards;
//     OnActionDone(WindowActionType::GetReward, CustomObject(model));
//
// The player owns the rewards when it opens: it gives them itself, unless the model says that he has them already. With
// nothing to show it closes at once.
#pragma once
#include "game/ui/mascot/mascot.h"
#include "game/ui/shared_windows/reward_window_view.h"

class Database;
class IShopRewardsAdapterComposite;
class ITradeShopContractProvider;
class ITradeShopFacade;

struct RewardWindowInfrastructure {
    ITradeShopContractProvider& TradeShopContractProvider;
    ITradeShopFacade& TradeShopFacade;
    IShopRewardsAdapterComposite& ShopRewardsAdapterComposite;
    IMascotFactory& MascotFactory;
    Database& Save;
};

class RewardWindowController final : public WindowControllerOf<RewardWindowInfrastructure, RewardWindowView> {
public:
    void Unblock() override;
    void Close() override { Close({}); }
    /// Calls when the mascot has gone.
    void Close(std::function<void()> onMascotGone);

protected:
    void OnInitialized(const CustomObject& payload) override;
    void OnActionDone(const WindowActionArgs& args) override;

private:
    bool GiveRewards();
    std::vector<ShopProduct> ShownRewards() const;
    void ShowTopPanel() const;
    void CallMascot();
    Tween SetMascot(MascotState state) const;

    RewardWindowModel _rewardWindowModel;
    MascotState _mascotState = MascotState::Happy;
};
