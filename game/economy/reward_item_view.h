// One reward on its way. It grows a little where it is shown, flies to its target even when that moves, and lets it
// light up; without a target it fades where it stands.
//
// All kinds are the template "effects/flying-reward" with another picture.
#pragma once
#include "engine/scene/object_reference.h"
#include "engine/scene/particles.h"
#include "engine/ui/label.h"
#include "game/economy/reward_animations.h"

class RewardAnimationItemView : public Component, public IRewardAnimationItemView, public ITimeScalable {
public:
    /// No mediator: it has no target.
    virtual void Init(const RewardAnimationModel& model, IRewardAnimationMediator* mediator);
    void PlayAnimation(std::function<void()> onFinish) override;
    SceneObject& Transform() const override { return Object(); }
    void SetTimeScale(float factor) override { _sequence.Speed(factor); }

    void OnFieldsRead() override;
    void Describe(auto& field) {
        field("Count", _countText);
        field("Root", _rectTransform);
        field("View", _viewTransform, Required);
        field("InfinityIcon", _infinityIcon);
        field("MoveTime", _moveTime);
        field("Trail", _trailParticleSystem);
        field("XMoveEase", _xMoveEase);
        field("YMoveEase", _yMoveEase);
    }

protected:
    Label* CountText() const { return _countText.Get(); }

private:
    void FlyTo(IRewardAnimationMediator& target);
    void LeaveFor(IRewardAnimationMediator& target);
    void MoveTowards(float share);
    void FadeAway();
    void Vanish();

    Ref<Label> _countText;
    Ref<UiRect> _rectTransform; // its own, unless another one is named
    Ref<UiRect> _viewTransform;
    Ref<SceneObject> _infinityIcon;
    float _moveTime = 0.6f;
    Ref<Particles> _trailParticleSystem;
    Ease _xMoveEase = Ease::Linear, _yMoveEase = Ease::InCubic;

    Ref<IRewardAnimationMediator> _mediator;
    Tween _sequence;
    float _delay = 0;
    int _rotation = 0;
    Vector2 _start, _finish;
};
