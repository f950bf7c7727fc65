#include "game/running_level/level_end.h"

#include "engine/base/tasks.h"
#include "game/kitchen/dishes/dishware_mediator.h"
#include "game/kitchen/visitors/order_queue.h"
#include "game/kitchen/visitors/visitor_entity.h"
#include "game/kitchen/visitors/visitor_queue.h"
#include "game/kitchen/visitors/visitor_slots.h"
#include "game/level/restrictions.h"
#include "game/level/win_conditions.h"
#include "game/running_level/level_result_logger.h"
#include "game/ui/windows/ui_manager_proxy.h"

// ---- The causes

/// It has a window, or will have the next one soon.
bool RestrictionItemVewProvider::IsLessonRunning() const {
    return _uiManager.GetTopWindow() == WindowType::TutorialWindow ||
           _uiManager.GetCurrentWindowScenario() == WindowScenarioType::Tutorial;
}

bool RestrictionItemVewProvider::TryOpenRestrictionWindow() {
    if (_models.empty() || _uiManager.GetTopWindow() == WindowType::RestrictionItemVewWindow) return false;
    if (IsLessonRunning()) {
        if (std::exchange(_isWaiting, true)) return false;
        After(this, 0, [this] {
            _isWaiting = false;
            TryOpenRestrictionWindow();
        });
        return false;
    }
    _last = _models.front();
    _models.pop_front();
    _hold.Begin();
    _uiManager.AddWindow(WindowType::RestrictionItemVewWindow, CustomObject(_last));
    return true;
}

void RestrictionItemVewProvider::RemoveRestrictionModel() {
    std::erase_if(_models, [](const auto& model) { return model.RestrictionType == RestrictionType::None; });
}

/// Unless there is another cause to show.
static void GoOn(IRestrictionItemVewProvider& causes, LevelHold level) {
    if (!causes.TryOpenRestrictionWindow()) level.End();
}

// ---- The level is lost

void KitchenLoseConditionStrategyEventObserver::Initialize() {
    _services.LoseCondition.OnLoseCondition().SubscribeKeyed(
        this, &KitchenLoseConditionStrategyEventObserver::OnLoseCondition);
    _services.LoseCondition.OnRestore().SubscribeKeyed(this, &KitchenLoseConditionStrategyEventObserver::OnRestore);
}

void KitchenLoseConditionStrategyEventObserver::OnLoseCondition(LoseCondition loseCondition, Vector2 place) {
    _services.ResultLogger.LogLose(loseCondition);
    _services.Causes.AddModel({place, RestrictionType::None});
    _services.Causes.TryOpenRestrictionWindow();
}

void KitchenLoseConditionStrategyEventObserver::OnRestore(LoseCondition loseCondition) {
    if (loseCondition == LoseCondition::DisappointedVisitor) _services.MoodAssistant.ResetVisitorsMood();
    _services.Dishware.OnRestoreLose(loseCondition);
    if (loseCondition == LoseCondition::SpoiledDish) _services.Causes.RemoveRestrictionModel();
    GoOn(_services.Causes, {_services.PauseAvailable, _services.UpdateManager});
}

// ---- The limit is reached

void KitchenRestrictionStrategyEventObserver::Initialize() {
    IKitchenRestrictionStrategy* restriction = _services.Restrictions.Get();
    if (!restriction) return;
    using Self = KitchenRestrictionStrategyEventObserver;
    restriction->OnRestrictionFulfilled().SubscribeKeyed(this, &Self::OnRestrictionFulfilled);
    restriction->OnRestore().SubscribeKeyed(this, &Self::OnRestore);
    restriction->OnStopSpawnVisitors().SubscribeKeyed(this, &Self::OnStopSpawnVisitors);
}

void KitchenRestrictionStrategyEventObserver::OnStopSpawnVisitors() { _services.VisitorQueue.StopSpawnVisitors(); }

void KitchenRestrictionStrategyEventObserver::OnRestrictionFulfilled(RestrictionType type) {
    if (_services.WinCondition.IsWon()) return;
    if (_services.WinCondition.ConditionFulfilled()) {
        _services.Causes.RemoveRestrictionModel();
        return _services.WinCondition.Win();
    }
    _services.ResultLogger.LogRestriction(type);
    _services.Causes.AddModel({{}, type});
    _services.Causes.TryOpenRestrictionWindow();
}

void KitchenRestrictionStrategyEventObserver::OnRestore(RestrictionType type) {
    if (type == RestrictionType::Visitor) {
        _services.VisitorSlots.ReleaseSlots();
        _services.OrderQueue.CreateAdditionalOrders();
    } else {
        _services.OrderQueue.CreateOrders();
    }
    _services.VisitorQueue.ActivateQueue(false);
    _services.VisitorQueue.OnRestoreRestriction();
    GoOn(_services.Causes, {_services.PauseAvailable, _services.UpdateManager});
}
