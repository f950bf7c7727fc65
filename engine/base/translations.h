// The texts of the game by key, in each language.
//
//     label.SetText(Translations::Text("Common/common.continue"));
//     Translations::Changed().Subscribe(this, &Label::Refresh);
#pragma once
#include "engine/base/events.h"

#include <string>
#include <unordered_map>
#include <vector>

class Translations {
public:
    /// The text in the current language; empty when there is none.
    static const std::string& Text(const std::string& key);
    static const std::string& Text(const std::string& key, const std::string& language);

    /// In the order in which they were added.
    static const std::vector<std::string>& Languages();
    static const std::string& CurrentLanguage();
    /// False, and nothing changes, for a language without texts.
    static bool SetCurrentLanguage(const std::string& language);
    /// All texts on the screen must be read again.
    static Event<>& Changed();

    /// Adds texts to a language; one that it already has is replaced. The first language becomes the current one.
    static void Add(const std::string& language, std::unordered_map<std::string, std::string> texts);
    /// Forgets all languages.
    static void Clear();
};
