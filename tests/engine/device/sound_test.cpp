#include "engine/device/sound.h"

#include "engine/base/frame_clock.h"
#include "engine/base/main_thread.h"
#include "engine/data/files.h"
#include "engine/data/temporary_folder.h"
#include "engine/device/music.h"

#include <SDL2/SDL_mixer.h>
#include <gtest/gtest.h>
#include <thread>
#include <unistd.h>

namespace {

// A second of silence.
std::string SilentWave() {
    constexpr uint32_t Rate = 8000;
    std::string file = "RIFF    WAVEfmt ";
    auto add = [&](auto number) { file.append(reinterpret_cast<const char*>(&number), sizeof number); };
    add(uint32_t{16});
    add(uint16_t{1}); // plain samples
    add(uint16_t{1}); // one channel
    add(Rate);        // samples
    add(Rate);        // and bytes for each second
    add(uint16_t{1});
    add(uint16_t{8});
    file += "data";
    add(Rate);
    file.append(Rate, '\x80');
    uint32_t size = file.size() - 8;
    std::memcpy(file.data() + 4, &size, sizeof size);
    return file;
}

struct Sounds : testing::Test {
    TemporaryFolder Folder;

    void SetUp() override {
        WriteFile(Folder / "silence.wav", SilentWave());
        WriteFile(Folder / "bindings.json", R"({
            "Tap": {"files": ["silence.wav"], "loop": false, "volume": 0.5},
            "Fry": {"files": ["silence.wav"], "loop": true},
            "Lost": {"files": ["lost.wav"]},
            "Plate": {"files": ["silence.wav", "lost.wav"]}
        })");
        setenv("SDL_AUDIODRIVER", "dummy", 1);
    }
    void TearDown() override {
        Music::StopAll();
        Sound::Close();
    }
    // Files are read, and old music fades out, in real time.
    static bool StepUntil(const std::function<bool()>& isSo) {
        for (int i = 0; i < 1000 && !isSo(); i++) {
            FrameClock::Advance(0.001f);
            MainThread::RunCalls();
            Music::Step();
            std::this_thread::sleep_for(std::chrono::milliseconds(1));
        }
        return isSo();
    }
    static bool Hears(int count) {
        return StepUntil([=] { return Mix_Playing(-1) == count; });
    }
};

} // namespace

TEST_F(Sounds, OfAGroupPlayBesideEachOtherAndStopTogether) {
    Sound::Open(Folder / ".");
    ASSERT_TRUE(Sound::IsOpen());
    Sound::Play("Fry");
    FrameClock::Advance(0.1f);
    for (const char* group : {"Fry", "Fry", "Lost", "Unknown"}) Sound::Play(group); // twice at once is once
    EXPECT_TRUE(Sound::IsPlaying("Fry"));
    EXPECT_TRUE(Hears(2));
    Sound::Play("Tap"); // its file has been read
    EXPECT_EQ(Mix_Playing(-1), 3);
    EXPECT_EQ(Mix_Volume(2, -1), MIX_MAX_VOLUME / 2);
    Sound::Stop("Fry");
    EXPECT_FALSE(Sound::IsPlaying("Fry"));
    EXPECT_TRUE(Sound::IsPlaying("Tap"));
    Sound::StopAll();
    EXPECT_FALSE(Sound::IsPlaying("Tap"));
}

TEST_F(Sounds, OfAGroupTakeTurns) {
    Sound::Open(Folder / ".");
    auto hears = [&] {
        FrameClock::Advance(0.1f);
        Sound::Play("Plate");
        StepUntil([] { return Mix_Playing(-1) || !Sound::IsPlaying("Plate"); });
        bool isHeard = Mix_Playing(-1);
        Sound::StopAll();
        StepUntil([] { return !Mix_Playing(-1); });
        return isHeard;
    };
    EXPECT_TRUE(hears());
    EXPECT_FALSE(hears()) << "the second file cannot be read";
    EXPECT_TRUE(hears());
}

TEST_F(Sounds, OfAMutedGroupRunOnSilently) {
    Sound::Open(Folder / ".");
    Sound::Play("Fry");
    EXPECT_TRUE(Hears(1));
    Sound::SetMuted("Fry", true);
    Sound::Play("Fry");
    EXPECT_TRUE(Hears(2));
    EXPECT_EQ(Mix_Volume(0, -1) + Mix_Volume(1, -1), 0);
    Sound::SetMuted("Fry", false);
    EXPECT_EQ(Mix_Volume(0, -1) + Mix_Volume(1, -1), 2 * MIX_MAX_VOLUME);
}

TEST_F(Sounds, DoNothingWithoutADevice) {
    setenv("SDL_AUDIODRIVER", "there is none", 1);
    Sound::Open(Folder / ".");
    EXPECT_FALSE(Sound::IsOpen());
    Sound::Play("Fry");
    Sound::SetMuted("Fry", true);
    Sound::Stop("Fry");
    Sound::StopAll();
    Sound::SetPaused(true);
    Music::Start("Kitchen");
    Music::Step();
    EXPECT_FALSE(Sound::IsPlaying("Fry"));
    EXPECT_EQ(Music::Current(), Music::Find("Kitchen"));
}

TEST_F(Sounds, OfMusicFollowThePlaylist) {
    Sound::Open(Folder / ".");
    auto clip = [&] { return std::make_shared<const AudioClip>(AudioClip{Folder / "silence.wav"}); };
    Playlist& city = Music::Create("City");
    city.Add(clip(), true, 0.5f);
    city.Add(std::make_shared<const AudioClip>(AudioClip{"lost.ogg"}));
    Music::Create("Kitchen").Add(clip());
    auto isHeardAt = [](int volume) { return [=] { return Mix_PlayingMusic() && Mix_VolumeMusic(-1) == volume; }; };
    Music::Start("City");
    EXPECT_TRUE(StepUntil(isHeardAt(MIX_MAX_VOLUME / 2)));
    Music::Start("Kitchen");
    EXPECT_TRUE(StepUntil(isHeardAt(MIX_MAX_VOLUME)));
    Music::SetMasterVolume(0.25f);
    EXPECT_TRUE(StepUntil(isHeardAt(MIX_MAX_VOLUME / 4)));
    Music::SetMasterVolume(1);

    Music::Start("City");
    city.Remove(city.Entries()[0].Clip);
    EXPECT_TRUE(StepUntil([&] { return city.Entries().empty(); })) << "a clip that cannot be played is taken out";
    EXPECT_FALSE(Mix_PlayingMusic());
}

TEST_F(Sounds, OfMusicGoOnBehindAClipThatIsTakenOut) {
    Sound::Open(Folder / ".");
    Playlist& garden = Music::Create("Garden");
    for (float volume : {0.25f, 0.5f, 0.75f})
        garden.Add(std::make_shared<const AudioClip>(AudioClip{Folder / "silence.wav"}), true, volume);
    auto hears = [](int volume) {
        return StepUntil([=] { return Mix_PlayingMusic() && Mix_VolumeMusic(-1) == volume; });
    };
    Music::Start("Garden");
    EXPECT_TRUE(hears(MIX_MAX_VOLUME / 4));
    Mix_HaltMusic(); // the first clip is over
    EXPECT_TRUE(hears(MIX_MAX_VOLUME / 2));
    garden.Remove(garden.Entries()[1].Clip);
    EXPECT_TRUE(hears(MIX_MAX_VOLUME / 4 * 3));
}

TEST_F(Sounds, DoNotKeepAProgramFromEndingWithAnError) {
    auto end = [&] {
        alarm(20);
        Sound::Open(Folder / ".");
        Sound::Play("Fry");
        std::exit(Sound::IsOpen() ? 1 : 2);
    };
    EXPECT_EXIT(end(), testing::ExitedWithCode(1), "");
}
