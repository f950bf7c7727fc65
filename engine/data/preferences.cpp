/*
 * Loads a JSON object of numbers and texts into a map when constructed, answers lookups from that
 * map, and writes the whole map back on Save. Setters and deletions change memory only and raise
 * _isChanged, without which Save does nothing. When an unreadable file cannot be set aside either,
 * the store is sealed, and Save then leaves that file alone.
 */
#include "engine/data/preferences.h"

#include "engine/base/describe.h"
#include "engine/base/log.h"
#include "engine/data/files.h"
#include "engine/data/json.h"

#include <filesystem>

Preferences::Preferences(std::string path) : _path(std::move(path)) {
    if (!std::filesystem::exists(_path)) return;
    try {
        JsonDocument document = JsonDocument::OfFile(_path);
        if (!document.Root()) throw JsonError(_path + " is empty");
        document.Root().Expect(JsonKind::Object);
        for (JsonValue value : document.Root()) {
            // Whatever is no text must pass as an int: a bool such as true throws here, and the
            // whole file then counts as unreadable.
            if (value.Is(JsonKind::Text))
                _values[std::string(value.Name())] = std::string(value.AsText());
            else
                _values[std::string(value.Name())] = value.AsInt();
        }
    } catch (const std::exception&) {
        Log::Exception(std::current_exception(), "reading the preferences");
        // Entries read before the failure are dropped, so the store does not start with half a
        // file.
        _values.clear();
        SetAside();
    }
}

void Preferences::SetAside() {
    try {
        Log::Warning("The unreadable preferences were kept as " + SetFileAside(_path));
    } catch (const std::exception&) {
        Log::Exception(std::current_exception(), "keeping the unreadable preferences");
        Seal(); // they must not be written over
    }
}

bool Preferences::Has(std::string_view name) const { return _values.contains(name); }

int Preferences::Number(std::string_view name, int byDefault) const {
    auto found = _values.find(name);
    const int* number = found == _values.end() ? nullptr : std::get_if<int>(&found->second);
    return number ? *number : byDefault;
}

std::string Preferences::Text(std::string_view name, std::string_view byDefault) const {
    auto found = _values.find(name);
    const std::string* text = found == _values.end() ? nullptr : std::get_if<std::string>(&found->second);
    return text ? *text : std::string(byDefault);
}

void Preferences::SetNumber(std::string_view name, int number) { Set(name, number); }
void Preferences::SetText(std::string_view name, std::string_view text) { Set(name, std::string(text)); }

void Preferences::Set(std::string_view name, std::variant<int, std::string> value) {
    _values[std::string(name)] = std::move(value);
    _isChanged = true;
}

void Preferences::Delete(std::string_view name) {
    _values.erase(std::string(name));
    _isChanged = true;
}

void Preferences::DeleteAll() {
    _values.clear();
    _isChanged = true;
}

void Preferences::Save() {
    if (!_isChanged || _isSealed) return;
    std::string text;
    for (const auto& [name, value] : _values) {
        // The first entry opens the object and later ones bring their own comma, so a text still
        // empty after the loop means an empty map.
        text += text.empty() ? "{\n" : ",\n";
        text += ToJson(name) + ": ";
        text += std::visit([](const auto& one) { return ToJson(one); }, value);
    }
    WriteFile(_path, text.empty() ? "{}\n" : text + "\n}\n");
    // Reached only when WriteFile returns; after an exception the change still counts, and a later
    // Save tries again.
    _isChanged = false;
}
