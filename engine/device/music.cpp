#include "engine/device/music.h"

#include "engine/base/frame_clock.h"
#include "engine/base/log.h"
#include "engine/device/assets.h"
#include "engine/device/sound.h"

#include <SDL_mixer.h>

namespace {

constexpr int FadeOutMilliseconds = 250, FadeInMilliseconds = 400;
constexpr float VolumePerSecond = 4; // how fast the volume follows its new value

const AssetKind<AudioClip> clips("sounds/music", ".ogg", [](const std::string& path) {
    return std::make_shared<const AudioClip>(AudioClip{path});
});

std::vector<std::unique_ptr<Playlist>> playlists;
Playlist* current = nullptr;
float masterVolume = 1, heardVolume = 1;

// What the device plays, and from which playlist it comes.
struct Piece {
    AudioClipRef Clip;
    const Playlist* From = nullptr;
    size_t Place = 0; // in the playlist
    Mix_Music* Music = nullptr;
};
Piece heard;

const Playlist::Entry* FindHeard() {
    if (!current || heard.From != current) return nullptr;
    for (const Playlist::Entry& entry : current->Entries())
        if (entry.Clip == heard.Clip) return &entry;
    return nullptr;
}

void SetVolume(const Playlist::Entry& entry) {
    float way = VolumePerSecond * FrameClock::Step();
    heardVolume += std::clamp(masterVolume - heardVolume, -way, way);
    int volume = static_cast<int>(entry.Volume * heardVolume * MIX_MAX_VOLUME);
    if (volume != Mix_VolumeMusic(-1)) Mix_VolumeMusic(volume);
}

// The clip behind the one that has just ended, or the first.
void PlayNext() {
    const auto& entries = current->Entries();
    size_t place = 0;
    if (heard.From == current)
        place = FindHeard() ? heard.Place + 1 : heard.Place; // a removed clip leaves it its place
    place %= entries.size();
    const Playlist::Entry& entry = entries[place];
    Mix_FreeMusic(heard.Music);
    heard = {entry.Clip, current, place, Mix_LoadMUS(entry.Clip->File.c_str())};
    if (heard.Music) {
        SetVolume(entry);
        Mix_FadeInMusic(heard.Music, entry.Loops ? -1 : 1, FadeInMilliseconds);
    } else {
        Log::Warning("cannot play " + heard.Clip->File + ": " + Mix_GetError());
        current->Remove(heard.Clip);
    }
}

} // namespace

void Playlist::Add(AudioClipRef clip, bool loops, float volume) {
    for (Entry& entry : _entries)
        if (entry.Clip == clip) {
            entry.Loops = loops;
            entry.Volume = volume;
            return;
        }
    _entries.push_back({std::move(clip), loops, volume});
}

void Playlist::Remove(const AudioClipRef& clip) {
    std::erase_if(_entries, [&](const Entry& entry) { return entry.Clip == clip; });
}

Playlist* Music::Find(std::string_view name) {
    for (auto& playlist : playlists)
        if (playlist->Name() == name) return playlist.get();
    return nullptr;
}

Playlist& Music::Create(std::string_view name) {
    if (Playlist* found = Find(name)) return *found;
    return *playlists.emplace_back(std::make_unique<Playlist>(std::string(name)));
}

void Music::Start(std::string_view name) { current = &Create(name); }
void Music::StopAll() { current = nullptr; }
const Playlist* Music::Current() { return current; }

void Music::SetMasterVolume(float volume) { masterVolume = std::clamp(volume, 0.0f, 1.0f); }
float Music::MasterVolume() { return masterVolume; }

void Music::Step() {
    if (!Sound::IsOpen()) return;
    if (heard.From != current) heard.From = nullptr; // what fades out does not come back
    const Playlist::Entry* entry = FindHeard();
    if (entry) heard.Place = entry - current->Entries().data();
    if (!Mix_PlayingMusic()) {
        if (current && !current->Entries().empty()) PlayNext();
    } else if (entry) {
        SetVolume(*entry);
    } else if (Mix_FadingMusic() != MIX_FADING_OUT) {
        Mix_FadeOutMusic(FadeOutMilliseconds);
    }
}

void Music::Close() {
    if (!Sound::IsOpen()) return;
    Mix_HaltMusic();
    Mix_FreeMusic(heard.Music);
    heard = {};
}
