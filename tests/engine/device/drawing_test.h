// A screen of 1280 x 720 pixels that nobody sees, and what is drawn on it.
#pragma once
#include "engine/device/painter.h"
#include "engine/device/picture.h"
#include "engine/device/screen.h"
#include "tests/engine/device/small_art.h"

#include <gtest/gtest.h>

struct DrawingTest : testing::Test {
    static constexpr float OwnSize = 2.0f / 3; // at this scale pictures are neither enlarged nor reduced
    std::vector<uint32_t> Pixels;

    DrawingTest() { Screen::Open({.IsOffscreen = true}); }
    ~DrawingTest() override { Screen::Close(); }

    template <class Call>
    void Draw(Call call, Color background = {0, 0, 0, 1}) {
        Pictures::Finish();
        call(Screen::BeginDrawing(background));
        std::vector<uint8_t> bytes = Screen::ReadPixels();
        Screen::EndDrawing();
        Pixels.resize(bytes.size() / 4);
        std::memcpy(Pixels.data(), bytes.data(), bytes.size());
    }
    /// Counted from the lower left corner.
    uint32_t At(int x, int y) const {
        int width = static_cast<int>(Screen::Size().X), height = static_cast<int>(Screen::Size().Y);
        return Pixels.at((height - 1 - y) * width + x);
    }
    /// The rectangle around all pixels that are not black.
    Rect Drawn() const {
        int width = static_cast<int>(Screen::Size().X), height = static_cast<int>(Screen::Size().Y);
        Rect drawn{{1e6f, 1e6f}, {0, 0}};
        for (int y = 0; y < height; y++)
            for (int x = 0; x < width; x++)
                if (Vector2 corner{static_cast<float>(x), static_cast<float>(y)}; At(x, y) != Black) {
                    drawn.Min = {std::min(drawn.Min.X, corner.X), std::min(drawn.Min.Y, corner.Y)};
                    drawn.Max = {std::max(drawn.Max.X, corner.X + 1), std::max(drawn.Max.Y, corner.Y + 1)};
                }
        return drawn.IsEmpty() ? Rect() : drawn;
    }
};

inline void PrintTo(const Rect& rect, std::ostream* out) {
    *out << rect.Min.X << "," << rect.Min.Y << " - " << rect.Max.X << "," << rect.Max.Y;
}
