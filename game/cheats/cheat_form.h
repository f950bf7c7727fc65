// Builds the tabs of the developers' panel from plain parts, one below the other. A tab says what it shows, and nothing
// about places:
//
//     _gems = &form.AddInput("Gems");
//     form.AddButton("Win").Clicked.Subscribe(this, &CoreGameTab::Win);
//
//     CheatForm& speeds = form.AddLine();         // what is added to it stands side by side
//     _rows = &form.AddList();                    // its rows come and go: _rows->Clear()
#pragma once
#include "engine/scene/component.h"
#include "engine/ui/dropdown.h"
#include "engine/ui/toggle.h"
#include "game/cheats/cheat_input.h"

#include <algorithm>
#include <string_view>

class CheatForm final : public Component {
public:
    CheatForm& AddLine();
    CheatForm& AddList();
    Label& AddText(std::string_view text = {});
    Button& AddButton(std::string_view caption);
    Toggle& AddToggle(std::string_view caption);
    /// A toggle for `what`, which must outlive it.
    void AddSwitch(std::string_view caption, bool& what);
    Dropdown& AddChoice(std::vector<std::string> choices = {});
    /// The names of all values: see ValuesForDevelopers.
    template <NamedEnum E>
    Dropdown& AddChoiceOf(const std::vector<E>& values = ValuesForDevelopers<E>()) {
        std::vector<std::string> names;
        for (E value : values) names.push_back(NameOf(value));
        return AddChoice(std::move(names));
    }
    CheatInput& AddInput(std::string_view caption, CheatInputKind kind = CheatInputKind::Text,
                         std::string_view button = "Set");

    /// Takes away all that was added.
    void Clear();
    void Describe(auto& field) { field("IsLine", _isLine); }

private:
    template <class T>
    T& Add(const char* part);

    bool _isLine = false;
};

// For lists of AddChoiceOf.

template <NamedEnum E>
std::vector<E> ValuesButNone() {
    std::vector<E> values = ValuesOf<E>();
    std::erase(values, E::None);
    return values;
}
template <NamedEnum E>
E ChosenOf(const Dropdown& choice) {
    return FromName<E>(choice.ValueText()).value_or(E{});
}
/// The first one when the value is not among them.
template <NamedEnum E>
void ShowChosen(Dropdown& choice, E value) {
    auto found = std::ranges::find(choice.Choices(), NameOf(value));
    choice.SetValueSilently(found == choice.Choices().end() ? 0 : static_cast<int>(found - choice.Choices().begin()));
}

/// What cannot be used is paler.
void SetUsable(Control& control, bool isUsable);
/// Green for what is open or on, red for what is not.
void ShowIsOpen(Button& button, bool isOpen);
/// One of several: the others are grey.
void ShowIsChosen(Button& button, bool isChosen);
void SetCaption(Button& button, std::string_view caption);
