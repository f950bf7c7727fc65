#include "game/ui/widgets/flashing_lights.h"

#include "engine/scene/component_class.h"
#include "engine/scene/object_motion.h"

#include <algorithm>

COMPONENT(CircleFlashingLightsAnimation)
COMPONENT(OddEvenFlashingLightsAnimation)
COMPONENT(InstantFlashingTogetherLightsAnimation)
COMPONENT(TogetherFlashingLightsAnimation)

Tween FlashingLightsAnimationStrategy::Run(const std::vector<Ref<Image>>& lights) {
    _sequence.Kill();
    std::vector<Ref<Image>> there;
    for (const auto& light : lights)
        if (light) there.push_back(light);
    if (there.empty()) return _sequence = {};
    for (const auto& light : there) light->SetColor(there.front()->Color().WithAlpha(light->Color().A));
    _sequence = Sequence(this);
    Fill(_sequence, there);
    return _sequence.Loop();
}

void FlashingLightsAnimationStrategy::Set(const Ref<Image>& light, bool isOn) {
    if (light) light->SetAlpha(isOn ? 1 : 0);
}

Tween FlashingLightsAnimationStrategy::Switch(const Ref<Image>& light, bool isOn, float seconds) {
    return FadeTo(Moved<Drawn>(light.Get()), isOn ? 1 : 0, seconds).Easing(Ease::Linear);
}

void FlashingLightsAnimationStrategy::AddPhase(Tween& pass, float at, const std::vector<Ref<Image>>& lights, bool isOn,
                                               bool isOddOther, float seconds) {
    for (size_t i = 0; i < lights.size(); i++)
        pass.Insert(at, Switch(lights[i], isOddOther && i % 2 == 1 ? !isOn : isOn, seconds));
}

void CircleFlashingLightsAnimation::Fill(Tween& pass, const std::vector<Ref<Image>>& lights) {
    constexpr float Distance = 0.08f; // seconds from one light to the next
    for (const auto& light : lights) Set(light, false);
    for (size_t i = 0; i < lights.size(); i++) {
        const auto& light = lights[i];
        if (IsInstant())
            pass.Append([light] { Set(light, true); }).Wait(_fadeDuration).Append([light] { Set(light, false); });
        else
            pass.Insert(static_cast<float>(i) * Distance,
                        FadeTo(Moved<Drawn>(light.Get()), 1, _fadeDuration).Easing(Ease::Flash, 2));
    }
}

void OddEvenFlashingLightsAnimation::Fill(Tween& pass, const std::vector<Ref<Image>>& lights) {
    float seconds = IsInstant() ? 0 : 0.5f, phase = std::max(0.1f, seconds);
    for (size_t i = 0; i < lights.size(); i++) Set(lights[i], i % 2 == 1);
    AddPhase(pass, 0, lights, true, true, seconds);
    AddPhase(pass, phase, lights, false, true, seconds);
    pass.Insert(2 * phase, [] {});
}

void InstantFlashingTogetherLightsAnimation::Fill(Tween& pass, const std::vector<Ref<Image>>& lights) {
    constexpr float Phase = 0.2f;
    for (const auto& light : lights) Set(light, false);
    AddPhase(pass, 0, lights, true, false, 0);
    AddPhase(pass, Phase, lights, false, false, 0);
    pass.Insert(2 * Phase, [] {});
}

void TogetherFlashingLightsAnimation::Fill(Tween& pass, const std::vector<Ref<Image>>& lights) {
    float seconds = IsInstant() ? 0 : _fadeDuration, phase = std::max(_interval, seconds);
    for (const auto& light : lights) Set(light, false);
    AddPhase(pass, 0, lights, true, false, seconds);
    AddPhase(pass, phase, lights, false, false, seconds);
    pass.Insert(2 * phase, [] {});
}
