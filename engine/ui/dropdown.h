// A button that opens a list of choices and shows the one that was made.
//
//     { "Name": "Language", "Image": { "Picture": "ui/frames/button-blue" },
//       "Dropdown": { "Label": "Label", "List": "List", "Entry": "Entry", "Choices": ["English", "Russian"] } }
//
// `Entry` is one row of the list, with a Label somewhere in it; it serves as the original of all rows.
#pragma once
#include "engine/base/events.h"
#include "engine/scene/object_reference.h"
#include "engine/ui/control.h"
#include "engine/ui/label.h"

#include <string>
#include <vector>

class Dropdown : public Control {
public:
    const std::vector<std::string>& Choices() const { return _choices; }
    void SetChoices(std::vector<std::string> choices);
    int Value() const { return _value; }
    /// Raises Changed when it differs. Stays among the choices.
    void SetValue(int value);
    void SetValueSilently(int value);
    Event<int> Changed;

    bool IsOpen() const { return _list && _list->IsActive(); }
    void Open();
    void Close();

    void OnClick(const Finger& finger) override;
    void OnCreated() override;

    void Describe(auto& field) {
        Control::Describe(field);
        field("Choices", _choices);
        field("Value", _value);
        field("Label", _label, Required);
        field("List", _list, Required);
        field("Entry", _entry, Required);
    }

private:
    friend class DropdownEntry;
    void OnTouchElsewhere(Finger& finger);
    void ShowValue();

    std::vector<std::string> _choices;
    int _value = 0;
    Ref<Label> _label;
    Ref<SceneObject> _list, _entry;
    std::vector<Ref<SceneObject>> _rows;
};

/// A row of the open list.
class DropdownEntry : public Control {
public:
    void OnClick(const Finger& finger) override;
    void Describe(auto& field) { Control::Describe(field); }

private:
    friend class Dropdown;
    Ref<Dropdown> _dropdown;
    int _index = 0;
};
