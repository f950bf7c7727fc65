#include "game/storage/user_name_validator.h"

#include "engine/base/text.h"
#include "game/frame/basics/bad_word_filter.h"

bool UserNameValidator::LengthIsCorrect(const std::string& name) const {
    size_t length = CharacterCount(name);
    return length >= 3 && length <= 12;
}

static bool IsAllowed(char32_t letter) {
    return (letter >= U'A' && letter <= U'Z') || (letter >= U'a' && letter <= U'z') ||
           (letter >= U'А' && letter <= U'я') || letter == U'Ё' || letter == U'ё' || letter == U' ';
}

std::string UserNameValidator::Replace(const std::string& name) const {
    std::string trimmed = name.substr(std::min(name.find_first_not_of(" \t\r\n\v\f"), name.size()));
    std::string filtered = _badWordFilter.FilterString(ReplaceAll(trimmed, "  ", " "));
    std::string cleaned;
    for (char32_t letter : Characters(filtered))
        if (IsAllowed(letter)) AppendCharacter(cleaned, letter);
    return cleaned;
}
