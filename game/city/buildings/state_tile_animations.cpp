#include "game/city/buildings/state_tile_animations.h"

#include "engine/scene/object_motion.h"
#include "engine/scene/templates.h"

namespace {

/// Out of the ground, and a little too far.
void Grow(SceneObject& tile, float delay, float seconds) {
    tile.SetLocalScale({0.6f, 0});
    ScaleXTo(tile, 1, seconds).Easing(Ease::OutBack).Delay(delay);
    ScaleYTo(tile, 1, seconds).Easing(Ease::OutBack).Delay(delay);
}

/// Beside the tile: so it keeps its size when that shrinks, and stays when that goes.
void ShowParticles(const StateTileAnimationModel& model, SceneObject& parent, Vector3 place) {
    SceneObject* effect = Templates::Make("city/changes/" + NameOf(model.AnimationType), *parent.Scene(), &parent);
    if (!effect) return;
    effect->SetPosition(place + model.Offset);
    effect->Destroy(model.Duration);
}

void Play(const StateTileAnimationModel& model, float delay, SceneObject& tile) {
    using Kind = StateableTileAnimation;
    switch (model.AnimationType) {
    case Kind::None:
    case Kind::RiseUpSmall: // only take their time
    case Kind::RiseUpBig: return;
    case Kind::ScaleToOne: return Grow(tile, delay, model.Duration);
    case Kind::ScaleToZero: ScaleTo(tile, 0, model.Duration).Easing(Ease::InBack).Delay(delay); return;
    default:
        Sequence(tile.Parent())
            .Wait(delay)
            .Append([model, parent = Ref<SceneObject>(tile.Parent()), place = tile.Position()] {
                ShowParticles(model, *parent, place);
            });
    }
}

} // namespace

float LengthOf(const std::vector<StateAnimationBlock>& blocks) {
    float length = 0;
    for (const StateAnimationBlock& block : blocks) length += block.Delay + block.FullDuration;
    return length;
}

void PlayStateTileAnimations(const std::vector<StateAnimationBlock>& blocks, SceneObject& tile) {
    float begin = 0;
    for (const StateAnimationBlock& block : blocks) {
        begin += block.Delay;
        for (const StateTileAnimationModel& model : block.AnimationModels) Play(model, begin + model.Delay, tile);
        begin += block.FullDuration;
    }
}
