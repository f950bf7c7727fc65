#include "tools/bench/plain_loop.h"

#include "engine/base/random.h"
#include "engine/device/atlas_file.h"
#include "engine/device/data_folder.h"

#include <SDL.h>
#include <SDL_ttf.h>
#include <cmath>

Vector2 PlainLoop::LabelPlace(int index) {
    int column = index % 6, row = index / 6;
    return {60 + static_cast<float>(column) * 200, 40 + static_cast<float>(row) * 64};
}

PlainLoop::PlainLoop(int sprites, int labels) {
    SDL_SetHint(SDL_HINT_RENDER_SCALE_QUALITY, "linear");
    SDL_InitSubSystem(SDL_INIT_VIDEO);
    _window = SDL_CreateWindow("", 0, 0, 1280, 720, SDL_WINDOW_HIDDEN);
    _renderer = SDL_CreateRenderer(_window, -1, 0);

    AtlasIndex index(DataFolder() + "/art/720");
    const AtlasPicture& picture = *index.Find(PictureName);
    AtlasPage page = index.ReadPage(picture.Atlas, picture.Page);
    _page = SDL_CreateTexture(_renderer, SDL_PIXELFORMAT_ARGB8888, SDL_TEXTUREACCESS_STATIC, page.Width, page.Height);
    SDL_UpdateTexture(_page, nullptr, page.Pixels.get(), page.Width * 4);
    SDL_SetTextureBlendMode(_page, SDL_BLENDMODE_BLEND);
    int source[4] = {picture.X, picture.Y, picture.Width, picture.Height};
    std::copy(source, source + 4, _source);
    _size = {static_cast<float>(picture.Width), static_cast<float>(picture.Height)};

    Random random(1);
    for (int i = 0; i < sprites; i++) _sprites.push_back({random.Between(0, 1280), random.Between(0, 720)});
    TTF_Init();
    TTF_Font* font = TTF_OpenFont((DataFolder() + "/fonts/Nunito_800ExtraBold.ttf").c_str(), 24);
    for (int i = 0; i < labels; i++) {
        SDL_Surface* text = TTF_RenderUTF8_Blended(font, LabelText(i).c_str(), {105, 56, 29, 255});
        Vector2 place = LabelPlace(i);
        _labels.push_back({SDL_CreateTextureFromSurface(_renderer, text), place.X, 720 - place.Y,
                           static_cast<float>(text->w), static_cast<float>(text->h)});
        SDL_FreeSurface(text);
    }
    TTF_CloseFont(font);
}

PlainLoop::~PlainLoop() {
    SDL_DestroyRenderer(_renderer); // with all its textures
    SDL_DestroyWindow(_window);
    SDL_QuitSubSystem(SDL_INIT_VIDEO);
}

void PlainLoop::Frame() {
    _time += 1.0f / 60;
    SDL_SetRenderDrawColor(_renderer, 0, 0, 0, 255);
    SDL_RenderClear(_renderer);
    SDL_Rect source{_source[0], _source[1], _source[2], _source[3]};
    for (size_t i = 0; i < _sprites.size(); i++) {
        _sprites[i] += Vector2{std::cos(_time + static_cast<float>(i)), std::sin(_time + static_cast<float>(i))} * 1.4f;
        SDL_FRect place{_sprites[i].X - _size.X / 2, _sprites[i].Y - _size.Y / 2, _size.X, _size.Y};
        SDL_RenderCopyF(_renderer, _page, &source, &place);
    }
    for (const Label& label : _labels) {
        SDL_FRect place{label.X - label.Width / 2, label.Y - label.Height / 2, label.Width, label.Height};
        SDL_RenderCopyF(_renderer, label.Texture, nullptr, &place);
    }
    SDL_RenderPresent(_renderer);
}
