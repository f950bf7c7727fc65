// Actions that begin together, and what comes after them (tween_actions.h). Whoever runs the first element hears once
// when the last one is over.
#pragma once
#include "game/ui/widgets/tween_actions.h"

#include <functional>

class BaseTweenActionSequenceElement final : public BaseAction {
public:
    void Run() override { Run(nullptr); }
    void Run(std::function<void()> onComplete);
    using BaseAction::FastRun; // as an action of another element it stays out of a fast run
    /// Its own actions take the short way, if they have one; the elements behind it run as usual.
    void FastRun(std::function<void()> onComplete);
    /// Nobody hears of the end.
    void Stop() override;
    void SetTransform(SceneObject& object) override;

    void Describe(auto& field) {
        field("Delay", _delay);
        field("Duration", _duration);
        field("Actions", _actions);
        field("Next", _nextActionElements);
    }

private:
    void Start(std::function<void()> onComplete, bool isFast);
    void OnTimer();
    void OnCompleteNextAction(int run);
    void Finish();

    float _delay = 0;
    float _duration = 0; // until the next ones begin
    NextActions _actions;
    std::vector<Ref<BaseTweenActionSequenceElement>> _nextActionElements;

    Tween _tween;
    std::function<void()> _onComplete;
    int _counterNextFinished = 0; // of the next ones: still running
    int _run = 0;                 // what an earlier run has started does not count for this one
};
