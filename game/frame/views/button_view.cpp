/*
 * Finds the button and label that the fields left empty, the button first because the label is
 * sought below it.
 */
#include "game/frame/views/button_view.h"

#include "engine/scene/component_class.h"

COMPONENT(ButtonView)

void ButtonView::OnFieldsRead() {
    if (!_button) _button = Object().Find<Button>();
    if (_button && !_buttonText) _buttonText = _button->Object().FindBelow<Label>(true);
}
