// A doughnut flies over the kitchen to the visitor whom it will serve.
#pragma once
#include "engine/motion/tween.h"
#include "engine/scene/object_reference.h"
#include "engine/scene/particles.h"

class IPrefabFactory;

/// One of them, for one flight.
class IngameBoosterView final : public Component {
public:
    /// To a point of the screen. The tween is over when it arrives; then it is gone by itself.
    Tween MoveToOrder(Vector2 target);
    void Describe(auto& field) {
        field("MoveDuration", _moveDuration);
        field("HideTime", _hideTime);
        field("HideParticles", _hideParticles);
    }

private:
    void Vanish();

    int _moveDuration = 1; // seconds
    float _hideTime = 0.5f;
    Ref<Particles> _hideParticles;
};

/// From where they fly.
class SuperDonutView final : public Component {
public:
    /// No tween without a template.
    Tween DoMoveToVisitor(IPrefabFactory& prefabFactory, Vector2 target);
    bool IsFly() const { return _flight.IsPlaying(); }
    void Describe(auto& field) { field("Parent", _parent, Required); }

private:
    Ref<SceneObject> _parent;
    Tween _flight;
};

/// The view belongs to a window that comes and goes.
class ISuperDonutViewProxy {
public:
    virtual ~ISuperDonutViewProxy() = default;
    virtual void SetView(SuperDonutView& view) = 0;
    virtual Tween DoMoveToVisitor(Vector2 target) = 0;
    virtual bool IsFly() const = 0;
};

class SuperDonutViewProxy final : public ISuperDonutViewProxy {
public:
    explicit SuperDonutViewProxy(IPrefabFactory& prefabFactory) : _prefabFactory(prefabFactory) {}
    void SetView(SuperDonutView& view) override { _view = &view; }
    Tween DoMoveToVisitor(Vector2 target) override {
        return _view ? _view->DoMoveToVisitor(_prefabFactory, target) : Tween();
    }
    bool IsFly() const override { return _view && _view->IsFly(); }

private:
    IPrefabFactory& _prefabFactory;
    Ref<SuperDonutView> _view;
};
