// Bars that fill.
//
//     _bar->SetProgress(3, 5, true);          // "3/5"
#pragma once
#include "engine/motion/tween.h"
#include "engine/scene/object_reference.h"
#include "engine/ui/label.h"
#include "engine/ui/slider.h"
#include "game/ui/widgets/count_views.h"

/// Whatever has been begun can be seen, however little it is.
class SliderProgressBar : public Component {
public:
    virtual void SetProgress(int current, int max, bool animated);

    void OnFieldsRead() override;
    void Describe(auto& field) {
        field("Slider", _slider);
        field("Label", _progressText);
        field("MinVisibleValue", _minVisibleValue);
        field("Duration", _duration);
    }

protected:
    /// Moves the bar, and tells where it goes.
    virtual void Fill(float value, bool animated);
    Tween SlideTo(float value);

private:
    Ref<Slider> _slider; // of its own object, unless another one is named
    Ref<Label> _progressText;
    float _minVisibleValue = 0.1f;
    float _duration = 0.5f;
    Tween _sliding;
};

/// Sparkles while it fills.
class SliderProgressBarWithParticles final : public SliderProgressBar {
public:
    void Describe(auto& field) {
        SliderProgressBar::Describe(field);
        field("Particles", _particleObject, Required);
    }

protected:
    void Fill(float value, bool animated) override;

private:
    Ref<SceneObject> _particleObject;
    Tween _filling;
};

/// Shows both numbers in labels of their own.
class SlicedProgressBar final : public Component {
public:
    // Nothing happens for a target of 0.
    void SetProgress(int currentValue, int targetValue);
    void SetProgressAnimated(int currentValue, int targetValue);

    void OnFieldsRead() override;
    void Describe(auto& field) {
        field("Slider", _slider);
        field("Count", _progressCountView);
        field("FillDuration", _fillDuration);
    }

private:
    bool ShowCount(int currentValue, int targetValue);

    Ref<Slider> _slider; // of its own object, unless another one is named
    Ref<TextProgressCountView> _progressCountView;
    float _fillDuration = 0.5f;
    Tween _sliding;
};

/// A fill with round ends looks squeezed while it is very short. Up to a certain value another picture is shown.
class SliderFillImageController final : public Component {
public:
    void OnEnabled() override;
    void OnDisabled() override;
    void Describe(auto& field) {
        field("Slider", _slider);
        field("Fill", _fillImage, Required);
        field("MinSlicedValue", _minSlicedValue);
        field("Short", _shortPicture, Required);
    }

private:
    void OnValueChanged(float value);

    Ref<Slider> _slider; // of its own object, unless another one is named
    Ref<Image> _fillImage;
    float _minSlicedValue = 0;
    PictureRef _shortPicture;
};
