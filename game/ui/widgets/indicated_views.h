// Things that show whether something is on or off.
#pragma once
#include "engine/scene/object_reference.h"
#include "engine/ui/button.h"
#include "engine/ui/label.h"
#include "game/frame/views/button_view.h"

class IndicatedView final : public Component {
public:
    void SetIndicatorState(bool state);
    void Describe(auto& field) {
        field("On", _enabledIndicator);
        field("Off", _disabledIndicator);
    }

private:
    std::vector<Ref<SceneObject>> _enabledIndicator, _disabledIndicator;
};

/// A button that says it itself.
class ButtonIndicatedView final : public ButtonView {
public:
    void SetIndicatorState(bool state);
    /// Its signs look like the button: they do not shine on a grey one.
    void SetInteractableState(bool state) override;
    void Describe(auto& field) {
        ButtonView::Describe(field);
        field("On", _enabledIndicator);
        field("Off", _disabledIndicator);
        field("StateText", _textIndicator);
        field("OnKey", _onTextKey);
        field("OffKey", _offTextKey);
    }

private:
    Ref<Image> _enabledIndicator, _disabledIndicator;
    Ref<Label> _textIndicator;
    std::string _onTextKey, _offTextKey;
};
