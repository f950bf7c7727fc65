#include "game/level/boosters/views/boosters_effect_view.h"

#include "engine/scene/component_class.h"

COMPONENT(BoostersEffectView)

static void Show(const Ref<SceneObject>& sign, bool isShown) {
    if (sign) sign->SetActive(isShown);
}

void BoostersEffectView::ActivateBoosterEffect(KitchenBoosterType boosterType, bool state) {
    switch (boosterType) {
    case KitchenBoosterType::NoSpoil: return Show(_noSpoil, state);
    case KitchenBoosterType::DoubleMoney: return Show(_doubleMoney, state);
    case KitchenBoosterType::NiceMusic: return Show(_niceMusic, state);
    case KitchenBoosterType::ImmediateCook:
        Show(_immediateCook, state);
        if (_immediateCookEffect) _immediateCookEffect->Restart();
        return;
    default: return;
    }
}

void BoostersEffectView::HideAllEffects() {
    for (const auto& sign : {_noSpoil, _doubleMoney, _niceMusic, _immediateCook}) Show(sign, false);
}
