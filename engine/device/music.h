// Music in playlists. One playlist is heard at a time; its clips follow each other, and those that repeat go on until
// another playlist is started.
//
//     Playlist& kitchen = Music::Create("Burger");
//     kitchen.Add(clip);                               // an asset: "sounds/music/Burger"
//     Music::Start("Burger");
#pragma once
#include <memory>
#include <string>
#include <string_view>
#include <vector>

/// A piece of music. It is read from its file while it is heard, so it costs no memory.
struct AudioClip {
    std::string File;
};
using AudioClipRef = std::shared_ptr<const AudioClip>;

class Playlist {
public:
    struct Entry {
        AudioClipRef Clip;
        bool Loops;
        float Volume;
    };

    explicit Playlist(std::string name) : _name(std::move(name)) {}
    const std::string& Name() const { return _name; }
    const std::vector<Entry>& Entries() const { return _entries; }

    /// Behind the others. A clip that is in the list already only takes the new loop and volume.
    void Add(AudioClipRef clip, bool loops = true, float volume = 1);
    /// When the clip is heard right now, the next one follows.
    void Remove(const AudioClipRef& clip);

private:
    std::string _name;
    std::vector<Entry> _entries;
};

class Music {
public:
    /// Null when there is no playlist of that name.
    static Playlist* Find(std::string_view name);
    /// The playlist of that name; a new one is empty.
    static Playlist& Create(std::string_view name);

    /// Lets this playlist be heard from its first clip, after the old one has faded out. The one that is heard already
    /// goes on. An empty one begins with the first clip that it gets.
    static void Start(std::string_view name);
    static void StopAll();
    /// The playlist that was started last, or null after StopAll.
    static const Playlist* Current();

    /// From 0 to 1, for all playlists.
    static void SetMasterVolume(float volume);
    static float MasterVolume();

    /// The application's part: once a frame, goes on to what must be heard next.
    static void Step();
    /// Frees what is heard, before the sound device closes.
    static void Close();
};
