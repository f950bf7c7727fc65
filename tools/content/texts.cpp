#include "tools/content/texts.h"

#include "engine/data/files.h"
#include "engine/data/json_document.h"
#include "tools/content/files_below.h"
#include "tools/content/problems.h"

#include <algorithm>
#include <map>
#include <set>

namespace fs = std::filesystem;

namespace {

using Keys = std::set<std::string, std::less<>>;

/// "{x}", "{0}" and the like, in the order of their names.
std::set<std::string> PlacesIn(std::string_view text) {
    std::set<std::string> places;
    for (size_t begin = text.find('{'); begin != text.npos; begin = text.find('{', begin + 1))
        places.emplace(text.substr(begin, text.find('}', begin) - begin + 1));
    return places;
}

/// Whether a text of the code can stand for the key: it may leave parts open, "Booster/booster.{0}.name", or be the
/// beginning to which something is added.
bool CanMean(std::string_view text, std::string_view key) {
    size_t open = text.find('{');
    if (open == text.npos) return key == text || (text.ends_with('.') && key.starts_with(text));
    size_t close = text.find('}', open);
    if (close == text.npos || !key.starts_with(text.substr(0, open))) return false;
    for (size_t rest = open; rest <= key.size(); rest++)
        if (CanMean(text.substr(close + 1), key.substr(rest))) return true;
    return false;
}

/// Texts in quotation marks that begin like a key.
void CheckCode(const fs::path& file, const Keys& keys, const Keys& groups, Problems& problems) {
    std::string code = ReadFile(file.string());
    int line = 1;
    for (size_t i = 0; i < code.size(); i++) {
        if (code[i] == '\n') line++;
        if (code[i] != '"') continue;
        size_t end = code.find_first_of("\"\n", i + 1);
        if (end == code.npos || code[end] == '\n') continue;
        std::string_view text = std::string_view(code).substr(i + 1, end - i - 1);
        i = end;
        if (!groups.contains(text.substr(0, text.find_first_of("./") + 1)) || text.ends_with("/")) continue;
        if (std::none_of(keys.begin(), keys.end(), [&](const std::string& key) { return CanMean(text, key); }))
            problems.Add(fmt::format("{}, line {}: there is no text \"{}\"", file.string(), line, text));
    }
}

/// Templates and configuration name theirs as "Key" or "LocalizationKey".
void CheckData(const JsonValue& json, const Keys& keys) {
    if (json.Is(JsonKind::Text) && json.Name().ends_with("Key") && !json.AsText().empty() &&
        !keys.contains(json.AsText()))
        json.Fail(fmt::format("there is no text \"{}\"", json.AsText()));
    for (JsonValue inside : json) CheckData(inside, keys);
}

} // namespace

void CheckTexts(const fs::path& project, Problems& problems) {
    std::map<std::string, std::set<std::string>, std::less<>> english;
    JsonDocument first = JsonDocument::OfFile((project / "assets/texts/en.json").string());
    for (JsonValue text : first.Root())
        problems.Try([&] {
            if (!english.try_emplace(std::string(text.Name()), PlacesIn(text.AsText())).second)
                text.Fail("this text stands there already");
        });
    for (const fs::path& file : FilesBelow(project / "assets/texts", {".json"})) {
        JsonDocument language = JsonDocument::OfFile(file.string());
        for (JsonValue text : language.Root())
            problems.Try([&] {
                auto known = english.find(text.Name());
                if (known == english.end()) text.Fail("there is no such text in English");
                if (text.AsText().empty()) text.Fail("the text is empty");
                if (PlacesIn(text.AsText()) != known->second) text.Fail("other places to fill in than in English");
            });
        for (const auto& [key, places] : english)
            if (!language.Root().Find(key)) problems.Add(fmt::format("{}: \"{}\" is missing", file.string(), key));
    }

    Keys keys, groups;
    for (const auto& [key, places] : english) {
        keys.insert(key);
        if (size_t end = key.find_first_of("./"); end != key.npos) groups.insert(key.substr(0, end + 1));
    }
    for (const fs::path& file : FilesBelow(project / "game", {".h", ".cpp"})) CheckCode(file, keys, groups, problems);
    for (const char* folder : {"assets/templates", "assets/config"})
        for (const fs::path& file : FilesBelow(project / folder, {".json"}))
            problems.Try([&] { CheckData(JsonDocument::OfFile(file.string()).Root(), keys); });
}
