#include "game/level/restrictions.h"

#include "game/content/config/what_is_played.h"
#include "game/frame/log/logger.h"
#include "game/frame/time/timer_view_proxies.h"
#include "game/level/boosters/booster_parameters.h"
#include "game/level/boosters/freeze_booster.h"
#include "game/level/data_module.h"
#include "game/level/level_parameters.h"

void BaseKitchenRestrictionStrategy::Fulfill() {
    _conditionFulfilled = true;
    _onRestrictionFulfilled(Type());
}

void BaseKitchenRestrictionStrategy::Restore() {
    _conditionFulfilled = false;
    _onRestore(Type());
}

// ---- Time

TimeKitchenRestrictionStrategy::TimeKitchenRestrictionStrategy(Services services)
    : _services(services), _mainTimer(services.TimerViews.GetProxy(TimerKind::Restriction)) {
    for (ICustomTimer* timer : {static_cast<ICustomTimer*>(&_mainTimer), static_cast<ICustomTimer*>(&_additionalTimer),
                                static_cast<ICustomTimer*>(&_warningTimer)})
        _services.LevelTime.AddTickableClient(timer);
}

void TimeKitchenRestrictionStrategy::RunTimers() {
    auto limit = static_cast<float>(_services.Informer.LevelParametersProvider().Restriction().Parameter);
    RunTimers(limit + _services.DataModule.GetKitchenLevelBoosterParametersModel().ExtraTime);
}

void TimeKitchenRestrictionStrategy::RunTimers(float time) {
    constexpr float Warning = 5;
    _additionalTimer.Run(time - _services.GlobalModel.VisitorFreeTime, [this] { OnStopSpawnVisitors()(); });
    _warningTimer.Run(time - Warning, [this] { OnRestrictionAlmostFulfilled()(); });
    _mainTimer.Run(time, [this] { End(); });
}

void TimeKitchenRestrictionStrategy::End() {
    _mainTimer.Stop();
    Fulfill();
}

void TimeKitchenRestrictionStrategy::Restore() {
    RunTimers(static_cast<float>(_services.BoosterParameters.AdditionalTime()));
    BaseKitchenRestrictionStrategy::Restore();
}

// ---- Which one

KitchenRestrictionStrategyProvider::KitchenRestrictionStrategyProvider(
    IKitchenCoreModelsInformer& informer, const std::vector<IKitchenRestrictionStrategy*>& strategies)
    : _informer(informer) {
    for (IKitchenRestrictionStrategy* strategy : strategies) _strategies[strategy->Type()] = strategy;
}

IKitchenRestrictionStrategy* KitchenRestrictionStrategyProvider::Get() {
    RestrictionType type = _informer.LevelParametersProvider().Restriction().Type;
    auto found = _strategies.find(type);
    if (found != _strategies.end()) return found->second;
    Logger::LogError(Format("Can't find restrictionStrategy by restrictionType:{0}", type));
    found = _strategies.find(RestrictionType::Visitor);
    return found == _strategies.end() ? nullptr : found->second;
}

LevelDurationTimer::LevelDurationTimer(ILevelTimeUpdateManager& levelTime) { levelTime.AddTickableClient(this); }
