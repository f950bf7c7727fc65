// Small notes that the game keeps beside the save: numbers and texts by name, in one file.
//
//     preferences.SetNumber("PrivacyPolicyAccepted1", 1);
//     preferences.Save();
//
// Reading never touches the file again. A file that cannot be read is set aside, and the store starts empty.
#pragma once
#include <map>
#include <string>
#include <string_view>
#include <variant>

class Preferences {
public:
    explicit Preferences(std::string path);

    bool Has(std::string_view name) const;
    /// The default also when a text stands under the name.
    int Number(std::string_view name, int byDefault = 0) const;
    std::string Text(std::string_view name, std::string_view byDefault = "") const;

    void SetNumber(std::string_view name, int number);
    void SetText(std::string_view name, std::string_view text);
    void Delete(std::string_view name);
    void DeleteAll();

    /// Writes the file when something was changed.
    void Save();
    /// From now on nothing is saved any more: the progress was wiped, and the program is about to end.
    void Seal() { _isSealed = true; }

private:
    void SetAside();
    void Set(std::string_view name, std::variant<int, std::string> value);

    std::string _path;
    std::map<std::string, std::variant<int, std::string>, std::less<>> _values;
    bool _isChanged = false;
    bool _isSealed = false;
};
