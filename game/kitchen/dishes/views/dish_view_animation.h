// Lets a dish fly to the visitor who wants it, and its picture in the order give way to a mark.
#pragma once
#include "engine/motion/tween.h"
#include "game/frame/time/pauseable.h"
#include "game/kitchen/visitors/custom_pool.h"

#include <memory>

class CheckmarkView;
class DishView;
class ISoundProvider;
class ITweenAnimationsWrapper;

// What the owner of a dish view needs for its animations. UnsubscribeThis comes last, when the
// owner has finished with the holder.
class IDishViewAnimationHolder {
public:
    virtual ~IDishViewAnimationHolder() = default;
    // The wait is in seconds and comes before the shrinking; the combo level is only passed on to
    // the mark.
    virtual void AnimateScaleToZero(int comboLevel, float waitFirst) = 0;
    /// In the world.
    virtual void FlyToBubble(Vector2 position, std::function<void()> onComplete) = 0;
    /// The view goes back to its pool.
    virtual void UnsubscribeThis() = 0;
};

// One object serves one view. It has a single sequence, which both animations assign and SetPause
// stops or continues.
class DishViewAnimationHolder final : public IDishViewAnimationHolder, public IPauseable, public Living {
public:
    // The mark may be null; the tweens and the sound provider are kept by reference and must
    // outlive the holder.
    DishViewAnimationHolder(DishView& dishView, CheckmarkView* checkMark, ITweenAnimationsWrapper& tweens,
                            ISoundProvider& soundProvider);
    void AnimateScaleToZero(int comboLevel, float waitFirst) override;
    void FlyToBubble(Vector2 position, std::function<void()> onComplete) override;
    void UnsubscribeThis() override;
    // Whoever handles this event is told by UnsubscribeThis that the holder wants no more pauses.
    Event<IPauseable&>& Unsubscribe() override { return _unsubscribe; }
    void SetPause(bool isPaused) override;

private:
    // Checked again when the shrinking ends, as the view may be gone by then.
    Ref<DishView> _animateAble;
    // Borrowed from the pool until UnsubscribeThis; null from then on.
    Ref<CheckmarkView> _checkMark;
    ITweenAnimationsWrapper& _tweenAnimationsWrapper;
    ISoundProvider& _soundProvider;
    Tween _sequence;
    Event<IPauseable&> _unsubscribe;
};

class IDishViewAnimationHolderFactory {
public:
    virtual ~IDishViewAnimationHolderFactory() = default;
    /// With a parent it is the picture of an order, and gets a mark there.
    virtual std::shared_ptr<IDishViewAnimationHolder> Create(DishView& dishView, SceneObject* parent) = 0;
};

// Keeps the services that all holders share, so a caller names only the view and its place.
class DishViewAnimationHolderFactory final : public IDishViewAnimationHolderFactory {
public:
    DishViewAnimationHolderFactory(ITweenAnimationsWrapper& tweens, IPauseableClientsController& pauseableClients,
                                   ISoundProvider& soundProvider, ICustomPool<CheckmarkView>& checkMarkPool)
        : _tweenAnimationsWrapper(tweens),
          _pauseableClientsController(pauseableClients),
          _soundProvider(soundProvider),
          _checkMarkPool(checkMarkPool) {}
    // The caller owns the result through the shared pointer and has to call UnsubscribeThis before
    // letting go of it.
    std::shared_ptr<IDishViewAnimationHolder> Create(DishView& dishView, SceneObject* parent) override;

private:
    ITweenAnimationsWrapper& _tweenAnimationsWrapper;
    IPauseableClientsController& _pauseableClientsController;
    ISoundProvider& _soundProvider;
    // Marks are taken from here; each goes back by its own BackToPool, not through the factory.
    ICustomPool<CheckmarkView>& _checkMarkPool;
};
