/*
 * Draws small SVG pictures into sprites and checks their size, their visible part and single
 * pixels. A sprite holds the picture without its empty margins, with a rim one pixel wide around
 * it, while Visible tells where that part lies in the whole picture, in its own units and with Y
 * counted upwards. Much of the checking is about the rim and the edges, because filtering mixes
 * neighbouring pixels there.
 */
#include "tests/tools/pack/art_folder.h"
#include "tools/pack/drawing.h"

#include <gtest/gtest.h>

namespace {
uint32_t PixelAt(const Sprite& sprite, int x, int y) { // counted from the upper left corner of the rim
    return sprite.Pixels.at(static_cast<size_t>(y) * sprite.Size.Width + x);
}
// Blue is the lowest byte and alpha the highest: Colour(255, 128, 0, 255) is 0xffff8000.
constexpr uint32_t Colour(uint32_t red, uint32_t green, uint32_t blue, uint32_t alpha) {
    return blue | green << 8 | red << 16 | alpha << 24;
}
} // namespace

TEST(Drawing, EmptyMarginsAreCutOffAndTheRimIsClearInTheShapesColour) {
    ArtFolder folder;
    auto file = folder.Draw("a.svg", 60, 30, R"(<rect x="12" y="3" width="30" height="15" fill="#ff8000"/>)");
    Drawing drawing(file);
    EXPECT_EQ(drawing.Size(), (Vector2{60, 30}));
    // Both scales give whole pixels: 30 by 15 becomes 20 by 10 at two thirds, and 22 by 12 with
    // the rim.
    for (float scale : {1.0F, 2.0F / 3}) {
        Sprite sprite = drawing.Draw(scale);
        EXPECT_EQ(sprite.Size.Width, std::lround(30 * scale) + 2);
        EXPECT_EQ(sprite.Size.Height, std::lround(15 * scale) + 2);
        EXPECT_NEAR(sprite.Visible.Min.X, 12, 1e-4);
        // The rectangle reaches from 3 to 18 below the upper edge, which is 12 to 27 above the
        // lower one.
        EXPECT_NEAR(sprite.Visible.Min.Y, 30 - 18, 1e-4);
        EXPECT_NEAR(sprite.Visible.Max.X, 42, 1e-4);
        EXPECT_NEAR(sprite.Visible.Max.Y, 30 - 3, 1e-4);
        EXPECT_EQ(PixelAt(sprite, 1, 1), Colour(255, 128, 0, 255));
        // Clear, but still orange: a black rim would darken the edge when filtered.
        EXPECT_EQ(PixelAt(sprite, 0, 0), Colour(255, 128, 0, 0));
        EXPECT_EQ(PixelAt(sprite, sprite.Size.Width - 1, 5), Colour(255, 128, 0, 0));
    }
}

TEST(Drawing, ColoursAreNotMultipliedByAlphaAndEdgesDoNotDarken) {
    ArtFolder folder;
    auto file = folder.Draw("a.svg", 64, 64, R"(<circle cx="32" cy="32" r="29.7" fill="#f0c040" fill-opacity="0.5"/>)");
    Sprite sprite = Drawing(file).Draw(1);
    // Between two pixels a filtered picture shows their mean.
    int seen = 0;
    // Pairs that reach over the end of a row join two clear pixels of the rim and are skipped
    // below.
    for (size_t index = 1; index < sprite.Pixels.size(); index++) {
        uint32_t left = sprite.Pixels[index - 1], right = sprite.Pixels[index];
        auto mean = [&](int shift) { return ((left >> shift & 0xff) + (right >> shift & 0xff)) / 2; };
        if (mean(24) < 16) continue;
        seen++;
        EXPECT_LE(mean(24), 128U);
        // Multiplied by the alpha of one half, red would be near 0x78 instead.
        EXPECT_NEAR(mean(16), 0xf0, 8);
        EXPECT_NEAR(mean(8), 0xc0, 8);
        EXPECT_NEAR(mean(0), 0x40, 8);
    }
    // The circle covers about 3.1416 * 29.7 * 29.7 = 2771 pixels, so nearly all of it must have
    // been compared.
    EXPECT_GT(seen, 2700);
}

TEST(Drawing, AnEdgeThatIsCutOffGoesOnInTheRim) {
    ArtFolder folder;
    // Fills the picture to the left, to the right and below; 20 pixels high it ends between two pixels at two thirds.
    auto file = folder.Draw("a.svg", 31, 20, R"(<rect x="-5" y="6" width="50" height="50" fill="#0000ff"/>)");
    for (float scale : {1.0F, 2.0F / 3}) {
        Sprite sprite = Drawing(file).Draw(scale);
        int right = sprite.Size.Width - 1, bottom = sprite.Size.Height - 1;
        for (auto [x, y] : {std::pair(0, bottom / 2), {right, bottom / 2}, {right / 2, bottom}, {0, bottom}})
            EXPECT_EQ(PixelAt(sprite, x, y), Colour(0, 0, 255, 255)) << x << " " << y << " at " << scale;
        // The upper edge, at 6, lies inside the picture and is a real one, so the rim above it
        // stays clear.
        EXPECT_EQ(PixelAt(sprite, right / 2, 0) >> 24, 0U);
        // The rectangle goes on to 45, but what is visible ends with the picture at 31.
        EXPECT_FLOAT_EQ(sprite.Visible.Max.X, 31);
        EXPECT_FLOAT_EQ(sprite.Visible.Min.Y, 0);
    }
}
