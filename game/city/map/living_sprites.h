// What moves in the town all the time, everywhere at once: trees in the wind, lights in the windows and on the water.
// There are hundreds of them, so none has a tween of its own; each is drawn as the clock says.
#pragma once
#include "engine/scene/sprite.h"
#include "game/city/map/map_models.h"

/// Leans to and fro around its foot, as gusts run over the town.
class SwayingSprite final : public Sprite {
public:
    void Draw(Painter& painter, const Affine& toWorld) override;
    void Describe(auto& field) {
        Sprite::Describe(field);
        field("Lean", _lean);
    }

private:
    float _lean = 0.02f; // at most, for each unit of height
};

/// Goes on for a while, and off again; each at its own time.
class WindowLight final : public Sprite {
public:
    void Draw(Painter& painter, const Affine& toWorld) override;
    void Describe(auto& field) { Sprite::Describe(field); }
};

/// Sparks that light up here and there on all water of the ground.
class WaterGlitter final : public Drawn {
public:
    void Show(const std::vector<GroundModel>& ground);

    void Draw(Painter& painter, const Affine& toWorld) override;
    Rect LocalBounds() const override { return _bounds; }
    void Describe(auto& field) {
        Drawn::Describe(field);
        field("Picture", _picture, Required);
        field("Size", _size);
        field("Seconds", _seconds);
        field("Pause", _pause);
    }

private:
    PictureRef _picture;
    float _size = 0.7f;    // units, of its width
    float _seconds = 1.2f; // that a spark lasts
    float _pause = 7;      // seconds from one to the next at the same place
    std::vector<Vector2> _places;
    Rect _bounds;
};
