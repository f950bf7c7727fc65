#include "engine/data/files.h"
#include "engine/device/data_folder.h"
#include "engine/device/music.h"
#include "game/content/loading/restaurant_music.h"
#include "game/frame/settings/shipped_config.h"
#include "game/frame/sound/sound_binding_config.h"
#include "game/frame/sound/sound_provider.h"
#include "tests/game/content/loaded_resources.h"
#include "tests/game/heard_log.h"

#include <gtest/gtest.h>

namespace {

struct Switches final : IUserSoundSettingsProvider {
    Event<>& SettingsChanged() override { return Changed; }
    bool Music() const override { return HasMusic; }
    void SetMusic(bool isOn) override { HasMusic = isOn; }
    bool Sound() const override { return HasSound; }
    void SetSound(bool isOn) override { HasSound = isOn; }

    bool HasMusic = true, HasSound = true;
    Event<> Changed;
};

/// Without a sound device: what would be heard is told by the playlists.
struct GameSound : testing::Test {
    std::shared_ptr<const SoundBindingConfig> Config = ShippedConfig<SoundBindingConfig>("config/sounds");
    CommonMusicResourcesConfig Clips = *ShippedConfig<CommonMusicResourcesConfig>("config/music");
    LoadedResources Resources;
    Switches Settings;
    RestaurantMusicProvider Restaurants{Resources, *Config, Clips};
    SoundProvider Sounds{*Config, Settings, Restaurants};

    void TearDown() override { Music::StopAll(); }
    void SetUp() override {
        for (const KitchenResource& clip : Clips.Assets) // as the scene of each restaurant has loaded it
            Resources.Loaded[clip.AssetReference.Key()] = Assets::Shipped().LoadNow(clip.AssetReference.Key()).Result();
    }
    static std::string Heard() { return Music::Current() ? Music::Current()->Name() : ""; }
};

} // namespace

TEST_F(GameSound, HasSomethingForEverySoundAndRestaurant) {
    HeardLog log;
    for (SoundGroup group : ValuesOf<SoundGroup>()) Sounds.PlaySound(group);
    EXPECT_TRUE(log.Lines().empty()) << log.Lines().front();
    std::string groups = ReadFile(DataFolder() + "/sounds/bindings.json");
    for (const auto* bindings : {&Config->UI, &Config->Kitchen})
        for (const SoundBinding& one : *bindings)
            EXPECT_NE(groups.find('"' + one.GroupName + '"'), groups.npos) << one.GroupName;

    for (KitchenNameType kitchen : ValuesOf<KitchenNameType>()) {
        if (kitchen == KitchenNameType::None) continue;
        Sounds.PlayMusic(kitchen);
        EXPECT_NE(Heard(), "Main") << NameOf(kitchen);
        EXPECT_EQ(Music::Current()->Entries().size(), 1u) << NameOf(kitchen);
    }
    EXPECT_TRUE(log.Lines().empty()) << log.Lines().front();
}

TEST_F(GameSound, FollowsThePlayersSwitches) {
    struct Window : Living {
        int Told = 0;
    } window;
    Sounds.SettingsChanged().Subscribe(&window, [&window] { window.Told++; });
    Sounds.PlayMusic(KitchenNameType::Burgers);
    EXPECT_EQ(Heard(), "Burger");
    Sounds.SetMusic(false);
    EXPECT_FALSE(Settings.Music());
    EXPECT_EQ(Heard(), "");
    Sounds.PlayMusic(KitchenNameType::Chinese);
    EXPECT_EQ(Heard(), "");
    Sounds.SetMusic(true);
    EXPECT_EQ(Heard(), "China"); // where the player is by now
    Sounds.SetSound(false);
    EXPECT_EQ(window.Told, 3);
}

TEST_F(GameSound, PlaysTheMainThemeWhereNothingElseIsBound) {
    SoundBindingConfig none;
    Clips.Assets = {{KitchenNameType::Burgers, AssetReference("sounds/music/Lost")}};
    RestaurantMusicProvider music(Resources, none, Clips);
    Music::Create("Main").Add(std::make_shared<AudioClip>());
    HeardLog log;
    music.StartPlaylist(KitchenNameType::Burgers);
    EXPECT_EQ(Heard(), "Main");
    EXPECT_EQ(log.Count("Can't load clip sounds/music/Lost for Burgers."), 1);
    music.StartPlaylist(KitchenNameType::Burgers); // goes on
    EXPECT_EQ(log.Count("Can't load clip"), 1);
}

TEST_F(GameSound, TurnsTheMusicDownForAFanfare) {
    float usual = Music::MasterVolume();
    EXPECT_EQ(usual, Config->PlaylistMasterVolume);
    Sounds.MuffleMusic();
    Sounds.MuffleMusic();
    EXPECT_FLOAT_EQ(Music::MasterVolume(), usual * 0.09f);
    Sounds.UnMuffleMusic();
    EXPECT_EQ(Music::MasterVolume(), usual);
}
