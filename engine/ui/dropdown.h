// A button that opens a list of choices and shows the one that was made. The template parts/dropdown has all that
// belongs to it.
//
//     _language->SetChoices({"English", "Русский"});
//     _language->Changed.Subscribe(this, &Settings::OnLanguage);
#pragma once
#include "engine/base/events.h"
#include "engine/scene/object_reference.h"
#include "engine/ui/control.h"
#include "engine/ui/label.h"

#include <string>
#include <vector>

class Button;
class ScrollArea;

class Dropdown : public Control {
public:
    const std::vector<std::string>& Choices() const { return _choices; }
    void SetChoices(std::vector<std::string> choices);
    /// Which one is chosen: its place in the list.
    int Value() const { return _value; }
    /// Stays among the choices. Raises Changed when it differs.
    void SetValue(int value);
    void SetValueSilently(int value);
    Event<int> Changed;
    /// The text of the one that is chosen; empty when there are none.
    std::string ValueText() const;

    bool IsOpen() const { return _list && _list->IsActive(); }
    void Open();
    void Close();

    void SetInteractable(bool isInteractable) override;
    void OnClick(const Finger& finger) override;
    void OnCreated() override;
    void OnDisabled() override { Close(); }

    void Describe(auto& field) {
        Control::Describe(field);
        field("Choices", _choices);
        field("Value", _value);
        field("Label", _label, Required);
        field("List", _list, Required);
        field("Window", _window, Required);
        field("Entry", _entry, Required);
        field("MostRows", _mostRows);
    }

private:
    void AddRow(size_t index);
    void OnTouchElsewhere(Finger& finger);

    std::vector<std::string> _choices;
    int _value = 0;
    Ref<Label> _label;
    Ref<SceneObject> _list;
    Ref<ScrollArea> _window; // in the list
    Ref<Button> _entry;      // a row of the list, with a Label in it: the original of all others
    int _mostRows = 7;       // the others can be scrolled to
    std::vector<Ref<SceneObject>> _rows;
};
