#include "game/frame/basics/bad_word_filter.h"

#include "engine/base/text.h"
#include "engine/data/files.h"
#include "engine/device/assets.h"

namespace {

struct WordList {
    std::string Text;
};
const AssetKind<WordList> wordLists("words", ".txt", [](const std::string& path) {
    return std::make_shared<const WordList>(WordList{ReadFile(path)});
});

std::string ShippedList() {
    auto list = Assets::Shipped().LoadNow("words/BadWordList").Result().As<WordList>();
    return list ? list->Text : "";
}

std::u32string SmallLetters(std::string_view text) {
    std::u32string letters;
    for (char32_t letter : Characters(text)) letters += ToLower(letter);
    return letters;
}

} // namespace

BadWordFilter::BadWordFilter() : BadWordFilter(ShippedList()) {}

BadWordFilter::BadWordFilter(std::string_view list) {
    while (!list.empty()) {
        std::string_view line = list.substr(0, list.find_first_of("\r\n"));
        if (!line.empty()) _words.push_back(SmallLetters(line));
        list.remove_prefix(std::min(line.size() + 1, list.size()));
    }
}

std::string BadWordFilter::FilterString(std::string input) {
    for (const std::u32string& word : _words) {
        std::u32string letters = SmallLetters(input); // one for each character, so places are the same
        for (size_t found; (found = letters.find(word)) != letters.npos; letters.erase(found, word.size()))
            input =
                std::string(CutCharacters(input, 0, found)) + std::string(CutCharacters(input, found + word.size()));
    }
    return input;
}
