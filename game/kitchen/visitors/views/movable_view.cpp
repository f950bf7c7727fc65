#include "game/kitchen/visitors/views/movable_view.h"

#include "engine/scene/component_class.h"
#include "game/level/boosters/freeze_booster.h"

#include <algorithm>

COMPONENT(SceneObjectMovableView)

namespace {
constexpr float Near = 1e-5f;
}

void SceneObjectMovableView::Move(Vector2 position, float duration, std::function<void()> callback, bool toExit) {
    _targetPosition = position;
    _initialPosition = Object().Position().XY();
    _totalMoveTime = duration;
    _spendTime = 0;
    _onMoveComplete = std::move(callback);
    _inMoveToExit = toExit;
    _immediateComplete = false;
    _isThere = Distance(_initialPosition, position) < Near;
    _inMove = true;
}

void SceneObjectMovableView::Complete() {
    Object().SetPosition(_targetPosition);
    _immediateComplete = true;
}

void SceneObjectMovableView::Tick(float deltaTime) {
    if (!_inMove) return;
    if (!_inMoveToExit && _freezeBoosterObserver && _freezeBoosterObserver->IsFreezeBoosterUsed()) return;
    if (_isThere || _immediateComplete) {
        _immediateComplete = false;
        _inMove = false;
        if (auto callback = _onMoveComplete) callback(); // it may move the view on
        return;
    }
    _spendTime += deltaTime;
    float share = _totalMoveTime > 0 ? std::min(_spendTime / _totalMoveTime, 1.0f) : 1;
    _isThere = share == 1;
    Object().SetPosition(_isThere ? _targetPosition : Lerp(_initialPosition, _targetPosition, share));
}
