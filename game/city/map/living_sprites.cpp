#include "game/city/map/living_sprites.h"

#include "engine/base/frame_clock.h"
#include "engine/base/random.h"
#include "engine/device/painter.h"
#include "engine/device/screen.h"
#include "engine/scene/component_class.h"

COMPONENT(SwayingSprite)
COMPONENT(WindowLight)
COMPONENT(WaterGlitter)

void SwayingSprite::Draw(Painter& painter, const Affine& toWorld) {
    // A long gust that comes from the sea, and a quicker one within it.
    float gust = static_cast<float>(std::fmod(FrameClock::Now(), 1000)) - toWorld.X * 0.12f;
    float lean = _lean * (0.7f * std::sin(gust * 1.3f) + 0.3f * std::sin(gust * 3.1f + toWorld.Y));
    Sprite::Draw(painter, toWorld * Affine{1, 0, lean, 1, 0, 0});
}

void WindowLight::Draw(Painter& painter, const Affine& toWorld) {
    double own = toWorld.X * 1.7 + toWorld.Y * 2.9;
    auto wave = static_cast<float>(std::sin(FrameClock::Now() * 0.13 + own));
    constexpr float Quick = 8; // so many times in a second
    float light = std::clamp(wave * Quick, 0.0f, 1.0f);
    if (light > 0 && Picture()) painter.DrawPicture(*Picture(), toWorld, LocalBounds(), Color().WithAlpha(light));
}

void WaterGlitter::Show(const std::vector<GroundModel>& ground) {
    constexpr float UnitsOfASpark = 2; // of water
    Random random(1);                  // the same in each visit
    _places.clear();
    _bounds = {};
    for (const GroundModel& model : ground) {
        if (!model.Picture.starts_with("city/ground/water") && !model.Picture.starts_with("city/ground/sea")) continue;
        PictureRef water = Pictures::Get(model.Picture);
        if (!water) continue;
        Vector2 size = water->Size / CityPixels;
        float sparks = size.X * size.Y / 2 / UnitsOfASpark; // a piece of ground fills half of its rectangle
        for (Vector2 place : model.Places)
            for (auto left = static_cast<int>(sparks + random.Between(0, 1)); left > 0; left--) {
                float x = random.Between(-0.5f, 0.5f), y = random.Between(-0.5f, 0.5f);
                _places.push_back(place + size * Vector2{x - y, x + y} / 2);
                _bounds = _bounds.Including(_places.back());
            }
    }
}

void WaterGlitter::Draw(Painter& painter, const Affine&) {
    Rect seen = painter.View().Inverse().Around({{0, 0}, Screen::Size()});
    double now = FrameClock::Now();
    Vector2 size = _picture->Size * (_size / _picture->Size.X);
    for (size_t i = 0; i < _places.size(); i++) {
        if (!seen.Contains(_places[i])) continue;
        double begin = static_cast<double>(i % 97) / 97 * _pause; // each at its own time
        auto age = static_cast<float>(std::fmod(now + begin, _pause)) / _seconds;
        if (age >= 1) continue;
        float light = std::sin(age * 3.14159f);
        painter.DrawPicture(*_picture, {}, Rect::Around(_places[i], size * light), Color().WithAlpha(light));
    }
}
