// What views ask for, without a game: texts are their keys, sounds are counted.
#pragma once
#include "game/frame/sound/sound_provider.h"
#include "game/texts/localization_provider.h"
#include "game/ui/widgets/timer_views.h"
#include "game/ui/windows/window_infrastructure.h"

struct KeysAsTexts final : ILocalizationProvider {
    Event<> Changed;
    std::string Short = ""; // of "Common/common.dayShort" only "d" is said, and what stands here

    Event<>& OnLocalizationChange() override { return Changed; }
    std::string GetTranslation(const std::string& key, bool) override {
        bool isUnit = key.ends_with("Short");
        return isUnit ? key.substr(key.find('.') + 1, 1) + Short : key;
    }
    std::string CurrentLanguage() override { return "en"; }
    std::string GetTranslationAndReplaceX(const std::string& key, const std::string& x) override {
        return key + " " + x;
    }
    std::string GetTranslationAndReplaceXAndY(const std::string& key, const std::string& x,
                                              const std::string& y) override {
        return key + " " + x + " " + y;
    }
    std::string GetTranslationForDialogues(const std::string& key) override { return key; }
    void SetNextLanguage() override {}
};

struct CountedSounds final : ISoundProvider {
    Event<> Changed;
    int Played = 0;
    std::string Told; // "DishReady DishBurningLoop -DishBurningLoop ", the latter when it is stopped

    Event<>& SettingsChanged() override { return Changed; }
    bool Music() const override { return true; }
    void SetMusic(bool) override {}
    bool Sound() const override { return true; }
    void SetSound(bool) override {}
    void PlaySound(SoundGroup group) override {
        Played++;
        if (group != SoundGroup::None) Told += NameOf(group) + " ";
    }
    void StopSound(SoundGroup group) override { Told += "-" + NameOf(group) + " "; }
    void PlayMusic(KitchenNameType) override {}
    void MuteGroup(SoundGroup) override {}
    void UnmuteGroup(SoundGroup) override {}
    void MuffleMusic() override {}
    void UnMuffleMusic() override {}
};

struct FakeProviders final : ICommonViewProviders {
    mutable KeysAsTexts Texts;
    mutable CountedSounds Sounds;
    mutable ::FormattedTimeProvider Times{Texts};

    ILocalizationProvider& LocalizationProvider() const override { return Texts; }
    ISoundProvider& SoundProvider() const override { return Sounds; }
    IFormattedTimeProvider& FormattedTimeProvider() const override { return Times; }
    IInputBlocker& InputBlocker() const override { throw std::logic_error("no view asks for it"); }
};
