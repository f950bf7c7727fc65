// Letters on the graphics card, many on one page. Each is a picture like any other.
#pragma once
#include "engine/device/picture.h"

#include <cstdint>
#include <memory>
#include <span>
#include <vector>

class LetterPages {
public:
    /// A white picture with these opacities, row by row from the top.
    Picture Add(std::span<const uint8_t> opacities, int width, int height);
    size_t Count() const { return _pages.size(); }
    void Clear();

private:
    struct Row {
        std::shared_ptr<Texture> Page;
        int Top, Height, Used;
    };
    Row& FindRow(int width, int height);

    std::vector<std::shared_ptr<Texture>> _pages;
    std::vector<Row> _rows;
    int _bottom = 0; // of the last page's last row
    std::vector<uint32_t> _pixels;
};
