#include "game/cheats/cheat_form.h"

#include "engine/scene/component_class.h"
#include "engine/scene/templates.h"

COMPONENT(CheatForm)

template <class T>
T& CheatForm::Add(const char* part) {
    T* added = Templates::Make<T>(part, *Object().Scene(), &Object());
    if (!added) throw std::runtime_error(fmt::format("the template \"{}\" is missing", part));
    if (_isLine) UiRect::Of(added->Object()).FillParent();
    return *added;
}

CheatForm& CheatForm::AddLine() { return Add<CheatForm>("developer/line"); }
CheatForm& CheatForm::AddList() { return Add<CheatForm>("developer/list"); }

Label& CheatForm::AddText(std::string_view text) {
    auto& label = Add<Label>("developer/text");
    label.SetText(Escape(text));
    return label;
}

Button& CheatForm::AddButton(std::string_view caption) {
    auto& button = Add<Button>("developer/form-button");
    SetCaption(button, caption);
    return button;
}

Toggle& CheatForm::AddToggle(std::string_view caption) {
    auto& toggle = Add<Toggle>("developer/toggle");
    toggle.Object().FindObject("Caption")->Find<Label>()->SetText(Escape(caption));
    return toggle;
}

void CheatForm::AddSwitch(std::string_view caption, bool& what) {
    Toggle& toggle = AddToggle(caption);
    toggle.SetOnSilently(what);
    toggle.Changed.Subscribe(this, [&what](bool isOn) { what = isOn; });
}

Dropdown& CheatForm::AddChoice(std::vector<std::string> choices) {
    auto& dropdown = Add<Dropdown>("developer/choice");
    dropdown.SetChoices(std::move(choices));
    return dropdown;
}

CheatInput& CheatForm::AddInput(std::string_view caption, CheatInputKind kind, std::string_view button) {
    auto& input = Add<CheatInput>("developer/input");
    input.Object().FindObject("Caption")->Find<Label>()->SetText(Escape(caption));
    input.SetKind(kind);
    SetCaption(input.SetButton(), button);
    return input;
}

void CheatForm::Clear() {
    for (SceneObject* child : std::vector(Object().Children())) child->Destroy();
}

void SetUsable(Control& control, bool isUsable) {
    control.SetInteractable(isUsable);
    control.Object().Find<Image>()->SetAlpha(isUsable ? 1 : 0.35f);
    control.Object().FindBelow<Label>(true)->SetAlpha(isUsable ? 1 : 0.35f);
}

void ShowIsOpen(Button& button, bool isOpen) {
    button.Object().Find<Image>()->SetColor(isOpen ? Color(0.2f, 0.7f, 0.2f) : Color(0.7f, 0.2f, 0.2f));
}

void ShowIsChosen(Button& button, bool isChosen) {
    button.Object().Find<Image>()->SetColor(isChosen ? Color(0.2f, 0.7f, 0.2f) : Color(0.5f, 0.5f, 0.5f));
}

void SetCaption(Button& button, std::string_view caption) {
    button.Object().FindBelow<Label>(true)->SetText(Escape(caption));
}
