// One large picture of many small ones.
#pragma once
#include <cstdint>
#include <span>
#include <string>
#include <vector>

class PixelSheet {
public:
    PixelSheet(int width, int height) : _width(width), _height(height), _pixels(size_t{4} * width * height, 255) {}

    /// Shrinks a picture into a cell; each pixel is the mean of those that it stands for.
    void Add(std::span<const uint8_t> picture, int width, int height, int x, int y, int cellWidth, int cellHeight);
    void Save(const std::string& path) const;

private:
    int _width, _height;
    std::vector<uint8_t> _pixels;
};
