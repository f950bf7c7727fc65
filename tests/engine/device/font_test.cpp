/*
 * Checks the measures and the drawn pixels of letters, and which letter sizes are chosen while a
 * text changes its scale. Measures are asked of the font directly, whereas DrawnLetter paints one
 * letter into a fresh frame, after which its bounds and single pixels can be read. The sizes are
 * tested without a screen, by asking LetterSizes once for each pretended frame.
 */
#include "engine/device/font.h"

#include "engine/device/letter_sizes.h"
#include "tests/engine/device/drawing_test.h"

namespace {

struct Letters : DrawingTest {
    Font& Title = Font::Get("Title");

    Rect DrawnLetter(char32_t letter, const Affine& place, float size, float outline = 0) {
        Draw([&](Painter& painter) { Title.Draw(painter, place, {0, 0}, letter, size, outline, {}); });
        return Drawn();
    }
};

} // namespace

TEST_F(Letters, AreMeasuredForASizeOfOne) {
    EXPECT_NEAR(Title.Ascent() + Title.Descent(), 1.2f, 0.1f);
    EXPECT_NEAR(Title.LineHeight(), 1.2f, 0.1f);
    EXPECT_GT(Title.Advance('W', 0), Title.Advance('i', 0));
    EXPECT_LT(Title.Advance('A', 'V'), Title.Advance('A', 'H')); // kerning
    Font& text = Font::Get("Text");
    EXPECT_LT(text.Advance(U'Г', U'А'), text.Advance(U'Г', U'Н'));
    // Going through the literal also yields its closing zero, which is no letter and is let
    // through.
    for (const char* name : {"Title", "Text"})
        for (char32_t letter : U"AzЯёß€7") EXPECT_TRUE(letter == 0 || Font::Get(name).Has(letter)) << uint32_t{letter};
    EXPECT_FALSE(Title.Has(U'語'));
    EXPECT_EQ(&Font::Get("Unknown"), &Font::Get("Text"));
}

TEST_F(Letters, StandOnTheBaseLineWithARimAroundThem) {
    Rect plain = DrawnLetter('H', {1, 0, 0, 1, 200, 300}, 100), rim = DrawnLetter('H', {1, 0, 0, 1, 200, 300}, 100, 5);
    EXPECT_NEAR(plain.Min.Y, 300, 1);
    EXPECT_NEAR(plain.Height(), 70, 2);
    EXPECT_NEAR(plain.Min.X - rim.Min.X, 5, 1);
    EXPECT_NEAR(rim.Max.Y - plain.Max.Y, 5, 1);
    // Pixels holds the last drawing, the one with the rim, so this shows that a rim leaves the
    // inside of the letter empty.
    EXPECT_EQ(At(static_cast<int>(plain.Min.X) + 12, 320), Black); // inside of the thick stem
}

TEST_F(Letters, LookTheSameWhereverTheyRest) {
    auto sharpness = [this](float shift) {
        DrawnLetter('H', {1, 0, 0, 1, 200, 300 + shift}, 40);
        return std::count(Pixels.begin(), Pixels.end(), White);
    };
    auto expected = sharpness(0);
    // Keeps the comparison below from passing with letters that were not drawn at all.
    EXPECT_GT(expected, 300);
    for (float shift : {0.2f, 0.5f, 0.7f}) EXPECT_EQ(sharpness(shift), expected);
}

// A button springs open, rests, is pressed for a moment and rests again.
TEST(LetterSizes, AreFewWhileATextGrowsAndShrinks) {
    constexpr float Usual = 24;
    LetterSizes sizes;
    uint64_t frame = 100;
    std::set<float> drawn;
    auto show = [&](float scale) {
        sizes.BeginFrame(++frame);
        float chosen = sizes.Choose(Usual, Usual * scale);
        drawn.insert(chosen);
        return chosen / Usual;
    };
    show(1);
    // The scale starts at 39 / 380, about 0.1, and overshoots to 399 / 380 = 1.05.
    for (int step = 1; step < 20; step++) show(static_cast<float>(step) * (40 - static_cast<float>(step)) / 380);
    EXPECT_EQ(show(1), 1);
    for (float scale : {0.97f, 0.94f, 0.91f, 0.95f}) EXPECT_EQ(show(scale), 1);
    EXPECT_LE(drawn.size(), 3);

    // What stays at another size gets its own letters soon, and a picture that stands alone has them at once.
    show(0.8f);
    show(0.8f);
    EXPECT_FLOAT_EQ(show(0.8f), 0.8f);
    // After a gap in the frames 0.7 no longer counts as a step down from 0.8, so 24 * 0.7 = 16.8
    // is chosen in its very first frame.
    frame += 50;
    EXPECT_FLOAT_EQ(show(0.7f), 0.7f);
}
