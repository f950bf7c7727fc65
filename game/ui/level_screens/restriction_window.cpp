#include "game/ui/level_screens/restriction_window.h"

#include "engine/data/database.h"
#include "engine/scene/component_class.h"
#include "engine/scene/draw_list.h"
#include "engine/ui/button.h"
#include "engine/ui/layout.h"
#include "game/analytics/funnel_model.h"
#include "game/analytics/level_window_analytics.h"
#include "game/analytics/purchase_analytics.h"
#include "game/content/config/what_is_played.h"
#include "game/economy/animated_counter.h"
#include "game/economy/trade_contract.h"
#include "game/frame/basics/kitchen_extensions.h"
#include "game/frame/log/logger.h"
#include "game/frame/sound/sound_provider.h"
#include "game/level/boosters/booster_controller.h"
#include "game/level/boosters/user_booster.h"
#include "game/level/boosters/views/boosters_view_proxy.h"
#include "game/level/boosters/views/restriction_booster_views.h"
#include "game/level/level_feature.h"
#include "game/level/level_parameters.h"
#include "game/level/level_result.h"
#include "game/level/lose_conditions.h"
#include "game/level/win_conditions.h"
#include "game/running_level/level_end.h"
#include "game/ui/level_screens/goal_progress_views.h"
#include "game/ui/mascot/mascot_clouds.h"
#include "game/ui/widgets/count_views.h"
#include "game/ui/widgets/level_difficulty_views.h"
#include "game/ui/windows/prefab_factory.h"
#include "game/ui/windows/top_panel.h"
#include "game/ui/windows/window_controller_factory.h"

COMPONENT(RestrictionWindow)
WINDOW_CONTROLLER(Restriction, RestrictionWindowController)

// ---- What is seen

void RestrictionWindow::OnInitialized(const CustomObject& payload) {
    if (!payload.TryGetValue(_model)) throw std::invalid_argument("Config for RestrictionWindow was not set!");
    RefreshView();
    ShowProgress();
    ShowLoseConditions();
    _buyBoosterButton->Clicked.Subscribe(this, &RestrictionWindow::OnBuyBooster);
    Infrastructure().TopPanelController.OnButtonClick().Subscribe(this, &RestrictionWindow::OnTopPanelButton);
    Services().RestrictionBoosterModelProvider.SetRestrictionUsedBoosterModel(
        _restrictionBoosterContainer->GetIconRect(_model.RestrictionType));
    Actions[WindowActionType::BlockInput] = [this](const auto&) { _windowCanvasGroup->SetInteractable(false); };
    Actions[WindowActionType::UnblockInput] = [this](const auto&) { _windowCanvasGroup->SetInteractable(true); };
}

void RestrictionWindow::RefreshView() {
    _difficultyViewSwitcher->Init(Services().LostLife.KitchenCoreModelsInformer.LevelParametersProvider().Difficulty());
    _windowCanvasGroup->SetInteractable(true);
    ShowTexts();
    ShowOffer();
    if (IKitchenBoostersView* view = Services().BoostersViewProxy.GetKitchenBoostersView())
        view->SetActiveBoostersAnimation(Services().BoosterController.GetSelectedBoosters());
}

void RestrictionWindow::ShowOffer() {
    int stock = Services().UserBoosterProvider.GetBoosterAmount(_model.BoosterType);
    // One that is not open yet could be bought, but not used.
    bool canBuy = _model.BoosterCost && Services().UserBoosterProvider.IsBoosterAvailable(_model.BoosterType);
    _restrictionBoosterContainer->Init(_model.RestrictionType, stock);
    _useBoosterButton->Object().SetActive(stock > 0);
    _buyBoosterButton->Object().SetActive(stock < 1 && canBuy);
    _countText->Object().SetActive(stock < 1 && canBuy);
    _boosterCostText->SetText(std::to_string(_model.BoosterCost.value_or(0)));
    _countText->SetText("x" + std::to_string(_model.BoosterCount));
}

static const char* TextOf(RestrictionType cause, LoseCondition condition) {
    switch (cause) {
    case RestrictionType::Time: return "Misc/restriction.time";
    case RestrictionType::Visitor: return "Misc/restriction.visitors";
    case RestrictionType::None:
        return condition == LoseCondition::SpoiledDish           ? "Misc/restriction.dishBurned"
               : condition == LoseCondition::MovedToTrashDish    ? "Misc/restriction.dishThrownAway"
               : condition == LoseCondition::DisappointedVisitor ? "Misc/restriction.visitorGone"
                                                                 : "";
    }
    throw std::out_of_range("restrictionType");
}

void RestrictionWindow::ShowTexts() {
    std::string why = TextOf(_model.RestrictionType, Services().LoseConditionStrategy.CurrentLoseCondition());
    int booster = static_cast<int>(BoosterNames::ToContinue(_model.RestrictionType).Type);
    _restrictionText->SetText(why.empty() ? "" : Localize(why));
    _boosterText->SetText(Localize(Format("Booster/booster.{0}.description", booster)));
}

void RestrictionWindow::OnLocalizationChange() {
    if (HasServices()) ShowTexts();
}

void RestrictionWindow::ShowProgress() {
    const IKitchenWinConditionStrategy& goal = Services().KitchenWinConditionStrategy;
    PrefabType type = Services().ProgressViewPrefabTypeProvider.GetPrefabTypeByGoalType(goal.GoalType());
    KitchenExtensions::DestroyChildren(_progressViewParent.Get());
    if (auto* view = PrefabFactory().Create<TextProgressCountView>(type, _progressViewParent.Get()))
        view->SetProgressValue(goal.CurrentValue(), goal.TargetValue());
}

void RestrictionWindow::ShowLoseConditions() {
    IKitchenLoseConditionStrategy& lose = Services().LoseConditionStrategy;
    bool isLost = _model.RestrictionType == RestrictionType::None;
    _loseConditionView->InitFromCore(isLost ? std::vector{lose.CurrentLoseCondition()} : lose.LoseConditions(), nullptr,
                                     false);
}

void RestrictionWindow::SetTitle(const ILevelParametersProvider& level) {
    _windowTitleView.SetTitle(level.TitleLevelNumber(), level.Difficulty(), LocalizationProvider());
}

void RestrictionWindow::Block(WindowType) { _windowCanvasGroup->SetInteractable(false); }

/// He may have the booster now: the gems shop sells packs.
void RestrictionWindow::Unblock() {
    _windowCanvasGroup->SetInteractable(true);
    ShowOffer();
}

void RestrictionWindow::PlayOnOpenSound() {
    PlaySound(SoundGroup::LvlFailOpen);
    SoundProvider().MuffleMusic();
    _isMusicMuffled = true;
}

void RestrictionWindow::UnsubscribeActions() {
    if (std::exchange(_isMusicMuffled, false)) SoundProvider().UnMuffleMusic();
}

void RestrictionWindow::OnBuyBooster() {
    _windowCanvasGroup->SetInteractable(false);
    OnClickBuyBoosterEvent();
}

void RestrictionWindow::OnTopPanelButton(WindowActionType action) {
    if (action == WindowActionType::ShowGemsShop) OnActionDone(WindowActionType::ShowGemsShop);
}

// ---- What is done

RestrictionType RestrictionWindowController::Cause() const {
    return Services().RestrictionItemVewProvider.GetLastModel().RestrictionType;
}

void RestrictionWindowController::SetMascot(MascotState state) const {
    Services().MascotFactory.GetMascotStateController().SetState(state);
}

void RestrictionWindowController::OnInitialized(const CustomObject&) {
    const ILevelParametersProvider& level = Services().LostLife.KitchenCoreModelsInformer.LevelParametersProvider();
    Services().MascotFactory.GetMascotStateController().SetLevelDifficulty(level.Difficulty());
    SetMascot(MascotState::Restriction);
    MyView().SetTitle(level);
}

void RestrictionWindowController::SubscribeActions() {
    WindowControllerOf::SubscribeActions();
    MyView().OnClickBuyBoosterEvent.Subscribe(this, &RestrictionWindowController::BuyBoosterHandler);
}

void RestrictionWindowController::OnActionDone(const WindowActionArgs& args) {
    WindowControllerOf::OnActionDone(args);
    if (args.ActionType == WindowActionType::Restore) Restore();
    if (args.ActionType == WindowActionType::LeaveLevel) OnLeaveLevel();
}

void RestrictionWindowController::Restore() {
    SetMascot(MascotState::None);
    const RestrictionType cause = Cause(); // using the booster may bring the next one
    const BoosterNames& booster = BoosterNames::ToContinue(cause);
    if (!Services().BoosterController.TryUseRestoreBooster(booster.Type))
        return Logger::LogWarning(Format("Бустер {0} невозможно использовать", booster.Type));
    SendActionView(WindowActionType::BlockInput, {});
    SendAnalytics(booster);
    ILevelFeature::TellDecision(Services().Features, WindowType::Restriction, true);
    ReportContinue(cause);
}

void RestrictionWindowController::BuyBoosterHandler() {
    const RestrictionType cause = Cause();
    const BoosterNames& booster = BoosterNames::ToContinue(cause);
    const TradeContractModel* contract = Services().TradeShopContractProvider.TryGetContact(booster.Contract);
    SetMascot(MascotState::None);
    if (!contract || !Services().TradeShopFacade.TryExchange(booster.Contract)) {
        FunnelModel funnel{booster.Event, booster.Event};
        return WindowControllerOf::OnActionDone(CreateArgs(WindowActionType::ShowGemsShop, CustomObject(funnel)));
    }
    Services().AnimatedCounterViewComposite.UpdateCounters();
    if (!Services().BoosterController.TryUseRestoreBooster(booster.Type)) {
        // Nothing has been put right, so the level cannot go on; but the player has the booster now.
        Logger::LogWarning(Format("Бустер {0} был куплен, но не может быть использован!", booster.Type));
        SetMascot(MascotState::Restriction);
        return MyView().RefreshView();
    }
    SendAnalytics(booster);
    ILevelFeature::TellDecision(Services().Features, WindowType::Restriction, true, contract->GemPrice().value_or(0));
    ReportContinue(cause);
}

void RestrictionWindowController::SendAnalytics(const BoosterNames& booster) const {
    Services().UseStartBoosterAnalyticsEventObserver.OnEvent(AnalyticsEventType::UseBoosterOnRetryLevel, booster.Type);
    Services().LevelContinueAnalyticsEventObserver.OnUseBoosterForContinue(booster.Type);
    Services().FunnelBuyGemsAnalyticsEventObserver.OnExchangeGemsToBoostersEvent(booster.Event);
}

/// Boosters that bring time or visitors have put the level right themselves. If it has stopped for two causes at once,
/// the other one is already shown above this window.
void RestrictionWindowController::ReportContinue(RestrictionType cause) {
    if (_isCovered) return Close();
    bool wasLost = cause == RestrictionType::None;
    WindowControllerOf::OnActionDone(CreateArgs(WindowActionType::CloseWindow, CustomObject(wasLost)));
}

void RestrictionWindowController::OnLeaveLevel() {
    if (!_additionalBubbleShown && Services().MascotBubbleController.ShowBubble()) {
        _additionalBubbleShown = true;
        return;
    }
    ILevelFeature::TellDecision(Services().Features, WindowType::Restriction, false);
    SendActionView(WindowActionType::BlockInput, {});
    Services().Save.SaveTogether("a lost level", [this] {
        Services().LevelResultProvider.LostLevel();
        Services().LostLife.Take(Cause() == RestrictionType::None ? FailReason::LoseCondition
                                                                  : FailReason::Restriction);
    });
    WindowControllerOf::OnActionDone(CreateArgs(WindowActionType::CloseWindow));
}

// ---- Covered and uncovered

void RestrictionWindowController::Block(WindowType windowType) {
    WindowControllerOf::Block(windowType);
    _isCovered = true;
    constexpr std::array WithoutHim = {WindowType::GemsShop, WindowType::PurchaseSuccess, WindowType::ShopRewardScreen};
    if (std::ranges::find(WithoutHim, windowType) != WithoutHim.end()) SetMascot(MascotState::None);
}

void RestrictionWindowController::Unblock() {
    WindowControllerOf::Unblock();
    _isCovered = false;
    SetMascot(MascotState::Restriction);
    if (Services().MascotBubbleController.ShowBubble()) _additionalBubbleShown = true;
}

void RestrictionWindowController::Close() {
    WindowControllerOf::Close();
    SetMascot(MascotState::None);
}
