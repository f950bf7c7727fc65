// Short sounds in named groups. Which files take turns in a group, how loud and whether it repeats is its data; the
// game only names it:
//
//     Sound::Play("CommonBtn");
//
// Without a sound device everything here does nothing, and the game runs on. Music has a header of its own.
#pragma once
#include <string>
#include <string_view>

class Sound {
public:
    /// Opens the device and begins to read all sounds of the folder on a thread of its own. Its file "bindings.json"
    /// holds the groups.
    static void Open(const std::string& folder);
    static void Close();
    static bool IsOpen();

    /// Plays the group's sound once more, beside those that are heard already. Twice in one frame it is heard once:
    /// else it would only be louder.
    static void Play(std::string_view group);
    /// Stops all sounds of the group.
    static void Stop(std::string_view group);
    static void StopAll();
    static bool IsPlaying(std::string_view group);

    /// A muted group runs on silently, and so does what it plays from now on.
    static void SetMuted(std::string_view group, bool isMuted);

    /// Lets sounds and music stand while the application is in the background.
    static void SetPaused(bool isPaused);
};
