/*
 * Wraps the caller's pixels in an SDL surface and lets SDL_image write it as a PNG.
 */
#include "engine/device/png.h"

#include <SDL_image.h>
#include <memory>
#include <stdexcept>

void WritePng(const std::string& path, std::span<const uint8_t> pixels, int width, int height) {
    // The surface only borrows the pixels, width * height * 4 bytes; freeing it leaves them alone.
    std::unique_ptr<SDL_Surface, void (*)(SDL_Surface*)> surface(
        SDL_CreateRGBSurfaceWithFormatFrom(const_cast<uint8_t*>(pixels.data()), width, height, 32, width * 4,
                                           SDL_PIXELFORMAT_RGBA32),
        &SDL_FreeSurface);
    if (!surface || IMG_SavePNG(surface.get(), path.c_str()) != 0)
        throw std::runtime_error(path + " cannot be written: " + SDL_GetError());
}
