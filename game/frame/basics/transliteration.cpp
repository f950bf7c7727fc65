#include "game/frame/basics/transliteration.h"

#include "engine/base/text.h"

#include <utility>
#include <vector>

namespace {

using Table = std::vector<std::pair<std::string, std::string>>;

/// The letters in which both ways of writing agree, between the others. The way back takes the first that fits.
Table MakeTable(const Table& first, const Table& last) {
    static const Table common = {{"А", "A"},  {"Б", "B"},  {"В", "V"},  {"Г", "G"},  {"Д", "D"},  {"Е", "E"},
                                 {"Ж", "ZH"}, {"З", "Z"},  {"И", "I"},  {"К", "K"},  {"Л", "L"},  {"М", "M"},
                                 {"Н", "N"},  {"О", "O"},  {"П", "P"},  {"Р", "R"},  {"С", "S"},  {"Т", "T"},
                                 {"У", "U"},  {"Ф", "F"},  {"Ц", "C"},  {"Ч", "CH"}, {"Ш", "SH"}, {"Щ", "SHH"},
                                 {"Ы", "Y"},  {"Ю", "YU"}, {"Я", "YA"}, {"І", "I"},  {"Ь", ""}};
    Table table = first;
    table.insert(table.end(), common.begin(), common.end());
    table.insert(table.end(), last.begin(), last.end());
    for (size_t i = 0, count = table.size(); i < count; i++) {
        std::string small = ToLower(table[i].first);
        if (small != table[i].first) table.emplace_back(small, small == "ъ" ? "" : ToLower(table[i].second));
    }
    table.insert(table.end(), {{"№", "#"}, {"«", ""}, {"»", ""}, {"—", "-"}, {" ", "-"}});
    return table;
}

const Table& TableOf(TransliterationType type) {
    static const Table gost =
        MakeTable({{"Є", "EH"}, {"Ё", "JO"}, {"Й", "JJ"}, {"Х", "KH"}, {"Э", "EH"}, {"Ъ", ""}}, {});
    static const Table iso =
        MakeTable({{"Є", "YE"}, {"Ё", "YO"}, {"Й", "J"}, {"Х", "X"}, {"Ъ", "'"}}, {{"Ѓ", "G"}, {"Э", "E"}});
    return type == TransliterationType::Gost ? gost : iso;
}

bool IsBlank(char32_t letter) {
    constexpr std::u32string_view Others = U"\u0085\u00A0\u1680\u2028\u2029\u202F\u205F\u3000";
    return letter == ' ' || (letter >= '\t' && letter <= '\r') || (letter >= 0x2000 && letter <= 0x200A) ||
           Others.find(letter) != Others.npos;
}

std::string OnlyWords(std::string_view text) {
    std::string words;
    bool wasBlank = true; // none at the beginning
    for (char32_t letter : Characters(text)) {
        bool isBlank = IsBlank(letter) || letter == '.' || letter == '(';
        if (isBlank && !wasBlank) words += ' ';
        if (!isBlank && (IsWordCharacter(letter) || letter == '-')) AppendCharacter(words, letter);
        wasBlank = isBlank;
    }
    words.erase(words.find_last_not_of(' ') + 1);
    words.erase(0, words.find_first_not_of(' '));
    return words;
}

} // namespace

std::string Transliteration::Front(std::string_view text, TransliterationType type) {
    std::string latin = OnlyWords(text);
    for (const auto& [cyrillic, letters] : TableOf(type)) latin = ReplaceAll(latin, cyrillic, letters);
    return latin;
}

std::string Transliteration::Back(std::string_view text, TransliterationType type) {
    std::string cyrillic(text);
    for (const auto& [letter, latin] : TableOf(type)) cyrillic = ReplaceAll(cyrillic, latin, letter);
    return cyrillic;
}
