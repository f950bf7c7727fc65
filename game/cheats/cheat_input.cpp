#include "game/cheats/cheat_input.h"

#include "engine/base/log.h"
#include "engine/base/numbers.h"
#include "engine/scene/component_class.h"
#include "game/cheats/cheat_form.h"

#include <cstdio>

COMPONENT(CheatInput)

std::string DateForDevelopers(const DateTime& date) {
    return fmt::format("{:02}.{:02}.{:04} {:02}:{:02}", date.Day(), date.Month(), date.Year(), date.Hour(),
                       date.Minute());
}

std::optional<DateTime> ReadDateForDevelopers(std::string_view text) {
    std::string copy(text);
    int day = 0, month = 0, year = 0, hour = 0, minute = 0, length = 0;
    int found =
        std::sscanf(copy.c_str(), "%2d.%2d.%4d%n %2d:%2d%n", &day, &month, &year, &length, &hour, &minute, &length);
    if ((found != 3 && found != 5) || static_cast<size_t>(length) != copy.size()) return std::nullopt;
    try {
        return DateTime(year, month, day, hour, minute);
    } catch (const std::exception&) { // there is no such day
        return std::nullopt;
    }
}

int CheatInput::Number() const { return ReadWhole(Text()).value_or(0); }
DateTime CheatInput::Date() const { return ReadDateForDevelopers(Text()).value_or(DateTime()); }

std::optional<DateTime> CheatInput::DateOrNow() const {
    if (Text().empty()) return DeviceClock::Now();
    std::optional<DateTime> date = ReadDateForDevelopers(Text());
    if (!date) Log::Error("Введите верный формат даты и времени! (DD.MM.YYYY HH:MM)");
    return date;
}

void CheatInput::SetText(std::string text) {
    _before = text;
    _field->SetTextSilently(std::move(text));
}

void CheatInput::SetInteractable(bool isInteractable) {
    SetUsable(*_field, isInteractable);
    SetUsable(*_setButton, isInteractable);
}

void CheatInput::OnCreated() {
    _field->Selected.Subscribe(this, &CheatInput::OnSelected);
    _setButton->Clicked.Subscribe(this, &CheatInput::OnSet);
}

void CheatInput::OnSet() {
    if (IsItsKind(Text()))
        Entered();
    else
        SetText(AsItsKind(_before));
}

bool CheatInput::IsItsKind(std::string_view text) const {
    if (_kind == CheatInputKind::Number) return ReadWhole(text).has_value();
    if (_kind == CheatInputKind::Date) return ReadDateForDevelopers(text).has_value();
    return true;
}

std::string CheatInput::AsItsKind(const std::string& text) const {
    if (IsItsKind(text)) return text;
    return _kind == CheatInputKind::Number ? "0" : DateForDevelopers({});
}
