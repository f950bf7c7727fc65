/*
 * Follows pictures from the lookup by name through loading and drawing until they leave memory.
 * The tests hold or drop references, let time pass on the frame clock, and look at the memory
 * count or at drawn pixels. They also change what lies beneath a picture: the window size, the
 * screen itself, or the folder with its files.
 */
#include "engine/base/frame_clock.h"
#include "engine/base/log.h"
#include "engine/device/data_folder.h"
#include "engine/device/texture.h"
#include "tests/engine/device/drawing_test.h"

#include <filesystem>

using KnownPictures = DrawingTest;

namespace {

void DrawSeconds(int seconds) {
    constexpr float Step = 0.1f;
    // Time comes only from Advance, so 20 seconds are some 200 quick empty frames, in which
    // pictures no longer held can be let go.
    for (double end = FrameClock::Now() + seconds; FrameClock::Now() < end;) {
        FrameClock::Advance(Step);
        Screen::BeginDrawing({});
        Screen::EndDrawing();
    }
}

} // namespace

TEST_F(KnownPictures, AreSharedByName) {
    PictureRef frame = Pictures::Get("frame");
    ASSERT_TRUE(frame);
    EXPECT_EQ(frame->Size, (Vector2{60, 60}));
    EXPECT_EQ(frame->Borders.Left, 15);
    EXPECT_EQ(Pictures::Get("frame"), frame);
    EXPECT_FALSE(Pictures::Get("fram"));
    EXPECT_FALSE(Pictures::Exists("fram"));
    EXPECT_EQ(Pictures::NamesBelow("d"), (std::vector<std::string>{"damaged", "disc"}));
}

TEST_F(KnownPictures, LeaveMemoryAWhileAfterNobodyShowsThem) {
    PictureRef frame = Pictures::Get("frame");
    Pictures::Finish();
    DrawSeconds(20);
    size_t shown = Pictures::Memory();
    EXPECT_GT(shown, 0);
    frame.reset();
    DrawSeconds(1);
    EXPECT_EQ(Pictures::Memory(), shown);
    frame = Pictures::Get("quarters"); // on the same page
    // The page is still in memory one second after its last user left, so another picture on it
    // needs no loading.
    EXPECT_TRUE(Pictures::AreReady());
    frame.reset();
    DrawSeconds(20);
    EXPECT_EQ(Pictures::Memory(), 0);
}

TEST_F(KnownPictures, ChangeTheirPixelsWithTheWindow) {
    PictureRef quarters = Pictures::Get("quarters");
    Affine place;
    auto draw = [&] { Draw([&](Painter& painter) { painter.DrawPicture(*quarters, place, {{0, 0}, {60, 60}}, {}); }); };
    // Art is made for a height of 1080, which gives 720 / 1080 = 2/3. A height of 600 keeps 2/3 as
    // well.
    for (auto [height, scale] : {std::pair{720, 2.0f / 3}, {1080, 1.0f}, {600, 2.0f / 3}}) {
        Screen::Resize(1280, height);
        place = {scale, 0, 0, scale, 100, 100};
        draw();
        EXPECT_EQ(quarters->PixelScale, scale);
        EXPECT_EQ(quarters->Size, (Vector2{60, 60}));
        EXPECT_EQ(Drawn(), Rect::OfSize({100, 100}, Vector2{60, 60} * scale));
        EXPECT_EQ(At(101, 101), Red);
    }
}

TEST_F(KnownPictures, AreThereAgainWhenTheScreenIsOpenedAnew) {
    PictureRef quarters = Pictures::Get("quarters");
    Pictures::Finish();
    Screen::Close();
    // The reference is still held, but its pixels went with the screen; drawing after the next
    // opening brings them back.
    EXPECT_EQ(Pictures::Memory(), 0);
    Screen::Open({.IsOffscreen = true});
    Draw([&](Painter& painter) { painter.DrawPicture(*quarters, {}, {{100, 100}, {160, 160}}, {}); });
    EXPECT_EQ(At(110, 110), Red);
}

TEST_F(KnownPictures, DoNotKeepAnybodyWaitingWhenTheyAreDamaged) {
    struct Listener : Living {
        int Errors = 0;
    } listener;
    Log::SetEcho(false);
    Log::Listen(&listener, [&listener](const LogEntry& entry) { listener.Errors += entry.Kind == LogKind::Error; });
    PictureRef damaged = Pictures::Get("damaged");
    ASSERT_TRUE(damaged);
    // Draw first waits for loading to finish, so this would hang if a damaged file counted as
    // loading forever.
    Draw([&](Painter& painter) { painter.DrawPicture(*damaged, {}, {{100, 100}, {160, 160}}, {}); });
    Log::SetEcho(true);
    EXPECT_EQ(Drawn(), Rect());
    EXPECT_EQ(listener.Errors, 1);
}

TEST_F(KnownPictures, AppearOnceTheyHaveBeenDownloaded) {
    std::string here = DataFolder() + "/art/720/small", folder = DataFolder() + "/../downloaded";
    std::filesystem::create_directories(folder + "/art/720");
    std::filesystem::rename(here, folder + "/art/720/small");
    auto redIsSeen = [&] {
        PictureRef quarters = Pictures::Get("quarters");
        Draw([&](Painter& painter) { painter.DrawPicture(*quarters, {}, {{100, 100}, {160, 160}}, {}); });
        return At(110, 110) == Red;
    };
    // This failed lookup must not be remembered, or the picture would stay unknown after the
    // folder is added.
    EXPECT_FALSE(redIsSeen());
    AddDataFolder(folder);
    EXPECT_TRUE(redIsSeen());
    // Other tests read the same art, so it goes back. The checks above are EXPECT and not ASSERT,
    // which lets a failed one still get here.
    std::filesystem::rename(folder + "/art/720/small", here);
}
