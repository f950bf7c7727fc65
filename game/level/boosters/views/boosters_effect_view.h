// The signs of active boosters on an appliance or an order. Each has those that it needs.
#pragma once
#include "engine/scene/object_reference.h"
#include "engine/scene/particles.h"
#include "game/level/boosters/booster_state.h"

class BoostersEffectView final : public Component, public IBoostersEffectView {
public:
    void ActivateBoosterEffect(KitchenBoosterType boosterType, bool state) override;
    void HideAllEffects() override;
    void Describe(auto& field) {
        field("NoSpoil", _noSpoil);
        field("DoubleMoney", _doubleMoney);
        field("NiceMusic", _niceMusic);
        field("ImmediateCook", _immediateCook);
        field("ImmediateCookEffect", _immediateCookEffect);
    }

private:
    Ref<SceneObject> _noSpoil, _doubleMoney, _niceMusic, _immediateCook;
    Ref<Particles> _immediateCookEffect;
};
