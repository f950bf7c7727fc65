#include "engine/device/texture.h"

#include <SDL_render.h>

namespace {
// Never destroyed: some textures live until the program ends.
std::vector<Texture*>& All() {
    static auto& all = *new std::vector<Texture*>;
    return all;
}
} // namespace

Texture::Texture(SDL_Texture* handle, int width, int height)
    : Handle(handle),
      Width(width),
      Height(height),
      Pixel{1 / static_cast<float>(width), 1 / static_cast<float>(height)} {
    All().push_back(this);
}

Texture::~Texture() {
    if (Handle) SDL_DestroyTexture(Handle);
    std::erase(All(), this);
}

void Texture::LoseAll() {
    for (Texture* texture : All()) {
        if (texture->Handle) SDL_DestroyTexture(std::exchange(texture->Handle, nullptr));
        texture->IsLost = true;
    }
}

void Texture::LoseTargets() {
    for (Texture* texture : All()) texture->IsLost = true;
}
