#include "game/ui/widgets/indicated_views.h"

#include "engine/scene/component_class.h"

COMPONENT(IndicatedView)
COMPONENT(ButtonIndicatedView)

void IndicatedView::SetIndicatorState(bool state) {
    for (const auto& object : _enabledIndicator)
        if (object) object->SetActive(state);
    for (const auto& object : _disabledIndicator)
        if (object) object->SetActive(!state);
}

void ButtonIndicatedView::SetIndicatorState(bool state) {
    if (_enabledIndicator) _enabledIndicator->Object().SetActive(state);
    if (_disabledIndicator) _disabledIndicator->Object().SetActive(!state);
    if (_textIndicator) _textIndicator->SetKey(state ? _onTextKey : _offTextKey);
}

void ButtonIndicatedView::SetInteractableState(bool) {
    auto* face = GetButton().Object().FindBelow<Image>(true);
    if (!face) return;
    for (const auto& indicator : {_enabledIndicator, _disabledIndicator})
        if (indicator) {
            indicator->SetColor(face->Color());
            indicator->SetVariant(GetButton().IsInteractable() ? "" : ".grey");
        }
}
