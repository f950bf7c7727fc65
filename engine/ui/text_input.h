// A field in which the player types. A tap opens the keyboard; Enter, Escape or a tap elsewhere closes it.
//
//     { "Name": "Name", "Image": { "Picture": "ui/frames/input-field" },
//       "TextInput": { "Label": "Text", "Caret": "Caret", "Hint": "Hint", "MostLetters": 14 }, "Children": [ ... ] }
#pragma once
#include "engine/base/events.h"
#include "engine/device/keyboard.h"
#include "engine/scene/object_reference.h"
#include "engine/ui/control.h"
#include "engine/ui/image.h"
#include "engine/ui/label.h"

class TextInput : public Control {
public:
    const std::string& Text() const { return _text; }
    /// Raises Changed when it differs. A listener may set another text: then that one stands.
    void SetText(std::string text);
    void SetTextSilently(std::string text);
    Event<const std::string&> Changed;

    /// Opens the keyboard, and puts the caret behind the text.
    void Activate();
    void Leave();
    bool IsActivated() const { return _isActivated; }
    Event<const std::string&> Selected; // it was activated, with this text
    Event<const std::string&> Left;     // ... and is no longer

    void SetInteractable(bool isInteractable) override;
    void OnClick(const Finger& finger) override;
    void OnCreated() override;
    void OnDisabled() override { Leave(); }
    void OnFrame() override;

    void Describe(auto& field) {
        Control::Describe(field);
        field("Text", _text);
        field("Label", _label, Required);
        field("Hint", _hint);
        field("Caret", _caret);
        field("MostLetters", _mostLetters);
    }

private:
    void OnTyped(std::string_view typed);
    void OnKey(KeyboardKey key);
    void OnTouchElsewhere(Finger& finger);
    /// The letters before the caret, and those behind it.
    std::string_view Before() const;
    std::string_view Behind() const;
    void ShowText();

    std::string _text;
    Ref<Label> _label;
    Ref<SceneObject> _hint; // seen while the field is empty
    Ref<Image> _caret;      // blinks where the next letter comes
    int _mostLetters = 0;   // 0 = as many as you like
    bool _isActivated = false;
    size_t _lettersBehind = 0; // the caret: changing what stands before it leaves it there
    float _blink = 0;
};
