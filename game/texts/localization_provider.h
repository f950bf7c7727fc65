// The texts of the game in the player's language.
//
//     _localization.GetTranslationAndReplaceX("wnd.startLevel.openInLevel", "12")
#pragma once
#include "engine/base/events.h"
#include "game/names/characters.h"

#include <string>

class IUserDataProvider;
class Preferences;

class ILocalizationProvider {
public:
    virtual ~ILocalizationProvider() = default;
    /// All texts on the screen must be read again.
    virtual Event<>& OnLocalizationChange() = 0;
    /// A missing text is empty, or the key itself.
    virtual std::string GetTranslation(const std::string& key, bool replaceEmptyLocalizationWithKey) = 0;
    virtual std::string CurrentLanguage() = 0;
    // A missing text is the key.
    virtual std::string GetTranslationAndReplaceX(const std::string& key, const std::string& replacement) = 0;
    virtual std::string GetTranslationAndReplaceXAndY(const std::string& key, const std::string& replacementX,
                                                      const std::string& replacementY) = 0;
    /// {x} is the player, {y} his puppy.
    virtual std::string GetTranslationForDialogues(const std::string& key) = 0;
    /// After the last one comes the first. It stays chosen for good.
    virtual void SetNextLanguage() = 0;
};

/// What the player calls himself or his puppy; a word of his language until they have a name.
std::string NameInGame(const IUserDataProvider& user, CharacterNameType type);

class LocalizationProvider final : public ILocalizationProvider {
public:
    LocalizationProvider(IUserDataProvider& userDataProvider, Preferences& preferences)
        : _userDataProvider(userDataProvider), _preferences(preferences) {}
    /// At the start, before anything is shown: the language that the player has chosen, if he has.
    static void RestoreLanguage(const Preferences& preferences);
    Event<>& OnLocalizationChange() override;
    std::string GetTranslation(const std::string& key, bool replaceEmptyLocalizationWithKey) override;
    std::string CurrentLanguage() override;
    std::string GetTranslationAndReplaceX(const std::string& key, const std::string& replacement) override;
    std::string GetTranslationAndReplaceXAndY(const std::string& key, const std::string& replacementX,
                                              const std::string& replacementY) override;
    std::string GetTranslationForDialogues(const std::string& key) override;
    void SetNextLanguage() override;

private:
    IUserDataProvider& _userDataProvider;
    Preferences& _preferences;
};
