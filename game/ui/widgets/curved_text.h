// Text that does not run straight.
//
//     "Label": { "Key": "wnd.reward.Episode" }, "CircleText": { "Radius": 400, "ArcDegrees": 60 }
#pragma once
#include "engine/motion/tween.h"
#include "engine/scene/object_reference.h"
#include "engine/ui/label.h"

class CurvedText : public Component {
public:
    void OnCreated() override;
    void OnEnabled() override { _forceUpdate = true; }
    void OnLateFrame() override;

protected:
    virtual bool ParametersHaveChanged() = 0;
    /// How a letter lies that stands at `mid`, the middle of its base line, and at this share of the text's width.
    virtual Affine ComputeTransformationMatrix(Vector2 mid, float zeroToOnePos, size_t letter) = 0;
    Label& Text() const { return *_textComponent; }

private:
    void Bend();

    Ref<Label> _textComponent; // on its own object
    bool _forceUpdate = false;
    uint32_t _seenLook = 0;
};

/// Around a circle. With the usual offset the middle of the text stands upright at its top.
class CircleText final : public CurvedText {
public:
    Tween ChangeRadiusTween(float from, float to, float duration);
    void SetRadius(float radius) { _radius = radius; }

    void Describe(auto& field) {
        field("Radius", _radius);
        field("ArcDegrees", _arcDegrees);
        field("AngularOffset", _angularOffset);
        field("MaxDegreesPerLetter", _maxDegreesPerLetter);
    }

protected:
    bool ParametersHaveChanged() override;
    Affine ComputeTransformationMatrix(Vector2 mid, float zeroToOnePos, size_t letter) override;

private:
    std::array<float, 4> Parameters() const {
        return {_radius, _arcDegrees, _angularOffset, static_cast<float>(_maxDegreesPerLetter)};
    }

    float _radius = 10;
    float _arcDegrees = 90;
    float _angularOffset = -90;
    int _maxDegreesPerLetter = 360;
    std::array<float, 4> _seenParameters{};
};
