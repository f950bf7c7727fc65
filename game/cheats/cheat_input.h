// A field of the developers' panel in which something is typed, with the button that takes it.
//
//     _points = &form.AddInput("Points", CheatInputKind::Number);
//     _points->Entered.Subscribe(this, [this] { _race.SetPoints(_points->Number()); });
#pragma once
#include "engine/base/dates.h"
#include "engine/scene/component.h"
#include "engine/ui/button.h"
#include "engine/ui/text_input.h"

#include <optional>
#include <string>

ENUM(CheatInputKind, Text = 0, Number = 1, Date = 2)

/// "24.12.2026 18:05": dates as developers write them.
std::string DateForDevelopers(const DateTime& date);
/// The time may be missing. Nothing for any other text.
std::optional<DateTime> ReadDateForDevelopers(std::string_view text);

class CheatInput final : public Component {
public:
    /// The button was pressed, and the text is of its kind. Any other one gives way to what stood there before.
    Event<> Entered;

    void SetKind(CheatInputKind kind) { _kind = kind; }
    // What stands there; 0, or no date, when it is of another kind.
    const std::string& Text() const { return _field->Text(); }
    int Number() const;
    DateTime Date() const;
    /// Now when nothing stands there. None, and an error in the log, when it is no date.
    std::optional<DateTime> DateOrNow() const;
    // Without an event.
    void SetText(std::string text);
    void SetNumber(int number) { SetText(std::to_string(number)); }
    void SetDate(const DateTime& date) { SetText(DateForDevelopers(date)); }

    TextInput& Field() const { return *_field; }
    Button& SetButton() const { return *_setButton; }
    void SetInteractable(bool isInteractable);

    void OnCreated() override;
    void Describe(auto& field) {
        field("Field", _field, Required);
        field("SetButton", _setButton, Required);
    }

private:
    void OnSelected(const std::string& text) { _before = AsItsKind(text); }
    void OnSet();
    bool IsItsKind(std::string_view text) const;
    std::string AsItsKind(const std::string& text) const;

    Ref<TextInput> _field;
    Ref<Button> _setButton;
    CheatInputKind _kind = CheatInputKind::Text;
    std::string _before; // when typing began
};
