// Walks a scene object to a place, in game time. While the Freezing booster holds the level it stands still, unless it
// is on its way out.
#pragma once
#include "engine/base/geometry.h"
#include "engine/scene/component.h"
#include "game/frame/time/tickable.h"

#include <functional>

class IFreezeBoosterObserver;

class SceneObjectMovableView final : public Component, public virtual ICustomTickableObject {
public:
    void Initialize(IFreezeBoosterObserver& freezeBoosterObserver) { _freezeBoosterObserver = &freezeBoosterObserver; }
    /// Calls back in the tick after the one in which it has arrived.
    void Move(Vector2 position, float duration, std::function<void()> callback, bool toExit);
    /// Arrives at once.
    void Complete();

    Event<ICustomTickableObject&>& OnRelease() override { return _onRelease; }
    void Tick(float deltaTime) override;
    void Release() override { _onRelease(*this); }

    void OnDestroyed() override { Release(); }
    void Describe(auto&) {}

private:
    bool _inMove = false;
    bool _inMoveToExit = false;
    bool _immediateComplete = false;
    bool _isThere = false; // the next tick ends the move
    float _totalMoveTime = 0;
    float _spendTime = 0;
    Vector2 _initialPosition, _targetPosition;
    std::function<void()> _onMoveComplete;
    IFreezeBoosterObserver* _freezeBoosterObserver = nullptr; // lives as long as the scene
    Event<ICustomTickableObject&> _onRelease;
};
