#include "game/level/boosters/views/freezing_gameplay_view.h"

#include "engine/base/numbers.h"
#include "engine/scene/component_class.h"
#include "game/level/boosters/views/snow_animation.h"

COMPONENT(FreezingGameplayView)

void FreezingGameplayView::SetFreezing(bool isFreezing) {
    _timerBack->SetActive(isFreezing);
    _snow->SetSnow(isFreezing);
    _stateIcon->SetActive(!isFreezing);
    _buttonsBack->SetStandIn(isFreezing ? _snowyButtonsBack : PictureRef());
}

void FreezingGameplayView::SetTimeLeft(float seconds) { _timerText->SetText(std::to_string(Truncate(seconds))); }
