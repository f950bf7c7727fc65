#include "tools/pack/page_layout.h"

#include <gtest/gtest.h>
#include <random>

namespace {
struct Placed {
    PageLayout::Place Place;
    PixelSize Size;
    bool Overlaps(const Placed& other) const {
        return Place.Page == other.Place.Page && Place.X < other.Place.X + other.Size.Width &&
               other.Place.X < Place.X + Size.Width && Place.Y < other.Place.Y + other.Size.Height &&
               other.Place.Y < Place.Y + Size.Height;
    }
};
} // namespace

TEST(PageLayout, NothingOverlapsAndLittleRoomIsLost) {
    std::mt19937 random(7);
    for (int limit : {100, 300, 900}) {
        std::vector<PixelSize> sizes;
        int area = 0;
        for (int count = 0; count < 120; count++) {
            sizes.push_back({1 + static_cast<int>(random() % limit), 1 + static_cast<int>(random() % limit)});
            area += sizes.back().Area();
        }
        PageLayout layout = LayOut(sizes, 1024);

        std::vector<Placed> placed;
        for (size_t index = 0; index < sizes.size(); index++) {
            Placed next{layout.Places[index], sizes[index]};
            PixelSize page = layout.Pages.at(next.Place.Page);
            ASSERT_GE(next.Place.X, 0);
            ASSERT_GE(next.Place.Y, 0);
            ASSERT_LE(next.Place.X + next.Size.Width, page.Width);
            ASSERT_LE(next.Place.Y + next.Size.Height, page.Height);
            for (const Placed& other : placed) ASSERT_FALSE(next.Overlaps(other));
            placed.push_back(next);
        }
        int pageArea = 0;
        for (PixelSize page : layout.Pages) {
            EXPECT_LE(std::max(page.Width, page.Height), 1024);
            pageArea += page.Area();
        }
        EXPECT_GT(area, pageArea * 0.75) << "rectangles up to " << limit;
    }
}

TEST(PageLayout, ALargerRectangleGetsAPageForItself) {
    PageLayout layout = LayOut({{10, 10}, {2000, 500}, {20, 10}}, 1024);
    ASSERT_EQ(layout.Pages.size(), 2U);
    EXPECT_NE(layout.Places[0].Page, layout.Places[1].Page);
    EXPECT_EQ(layout.Places[0].Page, layout.Places[2].Page);
    EXPECT_EQ(layout.Pages[layout.Places[1].Page].Width, 2000);
}
