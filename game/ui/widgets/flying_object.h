// Rewards that fly over the screen to the counter to which they belong.
//
//     star->DoFly(questPlace, counterPlace, [this] { ShowStars(); });
//
// A stream of them comes from an emitter in a window's template; the receiver lights up with each one that arrives:
//
//     "FlyingObjectEmitter": { "Template": "effects/flying-coin", "Count": 5, "Receiver": "Coins" }
#pragma once
#include "engine/base/events.h"
#include "engine/motion/tween.h"
#include "engine/scene/object_reference.h"
#include "engine/scene/particles.h"
#include "engine/scene/template_reference.h"
#include "engine/ui/image.h"

/// One that flies once. Two different easings bend its way.
class FlyingObject final : public Component {
public:
    // Between points of the world, or of the screen.
    Tween DoFly(Vector2 start, Vector2 finish, std::function<void()> callback = {}) {
        return DoFly(start, finish, _xEase, _yEase, std::move(callback));
    }
    Tween DoFly(Vector2 start, Vector2 finish, Ease xEase, Ease yEase, std::function<void()> callback = {});

    void Describe(auto& field) {
        field("Duration", _duration);
        field("HideDuration", _hideDuration);
        field("XEase", _xEase);
        field("YEase", _yEase);
        field("DestroyOnComplete", _destroyOnComplete);
        field("HideParticles", _hideParticles);
    }

private:
    void Vanish();

    float _duration = 0.1f;
    float _hideDuration = 0.1f; // when particles show where it was
    Ease _xEase = Ease::Linear, _yEase = Ease::Linear;
    bool _destroyOnComplete = true;
    Ref<Particles> _hideParticles;
};

class FlyingObjectReceiver final : public Component {
public:
    void DoShine();
    Vector2 TargetPosition() const { return _scalingTransform->Position().XY(); }

    void OnFieldsRead() override;
    void Describe(auto& field) {
        field("Target", _scalingTransform);
        field("Glow", _glowImage);
        field("GlowAlpha", _glowAlpha);
        field("MaxScale", _maxScale);
        field("ShineDuration", _shineDuration);
    }

private:
    Ref<SceneObject> _scalingTransform; // its own object, unless another one is named
    Ref<Image> _glowImage;
    float _glowAlpha = 0.4f;
    float _maxScale = 1.2f;
    float _shineDuration = 0.2f;
    Tween _sequence;
};

class FlyingObjectEmitter final : public Component {
public:
    void Emit() { Emit(_emittingCount); }
    void Emit(int count) { Emit(count, _flyingObjectReceiver.Get()); }
    void Emit(int count, FlyingObjectReceiver* receiver);

    // The first one leaves, the last one leaves, the last one has arrived.
    Event<> StartEmit, FinishEmit, FinishFly;
    // Any of them.
    Event<> OneStartFly, OneFinishFly;

    void Describe(auto& field) {
        field("Template", _flyingObjectPrefab);
        field("Count", _emittingCount);
        field("Receiver", _flyingObjectReceiver);
        field("BeginScale", _beginScale);
        field("EndScale", _endScale);
        field("Rotation", _rotation);
        field("FlyDuration", _flyDuration);
        field("Delay", _delayBetweenObjects);
        field("XEase", _xEase);
        field("YEase", _yEase);
        field("DestroyAfter", _destroyAfterTime);
    }

private:
    void EmitOne(Vector2 finish, const Ref<FlyingObjectReceiver>& receiver, bool isLast);

    TemplateReference _flyingObjectPrefab;
    int _emittingCount = 1;
    Ref<FlyingObjectReceiver> _flyingObjectReceiver;
    float _beginScale = 1, _endScale = 1;
    int _rotation = 0; // degrees on the way
    float _flyDuration = 0.5f;
    float _delayBetweenObjects = 0.2f;
    Ease _xEase = Ease::Linear, _yEase = Ease::InCirc;
    float _destroyAfterTime = 2; // when it has landed, and is not seen any more
};
