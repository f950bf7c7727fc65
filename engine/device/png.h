// Pictures as files, for tools and tests.
#pragma once
#include <cstdint>
#include <span>
#include <string>

/// Pixels stand row by row from the top, four bytes each: red, green, blue, alpha.
void WritePng(const std::string& path, std::span<const uint8_t> pixels, int width, int height);
