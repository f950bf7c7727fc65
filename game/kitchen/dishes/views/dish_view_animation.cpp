/*
 * Runs the two animations of a dish view as sequences of tweens: shrinking it in the order until a
 * mark takes its place, or flying it to a visitor. The factory takes a mark from the pool where
 * one is needed and registers the holder for pauses; UnsubscribeThis undoes both.
 */
#include "game/kitchen/dishes/views/dish_view_animation.h"

#include "game/frame/log/logger.h"
#include "game/frame/sound/sound_provider.h"
#include "game/frame/views/tween_animations_wrapper.h"
#include "game/kitchen/dishes/views/dish_view.h"
#include "game/kitchen/visitors/views/checkmark_view.h"

DishViewAnimationHolder::DishViewAnimationHolder(DishView& dishView, CheckmarkView* checkMark,
                                                 ITweenAnimationsWrapper& tweens, ISoundProvider& soundProvider)
    : _animateAble(&dishView), _checkMark(checkMark), _tweenAnimationsWrapper(tweens), _soundProvider(soundProvider) {}

void DishViewAnimationHolder::AnimateScaleToZero(int comboLevel, float waitFirst) {
    _sequence =
        Sequence(this)
            .Wait(waitFirst)
            .Append(_tweenAnimationsWrapper.SetScale(_animateAble, 0, _tweenAnimationsWrapper.DishFlyDuration()))
            .Then([this, comboLevel] {
                // Runs after the wait and the shrinking: a wait of 0.5 and a flight duration of
                // 0.3 make 0.8 seconds. Without a mark there is no sound either.
                if (!_checkMark) return Logger::LogError("Нет галки");
                if (_animateAble) _checkMark->Show(comboLevel, _animateAble->Object());
                _soundProvider.PlaySound(SoundGroup::DishCheckbox);
            });
}

void DishViewAnimationHolder::FlyToBubble(Vector2 position, std::function<void()> onComplete) {
    constexpr float SizeAtArrival = 0.8f;
    float duration = _tweenAnimationsWrapper.DishFlyDuration();
    // Off its parent, the view no longer moves or scales with it on the way.
    _animateAble->Object().SetParent(nullptr);
    _sequence =
        Sequence(this)
            .Append(_tweenAnimationsWrapper.Movement(_animateAble, position, duration))
            .Join(_tweenAnimationsWrapper.SetScale(_animateAble, SizeAtArrival * _animateAble->OrderScale(), duration))
            .Then(std::move(onComplete));
}

void DishViewAnimationHolder::SetPause(bool isPaused) {
    if (isPaused)
        _sequence.Pause();
    else
        _sequence.Play();
}

void DishViewAnimationHolder::UnsubscribeThis() {
    _unsubscribe(*this);
    if (_checkMark) _checkMark->BackToPool();
    // A second call then cannot give the same mark back twice.
    _checkMark = nullptr;
}

std::shared_ptr<IDishViewAnimationHolder> DishViewAnimationHolderFactory::Create(DishView& dishView,
                                                                                 SceneObject* parent) {
    // Without a parent there is no mark, so such a holder is for FlyToBubble.
    CheckmarkView* checkMark = parent ? _checkMarkPool.GetObject("") : nullptr;
    if (checkMark) checkMark->Object().SetParent(parent, KeepPlace::Nothing);
    auto holder =
        std::make_shared<DishViewAnimationHolder>(dishView, checkMark, _tweenAnimationsWrapper, _soundProvider);
    // The controller gets a plain pointer, which does not keep the holder alive.
    _pauseableClientsController.AddClient(holder.get());
    return holder;
}
