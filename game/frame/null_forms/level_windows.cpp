#include "game/frame/null_forms/level_windows.h"

#include "engine/scene/component_class.h"
#include "engine/scene/scene.h"
#include "game/content/config/data_module.h"
#include "game/frame/time/application_pause.h"
#include "game/kitchen/visitors/visitor_queue.h"
#include "game/level/boosters/booster_config.h"
#include "game/level/boosters/booster_controller.h"
#include "game/level/boosters/freeze_booster.h"
#include "game/level/boosters/ingame_boosters.h"
#include "game/level/leave_level.h"
#include "game/level/level_result.h"
#include "game/level/lives/user_health.h"
#include "game/storage/user_booster.h"
#include "game/storage/user_currency.h"
#include "game/ui/windows/ui_manager.h"
#include "game/ui/windows/window_controller_factory.h"

COMPONENT(NullLevelScreen)
WINDOW_CONTROLLER(KitchenGoalsScreen, NullLevelWindowController)
WINDOW_CONTROLLER(WinWindow, NullLevelWindowController)
WINDOW_CONTROLLER(RestrictionItemVewWindow, NullLevelWindowController)

void NullLevelWindows::Initialize() {
    _services.UIManager.WindowStateChanged().SubscribeKeyed(this, &NullLevelWindows::OnWindowStateChanged);
}

void NullLevelWindows::OnWindowStateChanged(const WindowStateChangedArgs& args) {
    if (args.Controller == WindowType::KitchenGoalsScreen && args.State == WindowState::Initialized)
        _services.UIManager.ExecuteWindowControllerAction(args.Controller, WindowActionType::CloseWindow, {});
    if (args.State != WindowState::Closed) return;
    switch (args.Controller) {
    case WindowType::KitchenGoalsScreen: return OnGoals();
    case WindowType::WinWindow: return OnWon();
    case WindowType::RestrictionItemVewWindow: return OnLost();
    default: return;
    }
}

void NullLevelWindows::OnGoals() {
    _screen = Stage::Running()->Find<NullLevelScreen>();
    if (_screen) ConnectScreen(*_screen);
    _services.VisitorQueue.ActivateQueue(true);
    _animationComplete();
}

/// The prize of a challenge is paid by its window.
void NullLevelWindows::OnWon() {
    if (const KitchenLevelModel* level = _services.DataModule.GetKitchenLevelModel())
        for (const ShopProduct& prize : level->MetaData.ShopProductReward)
            if (prize.Type == ShopProductType::Gem) _services.Currencies.AddCurrency(CurrencyType::Gems, prize.Count);
    _services.LeaveLevel.OnWinLevel();
}

void NullLevelWindows::OnLost() {
    _services.LevelResult.LostLevel();
    _services.UserHealth.ChangeHealth(-_services.HealthConfig.HpLoseAmount, ChangeHeathReason::LoseLevel);
    _services.LeaveLevel.LoseAndLoadScene(SceneType::Meta);
}

// ---- What lies over the kitchen

void NullLevelWindows::ConnectScreen(NullLevelScreen& screen) {
    _services.Combo.InitView(*screen.Combo);
    _services.TimerViews.SetView(*screen.Combo, TimerKind::Combo);
    _services.TimerViews.SetView(*screen.Freezing, TimerKind::Freezing);
    _services.SuperDonut.SetView(*screen.SuperDonut);
    _services.BoostersViews.SetKitchenBoostersView(*screen.Boosters);
    _services.Boosters.InitIUseBoosterStrategyComposite(_services.Strategies);
    _services.FreezeBooster.OnFreezeBooster().SubscribeKeyed(this, &NullLevelWindows::OnFreezeBooster);
    screen.Freezing->DeactivateFreezing();
    ConnectRestriction(screen);
    ConnectButton(*screen.SuperDonutButton);
    ConnectButton(*screen.FreezingButton);
    ShowStock();
}

void NullLevelWindows::ConnectRestriction(NullLevelScreen& screen) {
    const KitchenLevelModel* level = _services.DataModule.GetKitchenLevelModel();
    bool hasTime = level && level->Restriction.Type == RestrictionType::Time;
    screen.Timer->Object().SetActive(hasTime);
    screen.Visitors->Object().SetActive(!hasTime);
    if (!hasTime)
        return screen.Visitors->Init(_services.BoosterModel, _services.UseBoosters, _services.FreezeBooster,
                                     _services.Orders);
    _services.TimerViews.SetView(*screen.Timer, TimerKind::Restriction);
    screen.Timer->SetTimeLeft(static_cast<float>(level->Restriction.Parameter));
    screen.Timer->Init(_services.BoosterModel, _services.UseBoosters, _services.FreezeBooster);
}

void NullLevelWindows::ConnectButton(ButtonBoosterView& button) {
    if (const BoosterConfig* config = _services.BoosterConfigs.GetConfig(button.BoosterType()))
        button.Initialize(_services.ViewProviders, *config);
    button.OnSelectBooster.SubscribeKeyed(this, &NullLevelWindows::OnButton);
    _services.BoostersViews.Add(button);
}

void NullLevelWindows::ShowStock() {
    for (const auto& button : {_screen->SuperDonutButton, _screen->FreezingButton}) {
        KitchenBoosterType type = button->BoosterType();
        button->UpdateState(_services.Stock.IsBoosterAvailable(type), false, _services.Stock.GetBoosterAmount(type),
                            true);
    }
}

void NullLevelWindows::OnButton(KitchenBoosterType type) {
    if (!_services.PauseAvailable.PauseAvailable()) return;
    if (type == KitchenBoosterType::SuperDoughnut)
        _services.IngameBoosters.UseSuperDonut();
    else if (!_services.FreezeBooster.IsFreezeBoosterUsed())
        _services.IngameBoosters.UseFreezing();
    ShowStock();
}

void NullLevelWindows::OnFreezeBooster(bool isFreezing) {
    if (!_screen) return;
    if (isFreezing)
        _screen->Freezing->ActivateFreezing();
    else
        _screen->Freezing->DeactivateFreezing();
}
