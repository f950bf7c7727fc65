// SDL's software renderer draws triangles roughly: without a filter, and cut off at whole pixels. It copies rectangles
// well. So where it draws, for tests and tools, pictures are copied.
#pragma once
#include "engine/base/geometry.h"

#include <SDL_render.h>

class SoftwareCopy {
public:
    /// `source` is the part of the texture, from 0 to 1; without a texture a plain colour is drawn.
    SoftwareCopy(SDL_Renderer* renderer, SDL_Texture* texture, const Rect& source, SDL_Color color,
                 SDL_BlendMode blend);

    /// Draws with the source's corners at these pixels, which SDL counts from the upper left corner of the screen.
    void DrawUpright(Vector2 min, Vector2 max) const;
    /// Draws it turned: `along` and `up` are the edges that begin at `min`.
    void DrawTurned(Vector2 min, Vector2 along, Vector2 up) const;

private:
    void Draw(const SDL_Rect& place, double degrees, int flip) const;

    SDL_Renderer* _renderer;
    SDL_Texture* _texture;
    SDL_Rect _part{};
    SDL_Color _color;
    SDL_BlendMode _blend;
};
