#include "engine/ui/dropdown.h"

#include "engine/device/touch.h"
#include "engine/scene/component_class.h"

COMPONENT(Dropdown)
COMPONENT(DropdownEntry)

void Dropdown::OnCreated() {
    Control::OnCreated();
    if (_entry) _entry->SetActive(false);
    Close();
    ShowValue();
}

void Dropdown::SetChoices(std::vector<std::string> choices) {
    Close();
    _choices = std::move(choices);
    SetValueSilently(_value);
}

void Dropdown::SetValueSilently(int value) {
    _value = std::clamp(value, 0, std::max(static_cast<int>(_choices.size()) - 1, 0));
    ShowValue();
}

void Dropdown::SetValue(int value) {
    int before = _value;
    SetValueSilently(value);
    if (_value != before) Changed(_value);
}

void Dropdown::ShowValue() {
    if (_label) _label->SetText(_choices.empty() ? std::string() : _choices[static_cast<size_t>(_value)]);
}

void Dropdown::OnClick(const Finger&) {
    if (!CanBeUsed()) return;
    if (IsOpen())
        Close();
    else
        Open();
}

void Dropdown::Open() {
    if (IsOpen() || !_list || !_entry) return;
    for (size_t i = 0; i < _choices.size(); i++) {
        SceneObject& row = _entry->Copy(_entry->Parent());
        row.SetName(_choices[i]);
        DropdownEntry* entry = row.Find<DropdownEntry>();
        if (!entry) entry = &row.Add<DropdownEntry>();
        entry->_dropdown = this;
        entry->_index = static_cast<int>(i);
        if (auto* label = row.FindBelow<Label>(true)) label->SetText(_choices[i]);
        row.SetActive(true);
        _rows.emplace_back(&row);
    }
    _list->SetActive(true);
    Touch::Down().SubscribeKeyed(this, &Dropdown::OnTouchElsewhere);
}

void Dropdown::Close() {
    Touch::Down().Unsubscribe(this, &Dropdown::OnTouchElsewhere);
    for (const auto& row : std::exchange(_rows, {}))
        if (row) row->Destroy();
    if (_list) _list->SetActive(false);
}

void Dropdown::OnTouchElsewhere(Finger& finger) {
    Drawn* piece = UiTouch::PieceAt(finger.Position);
    if (!piece || (piece != this && !piece->Object().IsBelow(Object()))) Close();
}

void DropdownEntry::OnClick(const Finger&) {
    if (!CanBeUsed() || !_dropdown) return;
    Ref<Dropdown> dropdown = _dropdown;
    dropdown->Close();
    dropdown->SetValue(_index);
}
