#include "game/economy/reward_item_view.h"

#include "engine/scene/component_class.h"
#include "engine/scene/particles.h"
#include "engine/ui/image.h"
#include "engine/ui/ui_motion.h"

COMPONENT(RewardAnimationItemView)

static constexpr float GoneAfter = 1; // when its trail has faded

void RewardAnimationItemView::OnFieldsRead() {
    if (!_rectTransform) _rectTransform = &UiRect::Of(Object());
}

void RewardAnimationItemView::Init(const RewardAnimationModel& model, IRewardAnimationMediator* mediator) {
    _mediator = mediator;
    _delay = model.Delay;
    _rotation = model.Rotation;
    _rectTransform->Object().SetPosition(model.Position);
    _viewTransform->SetSize(model.Rect.Size());
    int count = model.ShopProduct.Count;
    if (_countText) _countText->SetText(count > 0 ? std::to_string(count) : ""); // one of many tells nothing
    if (_infinityIcon) _infinityIcon->SetActive(model.NeedShowInfinityIcon());
    Object().SetActive(false);
}

void RewardAnimationItemView::PlayAnimation(std::function<void()> onFinish) {
    _sequence.Kill();
    Object().SetActive(true);
    _sequence = Sequence(this);
    if (_countText) _sequence.Append(FadeTo(_countText, 0, 0.3f));
    if (_mediator)
        FlyTo(*_mediator);
    else
        FadeAway();
    _sequence.Then(std::move(onFinish));
}

void RewardAnimationItemView::FlyTo(IRewardAnimationMediator& target) {
    constexpr float GrowTime = 0.3f, Larger = 1.2f;
    Vector2 size = _viewTransform->Size(), targetSize = target.TargetTransform().Size();
    Vector2 landingScale{size.X > 0 ? targetSize.X / size.X : 1, size.Y > 0 ? targetSize.Y / size.Y : 1};
    _start = _rectTransform->Object().Position().XY();
    _sequence.Append(ResizeTo(_viewTransform, size * Larger, GrowTime))
        .Append(ResizeTo(_viewTransform, size, GrowTime))
        .Append([this] {
            if (_mediator) LeaveFor(*_mediator);
        });
    if (_delay > 0) _sequence.Wait(_delay);
    _sequence.Append(TweenNumber(this, 0, 1, _moveTime, [this](float share) { MoveTowards(share); }))
        .Join(ScaleTo(_viewTransform, landingScale, _moveTime));
    if (_rotation != 0)
        _sequence.Join(TurnBy(_viewTransform, static_cast<float>(_rotation), _moveTime).Easing(Ease::Linear));
    _sequence.Append([this] { Vanish(); }).Append(target.OnAnimationComplete());
}

void RewardAnimationItemView::LeaveFor(IRewardAnimationMediator& target) {
    _rectTransform->Object().SetParent(&target.ParentTransform().Object());
    if (!_trailParticleSystem) return;
    _trailParticleSystem->Object().SetActive(true);
    _trailParticleSystem->Play();
}

/// A target that has gone is reached where it was last.
void RewardAnimationItemView::MoveTowards(float share) {
    if (_mediator) _finish = _mediator->TargetTransform().WorldPoint({0.5f, 0.5f});
    Vector2 way = _finish - _start;
    _rectTransform->Object().SetPosition(_start +
                                         Vector2(way.X * Eased(_xMoveEase, share), way.Y * Eased(_yMoveEase, share)));
}

void RewardAnimationItemView::FadeAway() {
    _sequence.Append(ScaleTo(_viewTransform, 0, _moveTime).Easing(Ease::InBack))
        .Join(FadeTo(_viewTransform->Object().Find<Image>(), 0, _moveTime).Easing(Ease::InSine))
        .Append([this] { Vanish(); });
}

void RewardAnimationItemView::Vanish() {
    _viewTransform->Object().SetActive(false);
    if (_trailParticleSystem) _trailParticleSystem->Stop();
    Object().Destroy(GoneAfter);
}
