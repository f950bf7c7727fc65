#include "game/ui/shared_windows/reward_window.h"

#include "engine/data/database.h"
#include "game/economy/shop_rewards.h"
#include "game/economy/trade_contract.h"
#include "game/frame/log/logger.h"
#include "game/ui/windows/top_panel.h"
#include "game/ui/windows/window_controller_factory.h"

WINDOW_CONTROLLER(RewardScreen, RewardWindowController)

void RewardWindowController::OnInitialized(const CustomObject& payload) {
    payload.TryGetValue(_rewardWindowModel);
    if (_rewardWindowModel.GameEventType == GameEventType::PaintPictures) _mascotState = MascotState::Painter;
    SetMascot(MascotState::None);
    if (!GiveRewards() || !MyView().InitReward(_rewardWindowModel, ShownRewards())) return InstantClose();
    CallMascot();
    ShowTopPanel();
}

// ---- The rewards

/// False when there is something that he did not get.
bool RewardWindowController::GiveRewards() {
    const RewardWindowModel& model = _rewardWindowModel;
    if (model.IsFakeRewards) return true;
    bool isGiven = true;
    Services().Save.SaveTogether("rewards in a box", [&] {
        if (model.Gift != TradeContractType::None) isGiven = Services().TradeShopFacade.TryExchange(model.Gift);
        if (!model.Rewards.empty()) Services().ShopRewardsAdapterComposite.HandleRewards(model.Rewards);
    });
    if (!isGiven)
        Logger::LogError(Format("Reward {0} could not be given", model.Gift));
    else if (model.Gift != TradeContractType::None)
        Logger::Log(Format("Save reward {0}!", model.Gift));
    return isGiven;
}

std::vector<ShopProduct> RewardWindowController::ShownRewards() const {
    if (_rewardWindowModel.Gift == TradeContractType::None) return _rewardWindowModel.Rewards;
    const TradeContractModel* contract = Services().TradeShopContractProvider.TryGetContact(_rewardWindowModel.Gift);
    return contract ? contract->RewardedProducts : std::vector<ShopProduct>();
}

void RewardWindowController::ShowTopPanel() const {
    if (_rewardWindowModel.TopPanelWindowType != WindowType::Undefined)
        Infrastructure().TopPanelController.SetWindow(_rewardWindowModel.TopPanelWindowType);
}

// ---- The mascot

Tween RewardWindowController::SetMascot(MascotState state) const {
    return Services().MascotFactory.GetMascotStateController().SetState(state);
}

void RewardWindowController::CallMascot() {
    After(this, 0.5f, [this] {
        if (!IsClosed()) SetMascot(_mascotState);
    });
}

void RewardWindowController::Unblock() {
    WindowControllerOf::Unblock();
    ShowTopPanel();
    CallMascot();
}

/// What was taken out of a gift needs no cheering any more.
void RewardWindowController::OnActionDone(const WindowActionArgs& args) {
    WindowControllerOf::OnActionDone(args);
    if (args.ActionType == WindowActionType::GetDailyGiftReward && _rewardWindowModel.Gift != TradeContractType::None)
        SetMascot(MascotState::None);
}

void RewardWindowController::Close(std::function<void()> onMascotGone) {
    Tween going = SetMascot(MascotState::None);
    if (onMascotGone) Sequence().Wait(going.IsAlive() ? going.Length() : 0).Then(std::move(onMascotGone));
    WindowControllerOf::Close();
}
