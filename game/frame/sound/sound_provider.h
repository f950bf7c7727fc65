// Sounds and music, as far as the player wants to hear them:
//
//     _soundProvider.PlaySound(SoundGroup::CoinsGet);
//     _soundProvider.PlayMusic(KitchenNameType::Burgers);
#pragma once
#include "game/frame/sound/sound_settings.h"
#include "game/names/kitchen_name_type.h"
#include "game/names/sound_group.h"

#include <map>
#include <string>

struct SoundBindingConfig;

class ISoundProvider : public virtual IUserSoundSettingsProvider {
public:
    virtual void PlaySound(SoundGroup group) = 0;
    virtual void StopSound(SoundGroup group) = 0;
    virtual void PlayMusic(KitchenNameType kitchen) = 0;
    virtual void MuteGroup(SoundGroup group) = 0;
    virtual void UnmuteGroup(SoundGroup group) = 0;
    /// Turns the music down while a fanfare is heard. Twice makes it quieter still.
    virtual void MuffleMusic() = 0;
    virtual void UnMuffleMusic() = 0;
};

class IRestaurantMusicProvider {
public:
    virtual ~IRestaurantMusicProvider() = default;
    /// None stands for everything that is no restaurant. What is heard already goes on.
    virtual void StartPlaylist(KitchenNameType kitchen) = 0;
};

class SoundProvider final : public ISoundProvider {
public:
    SoundProvider(const SoundBindingConfig& config, IUserSoundSettingsProvider& soundSettings,
                  IRestaurantMusicProvider& restaurantMusicProvider);

    Event<>& SettingsChanged() override { return _settingsChanged; }
    bool Music() const override { return _soundSettings.Music(); }
    void SetMusic(bool isOn) override;
    bool Sound() const override { return _soundSettings.Sound(); }
    void SetSound(bool isOn) override;

    void PlaySound(SoundGroup group) override;
    void StopSound(SoundGroup group) override;
    void PlayMusic(KitchenNameType kitchen) override;
    void MuteGroup(SoundGroup group) override;
    void UnmuteGroup(SoundGroup group) override;
    void MuffleMusic() override;
    void UnMuffleMusic() override;

private:
    /// Null, and a warning, for a group that has no sound.
    const std::string* GroupName(SoundGroup group) const;

    const SoundBindingConfig& _config;
    IUserSoundSettingsProvider& _soundSettings;
    IRestaurantMusicProvider& _restaurantMusicProvider;
    std::map<SoundGroup, std::string> _soundDict;
    KitchenNameType _musicOf = KitchenNameType::None; // where the player is, also while he wants to hear none
    Event<> _settingsChanged;
};
