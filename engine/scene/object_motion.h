// Movements of scene objects and of what is drawn, as one-liners.
//
//     MoveTo(_icon, target, 0.3f).Easing(Ease::OutBack);
//     Sequence(this).Append(ScaleTo(_star, 1, 0.2f)).Join(FadeTo(_glow, 0.5f, 0.2f));
//
// They take an object, a component or a Ref to one, and are "no tween" when it is gone. See engine/motion/tween.h for
// all that can be said about a tween.
#pragma once
#include "engine/motion/curve.h"
#include "engine/motion/tween.h"
#include "engine/scene/draw_list.h"
#include "engine/scene/scene_object.h"

#include <type_traits>

/// Who is moved: any way of holding a T, or nobody.
template <class T>
class Moved {
public:
    Moved(T* target) : _target(target) {}
    Moved(T& target) : _target(&target) {}
    template <class U>
        requires std::is_convertible_v<U*, T*>
    Moved(const Ref<U>& target) : _target(target.Get()) {}
    T* Get() const { return _target; }

private:
    T* _target;
};

/// A component stands for its object.
template <>
class Moved<SceneObject> {
public:
    Moved(SceneObject* object) : _object(object) {}
    Moved(SceneObject& object) : _object(&object) {}
    Moved(const Component* component) : _object(component ? &component->Object() : nullptr) {}
    Moved(const Component& component) : _object(&component.Object()) {}
    template <class U>
        requires std::is_convertible_v<U*, SceneObject*> || std::is_convertible_v<U*, const Component*>
    Moved(const Ref<U>& target) : Moved(target.Get()) {}
    SceneObject* Get() const { return _object; }

private:
    SceneObject* _object;
};

// In the world, or on the canvas; the depth stays.
Tween MoveTo(Moved<SceneObject> object, Vector2 position, float seconds);
Tween MoveXTo(Moved<SceneObject> object, float x, float seconds);
Tween MoveYTo(Moved<SceneObject> object, float y, float seconds);
Tween MoveAlong(Moved<SceneObject> object, CubicPath path, float seconds);
Tween JumpTo(Moved<SceneObject> object, Vector2 position, float height, int jumps, float seconds);

// In the points of the object above.
Tween MoveLocalTo(Moved<SceneObject> object, Vector2 position, float seconds);
Tween MoveLocalXTo(Moved<SceneObject> object, float x, float seconds);
Tween MoveLocalYTo(Moved<SceneObject> object, float y, float seconds);
Tween JumpLocalTo(Moved<SceneObject> object, Vector2 position, float height, int jumps, float seconds);
/// Swings by so much and back to rest.
Tween PunchPosition(Moved<SceneObject> object, Vector2 by, float seconds, int vibrations = 10, float elasticity = 1);

Tween ScaleTo(Moved<SceneObject> object, float scale, float seconds);
Tween ScaleTo(Moved<SceneObject> object, Vector2 scale, float seconds);
Tween ScaleXTo(Moved<SceneObject> object, float scale, float seconds);
Tween ScaleYTo(Moved<SceneObject> object, float scale, float seconds);
Tween PunchScale(Moved<SceneObject> object, Vector2 by, float seconds, int vibrations = 10, float elasticity = 1);

/// The shortest way.
Tween TurnTo(Moved<SceneObject> object, float degrees, float seconds);
/// By as many degrees as wanted, full turns included; against the clock.
Tween TurnBy(Moved<SceneObject> object, float degrees, float seconds);
Tween PunchRotation(Moved<SceneObject> object, float by, float seconds, int vibrations = 10, float elasticity = 1);
/// Swings at random and comes to rest.
Tween ShakeRotation(Moved<SceneObject> object, float strength, float seconds, int vibrations = 10,
                    float randomness = 90);

Tween ColorTo(Moved<Drawn> drawn, Color color, float seconds);
Tween FadeTo(Moved<Drawn> drawn, float alpha, float seconds);
Tween FadeTo(Moved<CanvasGroup> group, float alpha, float seconds);
