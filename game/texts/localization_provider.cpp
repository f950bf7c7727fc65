#include "game/texts/localization_provider.h"

#include "engine/base/boundary.h"
#include "engine/base/translations.h"
#include "engine/data/preferences.h"
#include "engine/ui/text_layout.h"
#include "game/storage/user_data.h"
#include "game/texts/replace_text.h"

#include <algorithm>

static constexpr const char* ChosenLanguage = "Language";

Event<>& LocalizationProvider::OnLocalizationChange() { return Translations::Changed(); }
std::string LocalizationProvider::CurrentLanguage() { return Translations::CurrentLanguage(); }

std::string LocalizationProvider::GetTranslation(const std::string& key, bool replaceEmptyLocalizationWithKey) {
    const std::string& text = Translations::Text(key);
    return text.empty() && replaceEmptyLocalizationWithKey ? key : text;
}

std::string LocalizationProvider::GetTranslationAndReplaceX(const std::string& key, const std::string& replacement) {
    const std::string& text = Translations::Text(key);
    return text.empty() ? key : ReplaceTextUtility::Replace(text, replacement);
}

std::string LocalizationProvider::GetTranslationAndReplaceXAndY(const std::string& key, const std::string& replacementX,
                                                                const std::string& replacementY) {
    const std::string& text = Translations::Text(key);
    return text.empty() ? key : ReplaceTextUtility::Replace(text, replacementX, replacementY);
}

std::string NameInGame(const IUserDataProvider& user, CharacterNameType type) {
    std::unique_ptr<UserDataModel> unnamed = UserDataFactory().CreateDefault();
    bool isPuppy = type == CharacterNameType::Puppy;
    const std::string& name = isPuppy ? user.PuppyName() : user.UserName();
    const std::string& word =
        Translations::Text(isPuppy ? "Characters/character.30.name" : "wnd.settings.nameOfPlayer");
    bool isUnnamed = name.empty() || name == (isPuppy ? unnamed->PuppyName : unnamed->UserName).Get();
    return isUnnamed && !word.empty() ? word : name;
}

std::string LocalizationProvider::GetTranslationForDialogues(const std::string& key) {
    return GetTranslationAndReplaceXAndY(key, Escape(NameInGame(_userDataProvider, CharacterNameType::Player)),
                                         Escape(NameInGame(_userDataProvider, CharacterNameType::Puppy)));
}

void LocalizationProvider::SetNextLanguage() {
    const auto& languages = Translations::Languages();
    if (languages.empty()) return;
    auto current = std::find(languages.begin(), languages.end(), Translations::CurrentLanguage());
    bool hasNext = current != languages.end() && std::next(current) != languages.end();
    Translations::SetCurrentLanguage(hasNext ? *std::next(current) : languages.front());
    _preferences.SetText(ChosenLanguage, Translations::CurrentLanguage());
    Guarded("saving the language", [this] { _preferences.Save(); });
}

void LocalizationProvider::RestoreLanguage(const Preferences& preferences) {
    Translations::SetCurrentLanguage(preferences.Text(ChosenLanguage));
}
