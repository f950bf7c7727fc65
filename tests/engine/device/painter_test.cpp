/*
 * Draws small test pictures on the offscreen screen and compares single pixels, or the bounds of
 * all that is not black, with values worked out by hand. Each Draw starts a new frame and replaces
 * Pixels, so checks refer to the latest drawing. Most scenes use a scale of 2/3, at which the 60
 * units of a picture cover 40 pixels. The cases cover placing, turning, colours, clipping,
 * borders, partial and repeated pictures, free triangles and drawing into a texture.
 */
#include "engine/device/texture.h"
#include "tests/engine/device/drawing_test.h"

namespace {

struct Painting : DrawingTest {
    // The base class has opened the screen by the time these are fetched.
    PictureRef Quarters = Pictures::Get("quarters"), Frame = Pictures::Get("frame"), Disc = Pictures::Get("disc"),
               Middle = Pictures::Get("middle");

    /// Where a picture of its own size lies whose lower left corner is at this pixel.
    static Affine PlaceAt(float x, float y) { return {OwnSize, 0, 0, OwnSize, x, y}; }
    static constexpr Rect Whole{{0, 0}, {60, 60}};
};

// Allows for rounding in the three colour bytes and ignores the highest byte, the opacity. Red is
// the lowest byte: 0xffff4080 has red 0x80, green 0x40 and blue 0xff.
bool IsNear(uint32_t one, uint32_t other, int distance = 2) {
    for (int shift : {0, 8, 16})
        if (std::abs(static_cast<int>(one >> shift & 0xff) - static_cast<int>(other >> shift & 0xff)) > distance)
            return false;
    return true;
}

} // namespace

TEST_F(Painting, IsTheSameEachTime) {
    auto scene = [this](Painter& painter) {
        for (int i = 0; i < 40; i++) {
            auto turn = static_cast<float>(i);
            Affine place = Affine::Of({turn * 30 + 20, turn * 15 + 30}, turn * 9, {0.5f + turn / 30, 0.7f});
            painter.DrawPicture(i % 2 ? *Quarters : *Disc, place, Whole, {1, turn / 40, 1, 0.8f});
            painter.DrawSliced(*Frame, place, {{0, 0}, {70, 80}}, {}, 0.5f);
        }
    };
    Draw(scene);
    auto before = Pixels;
    Draw(scene);
    EXPECT_EQ(Pixels, before);
    // The pictures were fetched before this second opening and must come out the same on the new
    // screen.
    Screen::Open({.IsOffscreen = true});
    Draw(scene);
    EXPECT_EQ(Pixels, before);
}

TEST_F(Painting, LaysPicturesOfTheirOwnSizeOnWholePixels) {
    // The second picture is cut out more tightly, but both were drawn for the same place.
    for (float part : {0.05f, 0.2f, 0.45f, 0.55f, 0.7f, 0.95f}) {
        Draw([&](Painter& painter) {
            painter.DrawPicture(*Quarters, PlaceAt(100 + part, 200 + part), Whole, {});
            painter.DrawPicture(*Middle, PlaceAt(100 + part, 200 + part), Whole, {});
        });
        // Both pictures have to round the same way, or the white field would slip by a pixel
        // against the coloured ones. With 0.7 the corner goes from 100.7 to 101, and the white
        // begins at 115 instead of 114.
        int shift = part < 0.5f ? 0 : 1;
        auto corner = static_cast<float>(shift);
        EXPECT_EQ(Drawn(), Rect::OfSize({100 + corner, 200 + corner}, {40, 40})) << part;
        EXPECT_EQ(At(113 + shift, 213 + shift), Red);
        EXPECT_EQ(At(114 + shift, 214 + shift), White);
        EXPECT_EQ(At(125 + shift, 225 + shift), White);
        EXPECT_EQ(At(126 + shift, 226 + shift), Yellow);
    }
}

TEST_F(Painting, TurnsAndMirrorsAsToldWithUpwardsY) {
    struct Case {
        Affine Place;
        uint32_t LowLeft, LowRight, HighLeft, HighRight;
    };
    Vector2 centre{300, 300};
    // Unturned, the picture has red and green below, blue and yellow above. Angles run against the
    // clock, and the scale works before the turn: in the last case red goes from low left to low
    // right by mirroring, then to high right by 90 degrees.
    for (const Case& one : {Case{Affine::Of(centre, 0, {1, 1}), Red, Green, Blue, Yellow},
                            Case{Affine::Of(centre, 0, {-1, 1}), Green, Red, Yellow, Blue},
                            Case{Affine::Of(centre, 0, {1, -2}), Blue, Yellow, Red, Green},
                            Case{Affine::Of(centre, 90, {1, 1}), Blue, Red, Yellow, Green},
                            Case{Affine::Of(centre, 90, {-1, 1}), Yellow, Green, Blue, Red}}) {
        Draw([&](Painter& painter) { painter.DrawPicture(*Quarters, one.Place, Rect::Around({}, {60, 60}), {}); });
        EXPECT_EQ(At(285, 285), one.LowLeft);
        EXPECT_EQ(At(315, 285), one.LowRight);
        EXPECT_EQ(At(285, 315), one.HighLeft);
        EXPECT_EQ(At(315, 315), one.HighRight);
    }
}

TEST_F(Painting, LeavesNoDarkRimAroundSoftEdges) {
    // White discs on a white ground must vanish completely. If the colour behind transparent
    // pixels leaked into the edges, it would show as a darker ring at its own size, enlarged, or
    // turned and half transparent.
    Draw(
        [&](Painter& painter) {
            painter.DrawPicture(*Disc, PlaceAt(50, 50), Whole, {});
            painter.DrawPicture(*Disc, Affine::Of({300, 50}, 0, {3, 2.5f}), Whole, {});
            painter.DrawPicture(*Disc, Affine::Of({700, 200}, 30, {2, 2}), Whole, {1, 1, 1, 0.5f});
        },
        {1, 1, 1, 1});
    EXPECT_TRUE(std::all_of(Pixels.begin(), Pixels.end(), [](uint32_t pixel) { return IsNear(pixel, White); }));
}

TEST_F(Painting, MixesColours) {
    auto colourOf = [&](auto&& call) {
        Draw(
            [&](Painter& painter) {
                call(painter);
                painter.DrawPicture(*Middle, PlaceAt(100, 100), Whole, {1, 0.5f, 1, 0.5f});
            },
            {0, 0, 1, 1});
        return At(120, 120);
    };
    // The white field is laid half over blue: red 0.5, green 0.5 * 0.5 = 0.25, blue 0.5 + 0.5 = 1.
    EXPECT_TRUE(IsNear(colourOf([](Painter&) {}), 0xffff4080));
    // The tint is multiplied in, opacity too: 0.5 * 0.5 = 0.25. Red is gone, green is 0.25 * 0.5 =
    // 0.125 or 0x20, and blue stays full.
    EXPECT_TRUE(IsNear(colourOf([](Painter& painter) { painter.SetTint({0, 1, 1, 0.5f}); }), 0xffff2000));
    // Adding gives the same as mixing here, because the ground has no red or green and its blue is
    // already at the limit.
    EXPECT_TRUE(IsNear(colourOf([](Painter& painter) { painter.SetBlend(BlendKind::Additive); }), 0xffff4080));
    EXPECT_TRUE(IsNear(colourOf([](Painter& painter) { painter.DrawRect({}, {{0, 0}, {200, 200}}, {1, 0, 0, 1}); }),
                       0xff8040ff));
}

TEST_F(Painting, DrawsOnlyInsideOfTheClip) {
    auto clipped = [&](std::optional<Rect> clip) {
        Draw([&](Painter& painter) {
            painter.SetClip(clip ? &*clip : nullptr);
            painter.DrawRect({}, {{100, 100}, {200, 200}}, {1, 0, 0, 1});
            painter.DrawPicture(*Quarters, PlaceAt(120, 120), Whole, {});
            painter.DrawPicture(*Quarters, Affine::Of({150, 150}, 45, {1, 1}), Whole, {});
        });
        return Drawn();
    };
    EXPECT_EQ(clipped(Rect{{110, 120}, {150, 155}}), (Rect{{110, 120}, {150, 155}}));
    // A clip without width, or with its corners swapped, hides everything; it does not count as no
    // clip.
    EXPECT_EQ(clipped(Rect{{150, 150}, {150, 180}}), Rect());
    EXPECT_EQ(clipped(Rect{{180, 180}, {150, 150}}), Rect());
    // Only Min is compared, as the turned picture reaches above the square, up to about 150 + 85 =
    // 235.
    EXPECT_EQ(clipped({}).Min, (Vector2{100, 100})); // the clip of an earlier frame is gone
}

TEST_F(Painting, KeepsBordersAndShrinksThemWhereRoomIsShort) {
    struct Case {
        float Width, Border; // as they are, and as they should be: in pixels of the screen
    };
    // The border of 15 units makes 10 pixels. At 21 one blue pixel is left between the borders, at
    // 20 none, and at 12 each border gets half of the width, 6.
    for (auto [width, border] : {Case{200, 10}, Case{40, 10}, Case{21, 10}, Case{20, 10}, Case{12, 6}, Case{2, 1}}) {
        SCOPED_TRACE(width);
        Draw([&](Painter& painter) {
            painter.DrawSliced(*Frame, PlaceAt(100, 100), {{0, 0}, {width / OwnSize, 90}}, {}, 1);
        });
        EXPECT_EQ(Drawn(), Rect::OfSize({100, 100}, {width, 60}));
        int left = 100, right = left + static_cast<int>(width), edge = static_cast<int>(border);
        EXPECT_EQ(At(left + edge - 1, 130), Red);
        EXPECT_EQ(At(right - edge, 130), Green);
        // Where the borders use up the whole width there is no middle pixel to look at.
        if (width > 2 * border) EXPECT_EQ(At(left + edge, 130), Blue);
    }
    Draw([&](Painter& painter) { painter.DrawSliced(*Frame, PlaceAt(100, 100), {{0, 0}, {0, 90}}, {}, 1); });
    EXPECT_EQ(Drawn(), Rect());
}

TEST_F(Painting, KeepsBordersThatLeaveNoMiddle) {
    PictureRef pill = Pictures::Get("pill");
    Draw([&](Painter& painter) { painter.DrawSliced(*pill, PlaceAt(100, 100), {{0, 0}, {300, 300}}, {}, 1); });
    EXPECT_EQ(Drawn(), Rect::OfSize({100, 100}, {200, 200}));
    // The borders keep 10 pixels each, and the 180 pixels between them are filled with blue
    // instead of staying empty.
    for (auto [x, color] : {std::pair{109, Red}, {110, Blue}, {200, Blue}, {289, Blue}, {290, Green}})
        EXPECT_EQ(At(x, 200), color) << x;
}

TEST_F(Painting, FillsFromOneSide) {
    struct Case {
        FillSide From;
        float Amount;
        Rect Expected;
    };
    // A quarter of 40 pixels is 10, counted from the named side. Amounts below 0 or above 1 act
    // like 0 and 1, and without a side the amount has no effect.
    for (const Case& one :
         {Case{FillSide::Left, 0.25f, {{100, 100}, {110, 140}}}, Case{FillSide::Right, 0.25f, {{130, 100}, {140, 140}}},
          Case{FillSide::Bottom, 0.5f, {{100, 100}, {140, 120}}}, Case{FillSide::Top, 0.5f, {{100, 120}, {140, 140}}},
          Case{FillSide::Left, -1, {}}, Case{FillSide::Top, 0, {}}, Case{FillSide::Top, 7, {{100, 100}, {140, 140}}},
          Case{FillSide::None, 0.5f, {{100, 100}, {140, 140}}}}) {
        Draw([&](Painter& painter) {
            painter.DrawFilled(*Quarters, PlaceAt(100, 100), Whole, {}, one.From, one.Amount);
        });
        EXPECT_EQ(Drawn(), one.Expected) << NameOf(one.From) << " " << one.Amount;
    }
}

TEST_F(Painting, RepeatsPictures) {
    Draw([&](Painter& painter) {
        // The area is 60 x 50 pixels and one tile 40 x 40, so the second column is cut after 20
        // pixels and the second row after 10. Pixel 159, 149 is the last one drawn.
        painter.DrawTiled(*Quarters, PlaceAt(100, 100), {{0, 0}, {90, 75}}, {}, 1);
        // The last rectangle counts in whole pictures. At pixel 305 it gives -0.5 + 5 / 40 =
        // -0.375, which wraps to 0.625 and so to the right half, green. The 2 below is a whole
        // number and shifts nothing.
        painter.DrawRolling(*Quarters, PlaceAt(300, 100), Whole, {}, {{-0.5f, 2}, {0.5f, 3}});
    });
    EXPECT_EQ(At(130, 130), Yellow);
    EXPECT_EQ(At(145, 105), Red);
    EXPECT_EQ(At(155, 145), Red);
    EXPECT_EQ(At(159, 149), Red);
    EXPECT_EQ(At(160, 149), Black);
    EXPECT_EQ(At(159, 150), Black);

    EXPECT_EQ(At(299, 110), Black);
    EXPECT_EQ(At(305, 110), Green);
    EXPECT_EQ(At(335, 110), Red);
    EXPECT_EQ(At(305, 130), Yellow);
    EXPECT_EQ(At(340, 110), Black);
}

TEST_F(Painting, DrawsFreeShapes) {
    // The second value of a corner is a point in the texture, taken from the part of it that holds
    // this picture. The three corners leave out the upper right half, so 190, 190 stays black.
    std::vector<PainterVertex> corners{{{0, 0}, Quarters->Source.Min, {}},
                                       {{100, 0}, {Quarters->Source.Max.X, Quarters->Source.Min.Y}, {}},
                                       {{0, 100}, {Quarters->Source.Min.X, Quarters->Source.Max.Y}, {}}};
    Draw([&](Painter& painter) {
        painter.DrawTriangles(nullptr, Affine::Of({100, 100}, 0, {1, 1}), corners);
        painter.DrawTriangles(Quarters->Texture.get(), Affine::Of({300, 100}, 0, {1, 1}), corners);
    });
    EXPECT_EQ(At(110, 110), White);
    EXPECT_EQ(At(190, 190), Black);
    EXPECT_EQ(At(310, 110), Red);
    EXPECT_EQ(At(380, 110), Green);
    EXPECT_EQ(At(310, 180), Blue);
}

TEST_F(Painting, KeepsWhatStandsStillInATexture) {
    // Kept outside of the drawing, since the second frame shows what the first one has put into
    // it.
    std::shared_ptr<Texture> target;
    Rect clip{{0, 0}, {130, 720}};
    Draw([&](Painter& painter) {
        target = painter.MakeTarget({60, 50});
        EXPECT_TRUE(painter.IsLost(*target));
        // Must not reach into the target: moved by 100 pixels, the picture would miss its 60 x 50
        // pixels altogether.
        painter.SetView(PlaceAt(100, 100));
        painter.SetClip(&clip);
        painter.BeginTarget(*target);
        painter.DrawPicture(*Quarters, PlaceAt(0, 0), Whole, {});
        painter.EndTarget();
        EXPECT_FALSE(painter.IsLost(*target));
        painter.DrawPicture(*Quarters, {}, Whole, {}); // view and clip are those from before
    });
    // The last picture starts at 100 by the view and ends at 130 by the clip instead of 140.
    EXPECT_EQ(Drawn(), (Rect{{100, 100}, {130, 140}}));
    Draw([&](Painter& painter) {
        painter.DrawTarget(*target, {200, 300}, {});
        painter.DrawTarget(*target, {300, 300}, {1, 1, 1, 0.5f});
    });
    EXPECT_EQ(At(210, 310), Red);
    EXPECT_EQ(At(230, 330), Yellow);
    EXPECT_TRUE(IsNear(At(310, 310), 0xff000080));

    Screen::Resize(1000, 700);
    // A new window size costs the target its content, so whoever keeps one has to ask IsLost and
    // draw it again.
    Draw([&](Painter& painter) { EXPECT_TRUE(painter.IsLost(*target)); });
}
