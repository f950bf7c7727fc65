#include "engine/device/sound.h"

#include "engine/base/describe.h"
#include "engine/base/frame_clock.h"
#include "engine/base/log.h"
#include "engine/base/main_thread.h"
#include "engine/data/files.h"
#include "engine/data/json.h"
#include "engine/device/music.h"

#include <SDL.h>
#include <SDL_mixer.h>
#include <atomic>
#include <condition_variable>
#include <deque>
#include <mutex>
#include <thread>

namespace {

constexpr int Frequency = 44'100, SamplesAtOnce = 1024;
constexpr int Channels = 32;         // sounds that can be heard at the same time
constexpr int FadeMilliseconds = 40; // a loop that is cut off at once makes a click
constexpr double LatestStart = 0.25; // seconds after which a short sound would only confuse

struct GroupBinding {
    std::vector<std::string> Files;
    bool Loop = false;
    float Volume = 1;

    void Describe(auto& field) {
        field("files", Files, Required);
        field("loop", Loop);
        field("volume", Volume);
    }
};

// One file. It is read on a thread of its own when it is wanted for the first time, and never changes from then on.
struct Effect {
    explicit Effect(std::string path) : Path(std::move(path)) {}
    ~Effect() { Mix_FreeChunk(Chunk); }
    Effect(const Effect&) = delete;
    Effect& operator=(const Effect&) = delete;

    void Read() {
        Chunk = Mix_LoadWAV(Path.c_str());
        if (!Chunk) Log::Warning("cannot read the sound " + Path + ": " + Mix_GetError());
        IsRead = true;
    }

    const std::string Path;
    bool IsWanted = false;
    std::atomic<bool> IsRead = false;
    Mix_Chunk* Chunk = nullptr; // still null when the file cannot be read
};

struct Group {
    std::vector<Effect*> Effects; // take turns: what is heard every few seconds tires less
    bool Loop;
    int Volume;
    size_t Next = 0;
    bool IsMuted = false;
    uint64_t LatestFrame = std::numeric_limits<uint64_t>::max(); // in which it was asked for

    int HeardVolume() const { return IsMuted ? 0 : Volume; }
};

// A sound that was asked for before its file had been read.
struct Waiting {
    ::Group* Group;
    ::Effect* Effect;
    double Since;
};

// All that exists while the device is open.
struct Player {
    // A program that ends with an error closes nothing. The reader must stop then, too: else it never ends.
    ~Player() {
        {
            std::lock_guard lock(Guard);
            IsClosing = true;
            Wake.notify_one();
        }
        if (Reader.joinable()) Reader.join();
    }

    std::map<std::string, std::unique_ptr<Effect>> Effects; // by file
    std::map<std::string, Group, std::less<>> Groups;
    std::array<const Group*, Channels> Playing{}; // the group of the sound that each channel began last
    std::set<std::string, std::less<>> Unknown;   // groups that were asked for and do not exist
    std::vector<::Waiting> Waiting;

    std::thread Reader;
    std::mutex Guard; // of what the reader shares with the main thread
    std::condition_variable Wake;
    std::deque<Effect*> Wanted;
    bool IsClosing = false;
};
std::unique_ptr<Player> player;

void ReadBindings(const std::string& folder) {
    std::string path = folder + "/bindings.json";
    using Bindings = OrderedMap<std::string, GroupBinding>;
    std::unique_ptr<Bindings> bindings = JsonReader(JsonDialect::Authored).Read<Bindings>(ReadFile(path), path);
    if (!bindings) return;
    for (const auto& [name, binding] : *bindings) {
        int volume = static_cast<int>(std::clamp(binding.Volume, 0.0f, 1.0f) * MIX_MAX_VOLUME);
        Group& group = player->Groups[name] = {{}, binding.Loop, volume};
        for (const std::string& file : binding.Files) {
            auto& effect = player->Effects[file];
            if (!effect) effect = std::make_unique<Effect>(folder + "/" + file);
            group.Effects.push_back(effect.get());
        }
    }
}

Group* FindGroup(std::string_view name) {
    if (!player) return nullptr;
    auto found = player->Groups.find(name);
    if (found != player->Groups.end()) return &found->second;
    if (player->Unknown.emplace(name).second) Log::Warning(fmt::format("there is no sound group {}", name));
    return nullptr;
}

// Calls for each channel on which the group is heard.
template <class Call>
void ForChannelsOf(const Group* group, Call call) {
    for (int channel = 0; channel < Channels; channel++)
        if (player->Playing[channel] == group && Mix_Playing(channel)) call(channel);
}

void Begin(const Group& group, const Effect& effect) {
    if (!effect.Chunk) return;
    int channel = 0;
    while (channel < Channels && Mix_Playing(channel)) channel++;
    if (channel == Channels) return; // so much is heard already that nobody misses this one
    Mix_Volume(channel, group.HeardVolume());
    Mix_PlayChannel(channel, effect.Chunk, group.Loop ? -1 : 0);
    player->Playing[channel] = &group;
}

// Begins the sounds whose files have been read meanwhile.
void BeginWaiting() {
    if (!player) return;
    std::erase_if(player->Waiting, [](const Waiting& one) {
        if (!one.Effect->IsRead) return false;
        if (one.Group->Loop || FrameClock::Now() - one.Since <= LatestStart) Begin(*one.Group, *one.Effect);
        return true;
    });
}

void ReadWanted(Player& all) {
    std::unique_lock lock(all.Guard);
    while (true) {
        all.Wake.wait(lock, [&] { return all.IsClosing || !all.Wanted.empty(); });
        if (all.IsClosing) break;
        Effect* effect = all.Wanted.front();
        all.Wanted.pop_front();
        lock.unlock();
        effect->Read();
        MainThread::Call(&BeginWaiting);
        lock.lock();
    }
    SDL_TLSCleanup(); // this thread's place for error texts
}

void Want(Effect& effect) {
    if (std::exchange(effect.IsWanted, true)) return;
    std::lock_guard lock(player->Guard);
    player->Wanted.push_back(&effect);
    player->Wake.notify_one();
}

} // namespace

void Sound::Open(const std::string& folder) {
    if (player) return;
    if (SDL_InitSubSystem(SDL_INIT_AUDIO) != 0 ||
        Mix_OpenAudio(Frequency, MIX_DEFAULT_FORMAT, MIX_DEFAULT_CHANNELS, SamplesAtOnce) != 0) {
        Log::Warning(std::string("there is no sound: ") + SDL_GetError());
        return;
    }
    Mix_AllocateChannels(Channels);
    player = std::make_unique<Player>();
    try {
        ReadBindings(folder);
    } catch (const std::exception& error) {
        Log::Error(error.what());
    }
    player->Reader = std::thread(&ReadWanted, std::ref(*player));
}

void Sound::Close() {
    if (!player) return;
    Mix_HaltChannel(-1);
    Music::Close();
    player.reset();
    Mix_CloseAudio();
    SDL_QuitSubSystem(SDL_INIT_AUDIO);
}

bool Sound::IsOpen() { return player != nullptr; }

void Sound::Play(std::string_view name) {
    Group* group = FindGroup(name);
    if (!group || std::exchange(group->LatestFrame, FrameClock::Frame()) == FrameClock::Frame()) return;
    if (group->Effects.empty()) return;
    Effect& effect = *group->Effects[group->Next++ % group->Effects.size()];
    if (effect.IsRead) return Begin(*group, effect);
    Want(effect);
    player->Waiting.push_back({group, &effect, FrameClock::Now()});
}

void Sound::Stop(std::string_view name) {
    Group* group = FindGroup(name);
    if (!group) return;
    std::erase_if(player->Waiting, [=](const Waiting& one) { return one.Group == group; });
    ForChannelsOf(group, [](int channel) {
        Mix_FadeOutChannel(channel, FadeMilliseconds);
        player->Playing[channel] = nullptr;
    });
}

void Sound::StopAll() {
    if (!player) return;
    player->Waiting.clear();
    Mix_FadeOutChannel(-1, FadeMilliseconds);
    player->Playing.fill(nullptr);
}

bool Sound::IsPlaying(std::string_view name) {
    const Group* group = FindGroup(name);
    if (!group) return false;
    bool isPlaying = std::any_of(player->Waiting.begin(), player->Waiting.end(),
                                 [=](const Waiting& one) { return one.Group == group; });
    ForChannelsOf(group, [&](int) { isPlaying = true; });
    return isPlaying;
}

void Sound::SetMuted(std::string_view name, bool isMuted) {
    Group* group = FindGroup(name);
    if (!group) return;
    group->IsMuted = isMuted;
    ForChannelsOf(group, [&](int channel) { Mix_Volume(channel, group->HeardVolume()); });
}

void Sound::SetPaused(bool isPaused) {
    if (!player) return;
    if (isPaused) {
        Mix_Pause(-1);
        Mix_PauseMusic();
    } else {
        Mix_Resume(-1);
        Mix_ResumeMusic();
    }
}
