// A picture on the graphics card. Only the files of engine/device that draw look inside.
#pragma once
#include "engine/base/geometry.h"

struct SDL_Texture;

class Texture {
public:
    /// Without a handle nothing is drawn: its pixels are still on their way.
    Texture(SDL_Texture* handle, int width, int height);
    ~Texture();
    Texture(const Texture&) = delete;
    Texture& operator=(const Texture&) = delete;

    /// The renderer is about to go, or has lost everything: all textures are empty from now on.
    static void LoseAll();
    /// What was drawn into textures is gone.
    static void LoseTargets();

    SDL_Texture* Handle;
    int Width, Height;
    Vector2 Pixel;       // the size of one pixel, when the whole texture measures 1
    bool IsLost = false; // of a target: it must be drawn anew
};
