// A picture on the graphics card. Only the files of engine/device that draw look inside.
#pragma once
#include "engine/base/geometry.h"

#include <cstdint>

struct SDL_Texture;

class Texture {
public:
    Texture(SDL_Texture* handle, int width, int height) : Handle(handle), Width(width), Height(height) {}
    ~Texture();
    Texture(const Texture&) = delete;
    Texture& operator=(const Texture&) = delete;

    SDL_Texture* Handle; // null until its pixels have arrived
    int Width, Height;
    bool IsLost = false; // of a target: what was drawn into it is gone
};
