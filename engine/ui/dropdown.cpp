/*
 * Opening copies the entry once for each choice, sizes the window to the rows and listens for
 * touches elsewhere; closing undoes this and destroys the rows. SetChoices closes the list first,
 * because its rows belong to the old choices. Values set later, like the one read from the fields,
 * go through SetValueSilently, which keeps them among the choices and renews the label.
 */
#include "engine/ui/dropdown.h"

#include "engine/device/touch.h"
#include "engine/scene/component_class.h"
#include "engine/ui/button.h"
#include "engine/ui/layout.h"
#include "engine/ui/scroll_area.h"

COMPONENT(Dropdown)

void Dropdown::OnCreated() {
    Control::OnCreated();
    if (_entry) _entry->Object().SetActive(false);
    if (_list) _list->SetActive(false);
    SetValueSilently(_value);
}

// ---- The choice

void Dropdown::SetChoices(std::vector<std::string> choices) {
    Close();
    _choices = std::move(choices);
    SetValueSilently(_value);
}

std::string Dropdown::ValueText() const {
    return _choices.empty() ? std::string() : _choices[static_cast<size_t>(_value)];
}

void Dropdown::SetValueSilently(int value) {
    // The inner max keeps the upper bound from falling below 0 without choices, as clamp requires.
    // With 3 choices 5 becomes 2, with none it becomes 0.
    _value = std::clamp(value, 0, std::max(static_cast<int>(_choices.size()) - 1, 0));
    if (_label) _label->SetText(ValueText());
}

void Dropdown::SetValue(int value) {
    int before = _value;
    SetValueSilently(value);
    // Compared after the clamp: with 3 choices and the last one chosen, asking for 9 raises
    // nothing.
    if (_value != before) Changed(_value);
}

// ---- The list

void Dropdown::SetInteractable(bool isInteractable) {
    Control::SetInteractable(isInteractable);
    if (!isInteractable) Close();
}

void Dropdown::OnClick(const Finger&) {
    if (IsOpen())
        Close();
    else if (CanBeUsed())
        Open();
}

void Dropdown::Open() {
    if (IsOpen() || _choices.empty() || !_list || !_window || !_entry) return;
    for (size_t i = 0; i < _choices.size(); i++) AddRow(i);
    UiRect& window = _window->Place();
    float rows = static_cast<float>(std::min(_mostRows, static_cast<int>(_choices.size())));
    window.SetSize({window.Size().X, rows * _entry->Place().Size().Y});
    _list->SetActive(true);
    // Lets the layouts place the new rows before the window is asked to show the chosen one.
    Layouts::Settle();
    _window->Show(*UiRect::Find(*_rows[static_cast<size_t>(_value)]));
    Touch::Down().SubscribeKeyed(this, &Dropdown::OnTouchElsewhere);
}

void Dropdown::AddRow(size_t index) {
    SceneObject& row = _entry->Object().Copy(_entry->Object().Parent());
    row.SetName(_choices[index]);
    row.SetActive(true);
    if (auto* label = row.FindBelow<Label>(true)) label->SetText(_choices[index]);
    row.Find<Button>()->Clicked.Subscribe(this, [this, index] {
        Close();
        SetValue(static_cast<int>(index));
    });
    _rows.emplace_back(&row);
}

void Dropdown::Close() {
    Touch::Down().Unsubscribe(this, &Dropdown::OnTouchElsewhere);
    for (const auto& row : std::exchange(_rows, {}))
        if (row) row->Destroy();
    if (_list) _list->SetActive(false);
}

void Dropdown::OnTouchElsewhere(Finger& finger) {
    Drawn* piece = UiTouch::PieceAt(finger.Position);
    // Touches on the dropdown itself are left alone: closing here would let the click that follows
    // open the list again.
    if (!piece || (piece != this && !piece->Object().IsBelow(Object()))) Close();
}
