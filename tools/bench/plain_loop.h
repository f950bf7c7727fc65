// The measure for the engine: the same sprites and labels, drawn by the shortest loop that one would write with SDL.
#pragma once
#include "engine/base/geometry.h"

#include <string>
#include <vector>

struct SDL_Renderer;
struct SDL_Texture;
struct SDL_Window;

class PlainLoop {
public:
    static constexpr const char* PictureName = "ui/icons/star";
    static std::string LabelText(int index) { return "Label " + std::to_string(index * 137); }
    static Vector2 LabelPlace(int index);

    PlainLoop(int sprites, int labels);
    ~PlainLoop();
    PlainLoop(const PlainLoop&) = delete;
    PlainLoop& operator=(const PlainLoop&) = delete;

    void Frame();

private:
    struct Label {
        SDL_Texture* Texture;
        float X, Y, Width, Height;
    };
    SDL_Window* _window;
    SDL_Renderer* _renderer;
    SDL_Texture* _page;
    int _source[4];
    Vector2 _size;
    std::vector<Vector2> _sprites;
    std::vector<Label> _labels;
    float _time = 0;
};
