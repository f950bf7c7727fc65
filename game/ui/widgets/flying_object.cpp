#include "game/ui/widgets/flying_object.h"

#include "engine/base/log.h"
#include "engine/scene/component_class.h"
#include "engine/scene/object_motion.h"

COMPONENT(FlyingObject)
COMPONENT(FlyingObjectReceiver)
COMPONENT(FlyingObjectEmitter)

// ---- One

Tween FlyingObject::DoFly(Vector2 start, Vector2 finish, Ease xEase, Ease yEase, std::function<void()> callback) {
    Object().SetPosition(start);
    return Sequence(this)
        .Append(MoveXTo(this, finish.X, _duration).Easing(xEase))
        .Join(MoveYTo(this, finish.Y, _duration).Easing(yEase))
        .Then([this, life = SignOfLife(), callback = std::move(callback)] {
            if (callback) callback();
            if (life.IsAlive() && _destroyOnComplete) Vanish();
        });
}

void FlyingObject::Vanish() {
    if (!_hideParticles) return Object().Destroy();
    _hideParticles->Play();
    ScaleTo(this, 0, _hideDuration).Then([this] { Object().Destroy(); });
}

// ---- Where they arrive

void FlyingObjectReceiver::OnFieldsRead() {
    if (!_scalingTransform) _scalingTransform = &Object();
}

void FlyingObjectReceiver::DoShine() {
    constexpr float ChangeSeconds = 0.2f;
    Moved<Drawn> glow(_glowImage.Get());
    _sequence.Kill();
    _sequence = Sequence(this)
                    .Append(ScaleTo(_scalingTransform, _maxScale, ChangeSeconds))
                    .Join(FadeTo(glow, _glowAlpha, ChangeSeconds))
                    .Wait(_shineDuration)
                    .Append(ScaleTo(_scalingTransform, 1, ChangeSeconds))
                    .Join(FadeTo(glow, 0, ChangeSeconds));
}

// ---- Many

void FlyingObjectEmitter::Emit(int count, FlyingObjectReceiver* receiver) {
    const SceneObject* prefab = _flyingObjectPrefab.Get();
    if (!prefab) return Log::Warning("Flying Object Prefab is NULL.");
    if (!receiver) return Log::Warning("Receiver is NULL.");
    Vector2 finish = receiver->TargetPosition();
    StartEmit();
    Tween stream = Sequence(this);
    for (int i = 0; i < count; i++) {
        if (i > 0) stream.Wait(_delayBetweenObjects);
        stream.Append([this, finish, target = Ref<FlyingObjectReceiver>(receiver), isLast = i + 1 == count] {
            if (isLast) FinishEmit();
            EmitOne(finish, target, isLast);
        });
    }
    if (count == 0) stream.Wait(_flyDuration).Then([this] { FinishFly(); });
}

void FlyingObjectEmitter::EmitOne(Vector2 finish, const Ref<FlyingObjectReceiver>& receiver, bool isLast) {
    OneStartFly();
    SceneObject& flying = _flyingObjectPrefab.Get()->CopyTo(*Object().Scene(), &Object().Topmost());
    flying.SetPosition(Object().Position().XY());
    flying.SetLocalScale(_beginScale);
    ScaleTo(flying, _endScale, _flyDuration).Easing(Ease::Linear);
    MoveXTo(flying, finish.X, _flyDuration).Easing(_xEase);
    if (_rotation != 0) TurnBy(flying, static_cast<float>(_rotation), _flyDuration).Easing(Ease::Linear);
    // It arrives also when its emitter is gone.
    MoveYTo(flying, finish.Y, _flyDuration)
        .Easing(_yEase)
        .Then([&flying, receiver, isLast, after = _destroyAfterTime, emitter = Ref<FlyingObjectEmitter>(this)] {
            if (receiver) receiver->DoShine();
            ScaleTo(flying, 0, 0.2f);
            flying.Destroy(after);
            if (emitter) emitter->OneFinishFly();
            if (emitter && isLast) emitter->FinishFly();
        });
}
