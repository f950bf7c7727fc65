// A button with its text, for code that fills both.
#pragma once
#include "engine/scene/object_reference.h"
#include "engine/ui/button.h"
#include "engine/ui/label.h"

class ButtonView : public Component {
public:
    /// The listener ends with its owner.
    template <class Owner, class Class>
    void AddListener(Owner* owner, void (Class::*listener)()) {
        _button->Clicked.Subscribe(owner, listener);
    }
    template <class Owner, class Class>
    void RemoveListener(Owner* owner, void (Class::*listener)()) {
        _button->Clicked.Unsubscribe(owner, listener);
    }
    virtual void SetInteractableState(bool isInteractable) { _button->SetInteractable(isInteractable); }
    void SetText(std::string text) { _buttonText->SetText(std::move(text)); }

    void OnFieldsRead() override;
    void Describe(auto& field) {
        field("Button", _button);
        field("Text", _buttonText);
    }

protected:
    Button& GetButton() const { return *_button; }

private:
    Ref<Button> _button;    // of the same object, unless another one is named
    Ref<Label> _buttonText; // the first one below the button
};
