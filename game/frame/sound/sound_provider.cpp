#include "game/frame/sound/sound_provider.h"

#include "engine/device/music.h"
#include "engine/device/sound.h"
#include "engine/ui/control.h"
#include "game/frame/log/logger.h"
#include "game/frame/sound/sound_binding_config.h"

SoundProvider::SoundProvider(const SoundBindingConfig& config, IUserSoundSettingsProvider& soundSettings,
                             IRestaurantMusicProvider& restaurantMusicProvider)
    : _config(config), _soundSettings(soundSettings), _restaurantMusicProvider(restaurantMusicProvider) {
    for (const auto* bindings : {&config.UI, &config.Kitchen})
        for (const SoundBinding& binding : *bindings) _soundDict[binding.SoundGroup] = binding.GroupName;
    Control::SetSoundsOn(Sound());
    UnMuffleMusic();
}

void SoundProvider::SetMusic(bool isOn) {
    _soundSettings.SetMusic(isOn);
    if (isOn)
        _restaurantMusicProvider.StartPlaylist(_musicOf);
    else
        ::Music::StopAll();
    _settingsChanged();
}

void SoundProvider::SetSound(bool isOn) {
    _soundSettings.SetSound(isOn);
    Control::SetSoundsOn(isOn);
    if (!isOn) ::Sound::StopAll();
    _settingsChanged();
}

const std::string* SoundProvider::GroupName(SoundGroup group) const {
    if (group == SoundGroup::None) return nullptr;
    auto found = _soundDict.find(group);
    if (found != _soundDict.end()) return &found->second;
    Log::Warning("Sound group name not found for " + NameOf(group));
    return nullptr;
}

void SoundProvider::PlaySound(SoundGroup group) {
    if (!Sound()) return;
    if (const std::string* name = GroupName(group)) ::Sound::Play(*name);
}

void SoundProvider::StopSound(SoundGroup group) {
    if (const std::string* name = GroupName(group)) ::Sound::Stop(*name);
}

void SoundProvider::PlayMusic(KitchenNameType kitchen) {
    _musicOf = kitchen;
    if (Music()) _restaurantMusicProvider.StartPlaylist(kitchen);
}

void SoundProvider::MuteGroup(SoundGroup group) {
    if (const std::string* name = GroupName(group)) ::Sound::SetMuted(*name, true);
}

void SoundProvider::UnmuteGroup(SoundGroup group) {
    if (const std::string* name = GroupName(group)) ::Sound::SetMuted(*name, false);
}

void SoundProvider::MuffleMusic() { ::Music::SetMasterVolume(::Music::MasterVolume() * _config.MusicMuffleRate); }
void SoundProvider::UnMuffleMusic() { ::Music::SetMasterVolume(_config.PlaylistMasterVolume); }
