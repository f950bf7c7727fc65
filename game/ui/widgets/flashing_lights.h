// The lights around a window that blink for joy.
//
//     _lights->Run(_bulbs);  ...  _lights->Stop();
//
// Whoever changes from one pattern to another stops the first one.
#pragma once
#include "engine/motion/tween.h"
#include "engine/scene/component.h"
#include "engine/scene/object_reference.h"
#include "engine/ui/image.h"

class FlashingLightsAnimationStrategy : public Component {
public:
    /// Over and over again. All lights get the colour of the first one.
    Tween Run(const std::vector<Ref<Image>>& lights);
    /// They stay as they are right now.
    void Stop() { _sequence.Kill(); }

    void Describe(auto& field) { field("Instant", _instantFlashing); }

protected:
    /// One pass. Sets the lights to how it begins.
    virtual void Fill(Tween& pass, const std::vector<Ref<Image>>& lights) = 0;
    bool IsInstant() const { return _instantFlashing; }

    static Tween Switch(const Ref<Image>& light, bool isOn, float seconds);
    static void Set(const Ref<Image>& light, bool isOn);
    /// All together, or those with an odd number against the others.
    static void AddPhase(Tween& pass, float at, const std::vector<Ref<Image>>& lights, bool isOn, bool isOddOther,
                         float seconds);

private:
    bool _instantFlashing = false; // no fading
    Tween _sequence;
};

/// One after the other.
class CircleFlashingLightsAnimation final : public FlashingLightsAnimationStrategy {
public:
    void Describe(auto& field) {
        FlashingLightsAnimationStrategy::Describe(field);
        field("FadeDuration", _fadeDuration);
    }

protected:
    void Fill(Tween& pass, const std::vector<Ref<Image>>& lights) override;

private:
    float _fadeDuration = 0.3f;
};

/// Every other one.
class OddEvenFlashingLightsAnimation final : public FlashingLightsAnimationStrategy {
public:
    void Describe(auto& field) { FlashingLightsAnimationStrategy::Describe(field); }

protected:
    void Fill(Tween& pass, const std::vector<Ref<Image>>& lights) override;
};

class InstantFlashingTogetherLightsAnimation final : public FlashingLightsAnimationStrategy {
public:
    void Describe(auto& field) { FlashingLightsAnimationStrategy::Describe(field); }

protected:
    void Fill(Tween& pass, const std::vector<Ref<Image>>& lights) override;
};

class TogetherFlashingLightsAnimation final : public FlashingLightsAnimationStrategy {
public:
    void Describe(auto& field) {
        FlashingLightsAnimationStrategy::Describe(field);
        field("FadeDuration", _fadeDuration);
        field("Interval", _interval);
    }

protected:
    void Fill(Tween& pass, const std::vector<Ref<Image>>& lights) override;

private:
    float _fadeDuration = 0.3f;
    float _interval = 0.1f; // the least time of each state
};
