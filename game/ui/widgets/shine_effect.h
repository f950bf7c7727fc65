// Light that passes over a button, an icon or a building.
//
//     "Image": { ... }, "UIShineEffectView": { "Rotation": 65, "Width": 0.3 }
//
//     _shine->Play(0.8f);
#pragma once
#include "engine/base/tasks.h"
#include "engine/motion/tween.h"
#include "engine/scene/draw_list.h"
#include "engine/scene/object_reference.h"

#include <memory>

class Image;
class Sprite;

/// Lights up what its object shows. Stands behind that in the template.
class UIShineEffectView final : public Drawn {
public:
    /// 0 is one edge of the picture, 1 the opposite one.
    float Location() const { return _location; }
    void SetLocation(float location);
    float Width() const { return _width; }
    void SetWidth(float width);
    float Softness() const { return _softness; }
    void SetSoftness(float softness);
    float Brightness() const { return _brightness; }
    void SetBrightness(float brightness);
    /// At 0 degrees the light rises from the lower edge, at 90 it comes from the left.
    float Rotation() const { return _rotation; }
    void SetRotation(float degrees) { _rotation = degrees, LookChanged(); }

    void Play(float duration = 1);
    bool IsPlaying() const { return _play.IsAlive(); }

    void Draw(Painter& painter, const Affine& toWorld) override;
    Rect LocalBounds() const override;
    void OnDisabled() override;
    void Describe(auto& field) {
        field("Width", _width);
        field("Softness", _softness);
        field("Brightness", _brightness);
        field("Rotation", _rotation);
    }

private:
    Drawn* Graphic() const;

    float _location = 0;
    float _width = 0.25f;
    float _softness = 1;
    float _brightness = 1;
    float _rotation = 0;
    Tween _play;
};

/// The same for things that have no effect of their own in their template.
class IShineAnimation {
public:
    virtual ~IShineAnimation() = default;
    /// -1: until it is stopped.
    virtual void StartShine(int count) = 0;
    virtual void StopShine() = 0;
};

class IShineAnimationFactory {
public:
    virtual ~IShineAnimationFactory() = default;
    virtual std::unique_ptr<IShineAnimation> CreateAnimation(Sprite& sprite) = 0;
    virtual std::unique_ptr<IShineAnimation> CreateAnimation(Image& image) = 0;
};

class ShineAnimationFactory final : public IShineAnimationFactory {
public:
    std::unique_ptr<IShineAnimation> CreateAnimation(Sprite& sprite) override;
    std::unique_ptr<IShineAnimation> CreateAnimation(Image& image) override;
};
