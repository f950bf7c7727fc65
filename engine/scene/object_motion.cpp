/*
 * Builds tweens for scene objects, drawn things and canvas groups out of a small set of
 * properties. Each property pairs a way to read a value with a way to write it, and each function
 * unwraps its target and hands it to the property that fits, together with the end value and the
 * time. The target may be null when its holder was empty, and is passed on as it is. Tweens that
 * write the same value work against each other, while those on separate axes can run side by side.
 */
#include "engine/scene/object_motion.h"

#include "engine/motion/property.h"

namespace {

// The properties are constants, so they are ready even for code that runs while other statics are
// being constructed.
constexpr Property position([](SceneObject& object) { return object.Position().XY(); },
                            [](SceneObject& object, Vector2 place) { object.SetPosition(place); });
// The other coordinate is read afresh at every write, not remembered from the start. So MoveXTo
// and MoveYTo can run on one object at once, with different times and easings, and neither undoes
// the other.
constexpr Property positionX([](SceneObject& object) { return object.Position().X; },
                             [](SceneObject& object, float x) { object.SetPosition(Vector2{x, object.Position().Y}); });
constexpr Property positionY([](SceneObject& object) { return object.Position().Y; },
                             [](SceneObject& object, float y) { object.SetPosition(Vector2{object.Position().X, y}); });
// Relative to the object above, so a tween on it goes along when that object itself moves.
constexpr Property localPosition([](SceneObject& object) { return object.LocalPosition().XY(); },
                                 [](SceneObject& object, Vector2 place) { object.SetLocalPosition(place); });
constexpr Property localX([](SceneObject& object) { return object.LocalPosition().X; },
                          [](SceneObject& object, float x) {
                              object.SetLocalPosition(Vector2{x, object.LocalPosition().Y});
                          });
constexpr Property localY([](SceneObject& object) { return object.LocalPosition().Y; },
                          [](SceneObject& object, float y) {
                              object.SetLocalPosition(Vector2{object.LocalPosition().X, y});
                          });
constexpr Property scale([](SceneObject& object) { return object.LocalScale(); },
                         [](SceneObject& object, Vector2 size) { object.SetLocalScale(size); });
constexpr Property scaleX([](SceneObject& object) { return object.LocalScale().X; },
                          [](SceneObject& object, float x) { object.SetLocalScale({x, object.LocalScale().Y}); });
constexpr Property scaleY([](SceneObject& object) { return object.LocalScale().Y; },
                          [](SceneObject& object, float y) { object.SetLocalScale({object.LocalScale().X, y}); });
// The angle is the object's own, apart from any turn of the objects above.
constexpr Property rotation(&SceneObject::LocalRotation, &SceneObject::SetLocalRotation);

// Writes the whole colour, alpha included, so ColorTo and FadeTo on the same piece get in each
// other's way.
constexpr Property color(&Drawn::Color, &Drawn::SetColor);
// SetAlpha goes through SetColor, so each step that really changes the alpha also raises the look
// version.
constexpr Property alpha([](Drawn& drawn) { return drawn.Color().A; }, &Drawn::SetAlpha);
// Changes no look version of the pieces below; DrawItems asks for the group's alpha each time it
// draws.
constexpr Property groupAlpha(&CanvasGroup::Alpha, &CanvasGroup::SetAlpha);

} // namespace

Tween MoveTo(Moved<SceneObject> object, Vector2 place, float seconds) {
    return position.To(object.Get(), place, seconds);
}
Tween MoveXTo(Moved<SceneObject> object, float x, float seconds) { return positionX.To(object.Get(), x, seconds); }
Tween MoveYTo(Moved<SceneObject> object, float y, float seconds) { return positionY.To(object.Get(), y, seconds); }
Tween MoveAlong(Moved<SceneObject> object, CubicPath path, float seconds) {
    return position.Along(object.Get(), std::move(path), seconds);
}
Tween JumpTo(Moved<SceneObject> object, Vector2 place, float height, int jumps, float seconds) {
    return position.Jump(object.Get(), place, height, jumps, seconds);
}

// The end is a place in the parent's points, not a distance: from (10, 0), a `place` of (40, 0)
// moves by 30.
Tween MoveLocalTo(Moved<SceneObject> object, Vector2 place, float seconds) {
    return localPosition.To(object.Get(), place, seconds);
}
Tween MoveLocalXTo(Moved<SceneObject> object, float x, float seconds) { return localX.To(object.Get(), x, seconds); }
Tween MoveLocalYTo(Moved<SceneObject> object, float y, float seconds) { return localY.To(object.Get(), y, seconds); }
Tween JumpLocalTo(Moved<SceneObject> object, Vector2 place, float height, int jumps, float seconds) {
    return localPosition.Jump(object.Get(), place, height, jumps, seconds);
}
// Acts on the local place, so the swing rides along with a parent that moves meanwhile.
Tween PunchPosition(Moved<SceneObject> object, Vector2 by, float seconds, int vibrations, float elasticity) {
    return localPosition.Punch(object.Get(), by, seconds, vibrations, elasticity);
}

// The braces make a Vector2, which selects the overload below. Both axes end at the same size: a
// scale of (2, 1) with a `size` of 0.5 ends at (0.5, 0.5), so uneven proportions are lost. To keep
// them, multiply the present scale and pass the vector, as IdleMotion does.
Tween ScaleTo(Moved<SceneObject> object, float size, float seconds) { return ScaleTo(object, {size, size}, seconds); }
Tween ScaleTo(Moved<SceneObject> object, Vector2 size, float seconds) { return scale.To(object.Get(), size, seconds); }
Tween ScaleXTo(Moved<SceneObject> object, float size, float seconds) { return scaleX.To(object.Get(), size, seconds); }
Tween ScaleYTo(Moved<SceneObject> object, float size, float seconds) { return scaleY.To(object.Get(), size, seconds); }
Tween PunchScale(Moved<SceneObject> object, Vector2 by, float seconds, int vibrations, float elasticity) {
    return scale.Punch(object.Get(), by, seconds, vibrations, elasticity);
}

// The end is an angle: from 350 to 10 degrees it turns on by 20, not back by 340.
Tween TurnTo(Moved<SceneObject> object, float degrees, float seconds) {
    return rotation.TurnTo(object.Get(), degrees, seconds);
}
// The amount is a difference: 360 makes one full turn, where TurnTo to the same angle would have
// no way to go.
Tween TurnBy(Moved<SceneObject> object, float degrees, float seconds) {
    return rotation.By(object.Get(), degrees, seconds);
}
Tween PunchRotation(Moved<SceneObject> object, float by, float seconds, int vibrations, float elasticity) {
    return rotation.Punch(object.Get(), by, seconds, vibrations, elasticity);
}
Tween ShakeRotation(Moved<SceneObject> object, float strength, float seconds, int vibrations, float randomness) {
    return rotation.Shake(object.Get(), strength, seconds, vibrations, randomness);
}

Tween ColorTo(Moved<Drawn> drawn, Color end, float seconds) { return color.To(drawn.Get(), end, seconds); }
// Fades this one piece by its own colour; the overload for CanvasGroup fades everything below the
// group's object and multiplies with the groups above.
Tween FadeTo(Moved<Drawn> drawn, float end, float seconds) { return alpha.To(drawn.Get(), end, seconds); }
Tween FadeTo(Moved<CanvasGroup> group, float end, float seconds) { return groupAlpha.To(group.Get(), end, seconds); }
