/*
 * Holds the texts of each language in a table and looks them up by key, in the current language
 * unless another is named. Add fills the tables, and the first language added becomes current.
 * Changed fires when another language is chosen or the current one gets texts.
 */
#include "engine/base/translations.h"

namespace {

using Table = std::unordered_map<std::string, std::string>;

std::unordered_map<std::string, Table> tables; // by language
std::vector<std::string> languages;
std::string currentLanguage;
const std::string NoText;

} // namespace

const std::string& Translations::Text(const std::string& key) { return Text(key, currentLanguage); }

// The reference ends when Add brings a new text for this key, or with Clear.
const std::string& Translations::Text(const std::string& key, const std::string& language) {
    auto table = tables.find(language);
    if (table == tables.end()) return NoText;
    auto text = table->second.find(key);
    return text == table->second.end() ? NoText : text->second;
}

const std::vector<std::string>& Translations::Languages() { return languages; }
const std::string& Translations::CurrentLanguage() { return currentLanguage; }

bool Translations::SetCurrentLanguage(const std::string& language) {
    if (!tables.contains(language)) return false;
    if (language == currentLanguage) return true;
    currentLanguage = language;
    Changed()();
    return true;
}

Event<>& Translations::Changed() {
    static Event<> changed;
    return changed;
}

void Translations::Add(const std::string& language, Table texts) {
    if (!tables.contains(language)) languages.push_back(language);
    Table& table = tables[language];
    // Moves over only the keys that `texts` lacks, so older texts without a replacement are kept.
    texts.merge(table); // what is new wins
    table = std::move(texts);
    if (currentLanguage.empty()) currentLanguage = language;
    if (language == currentLanguage) Changed()();
}

// Listeners stay subscribed but are not called.
void Translations::Clear() {
    tables.clear();
    languages.clear();
    currentLanguage.clear();
}
