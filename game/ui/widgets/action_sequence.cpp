#include "game/ui/widgets/action_sequence.h"

#include "engine/scene/component_class.h"

#include <utility>

COMPONENT(BaseTweenActionSequenceElement)

void BaseTweenActionSequenceElement::Run(std::function<void()> onComplete) { Start(std::move(onComplete), false); }

void BaseTweenActionSequenceElement::FastRun(std::function<void()> onComplete) { Start(std::move(onComplete), true); }

void BaseTweenActionSequenceElement::Start(std::function<void()> onComplete, bool isFast) {
    _onComplete = std::move(onComplete);
    _run++;
    _tween.Kill();
    _tween = Sequence(this)
                 .Append([this, isFast] {
                     for (const Ref<BaseAction>& action : NextActions(_actions)) {
                         if (!action) continue;
                         if (isFast)
                             action->FastRun();
                         else
                             action->Run();
                     }
                 })
                 .Wait(_duration)
                 .Delay(_delay)
                 .Then([this] { OnTimer(); });
}

void BaseTweenActionSequenceElement::OnTimer() {
    std::vector<Ref<BaseTweenActionSequenceElement>> next;
    for (const auto& element : _nextActionElements)
        if (element) next.push_back(element);
    if (next.empty()) return Finish();
    _counterNextFinished = static_cast<int>(next.size());
    for (const auto& element : next)
        element->Run([self = Ref<BaseTweenActionSequenceElement>(this), run = _run] {
            if (self) self->OnCompleteNextAction(run);
        });
}

void BaseTweenActionSequenceElement::OnCompleteNextAction(int run) {
    if (run == _run && --_counterNextFinished == 0) Finish();
}

void BaseTweenActionSequenceElement::Finish() {
    if (auto onComplete = std::exchange(_onComplete, nullptr)) onComplete();
}

void BaseTweenActionSequenceElement::Stop() {
    _onComplete = nullptr;
    _tween.Kill();
    for (const auto& action : _actions)
        if (action) action->Stop();
    for (const auto& element : _nextActionElements)
        if (element) element->Stop();
}

void BaseTweenActionSequenceElement::SetTransform(SceneObject& object) {
    for (const auto& action : _actions)
        if (action) action->SetTransform(object);
}
