#include "game/running_level/use_boosters.h"

#include "game/frame/time/timer_view_proxies.h"
#include "game/kitchen/dishes/dishware_mediator.h"
#include "game/kitchen/visitors/visitor_entity.h"
#include "game/level/boosters/booster_config.h"
#include "game/level/boosters/booster_statistic.h"
#include "game/level/boosters/freeze_booster.h"
#include "game/level/level_result.h"
#include "game/level/restrictions.h"

// ---- Freezing

UseBoosterFreezingStrategy::UseBoosterFreezingStrategy(IFreezeBoosterUpdateManagersComposite& updateManagers,
                                                       IFreezeBoosterObserver& freezeBooster,
                                                       ITimerViewProxyProvider& timerViews,
                                                       IMainUpdateManager& mainUpdateManager, IBoosterConfigs& configs)
    : _updateManagers(updateManagers),
      _freezeBooster(freezeBooster),
      _configs(configs),
      _timer(std::make_shared<CustomTimerWithView>(timerViews.GetProxy(TimerKind::Freezing))) {
    mainUpdateManager.AddTickableClient(_timer.get());
}

void UseBoosterFreezingStrategy::EnableBooster() {
    const BoosterConfig* config = _configs.GetConfig(KitchenBoosterType::Freezing);
    _updateManagers.SetPauseState(true);
    _freezeBooster.ChangeState(true);
    _timer->Run(config ? config->ActionTime : 0, [this] { DisableBooster(); });
}

void UseBoosterFreezingStrategy::DisableBooster() {
    _updateManagers.SetPauseState(false);
    _freezeBooster.ChangeState(false);
}

// ---- All others

void UseBoostersCommonStrategy::Initialize() { _restriction = _services.Restrictions.Get(); }

void UseBoostersCommonStrategy::Act(KitchenBoosterType type) {
    switch (type) {
    case KitchenBoosterType::NoSpoil: return _services.Dishware.UseNonstickCoating();
    case KitchenBoosterType::NiceMusic: return _services.MoodAssistant.ResetVisitorsMood();
    case KitchenBoosterType::ImmediateCook: return _services.Dishware.UseImmediateCook();
    case KitchenBoosterType::ExtraTime:
    case KitchenBoosterType::ExtraClients:
        if (_restriction) _restriction->Restore();
        return;
    default: return; // acts as long as it counts as active, or through whoever has used it
    }
}

void UseBoostersCommonStrategy::EnableBooster(KitchenBoosterType type) {
    Act(type);
    const LevelResultModel& level = _services.LevelResult.LevelResultModel();
    _services.UsedBoosters.AddUsedBooster(level.DistrictType, level.LevelNumber, type);
    _onBoosterUsed(type);
}

void UseBoosterStrategyComposite::EnableBooster(KitchenBoosterType type) {
    if (type == KitchenBoosterType::Freezing)
        _freezing.EnableBooster();
    else
        _common.EnableBooster(type);
}
