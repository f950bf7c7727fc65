/*
 * Turns a count and its target into a slider position, set at once or reached by a tween. Every
 * new value first kills the running slide, which would otherwise go on moving the slider towards
 * the old one. The last class listens to a slider instead and picks the picture that suits its
 * value.
 */
#include "game/ui/widgets/progress_bars.h"

#include "engine/base/text.h"
#include "engine/scene/component_class.h"
#include "engine/ui/ui_motion.h"

#include <algorithm>

COMPONENT(SliderProgressBar)
COMPONENT(SliderProgressBarWithParticles)
COMPONENT(SlicedProgressBar)
COMPONENT(SliderFillImageController)

// ---- One label

void SliderProgressBar::OnFieldsRead() {
    if (!_slider) _slider = Object().Find<Slider>();
}

void SliderProgressBar::SetProgress(int current, int max, bool animated) {
    if (!_slider) return;
    // A max of 0 or less gives an empty bar instead of a division by zero.
    float value = max > 0 ? static_cast<float>(current) / static_cast<float>(max) : 0;
    // With the default minimum 1/50 is shown as 0.1 and 7/5 as 1, while 0 stays empty; the label
    // keeps the true numbers. The minimum must not exceed 1, or std::clamp is undefined.
    if (value > 0) value = std::clamp(value, _minVisibleValue, 1.0f);
    Fill(value, animated);
    if (_progressText) _progressText->SetText(Format("{0}/{1}", current, max));
}

void SliderProgressBar::Fill(float value, bool animated) {
    _sliding.Kill();
    if (animated)
        SlideTo(value);
    else
        _slider->SetValue(value);
}

// The leading :: picks the free function instead of this method. The tween is kept so that the
// next Fill can kill it.
Tween SliderProgressBar::SlideTo(float value) { return _sliding = ::SlideTo(_slider, value, _duration); }

void SliderProgressBarWithParticles::Fill(float value, bool animated) {
    // Killing the sequence drops its last step, the one that switches the particles off, so that
    // is done here.
    if (_filling.IsAlive()) _particleObject->SetActive(false);
    _filling.Kill();
    if (!animated) return SliderProgressBar::Fill(value, false);
    _particleObject->SetActive(true);
    _filling = Sequence(this).Append(SlideTo(value)).Append([this] { _particleObject->SetActive(false); });
}

// ---- Two labels

void SlicedProgressBar::OnFieldsRead() {
    if (!_slider) _slider = Object().Find<Slider>();
}

bool SlicedProgressBar::ShowCount(int currentValue, int targetValue) {
    // Both setters ask this first, so neither divides by 0.
    if (targetValue == 0 || !_slider) return false;
    if (_progressCountView) _progressCountView->SetProgressValue(currentValue, targetValue);
    return true;
}

void SlicedProgressBar::SetProgress(int currentValue, int targetValue) {
    if (!ShowCount(currentValue, targetValue)) return;
    _sliding.Kill();
    // No smallest visible share here: 1/50 gives 0.02.
    _slider->SetValue(static_cast<float>(currentValue) / static_cast<float>(targetValue));
}

void SlicedProgressBar::SetProgressAnimated(int currentValue, int targetValue) {
    if (!ShowCount(currentValue, targetValue)) return;
    _sliding.Kill();
    _sliding = SlideTo(_slider, static_cast<float>(currentValue) / static_cast<float>(targetValue), _fillDuration);
}

// ---- The look of a short fill

void SliderFillImageController::OnEnabled() {
    if (!_slider) _slider = Object().Find<Slider>();
    if (!_slider || !_fillImage) return;
    _slider->Changed.SubscribeKeyed(this, &SliderFillImageController::OnValueChanged);
    // Chooses the picture for the present value, without waiting for the first change.
    OnValueChanged(_slider->Value());
}

void SliderFillImageController::OnDisabled() {
    if (_slider) _slider->Changed.Unsubscribe(this, &SliderFillImageController::OnValueChanged);
}

void SliderFillImageController::OnValueChanged(float value) {
    // With a minimum of 0.15, a value of 0.1 gets the short picture and 0.15 the usual one.
    _fillImage->SetStandIn(value >= _minSlicedValue ? nullptr : _shortPicture);
}
