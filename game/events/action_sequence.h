// Steps that follow one another, each when the one before it says that it is over: an animation, a tap, a window.
//
//     _steps.Build({[this](auto next) { Jump(next); }, [this](auto next) { WaitForTap(next); }}, [this] { Leave(); });
//     _steps.Run();
//
// It ends with its owner: nobody goes on after that.
#pragma once
#include "engine/base/life.h"

#include <deque>
#include <functional>
#include <utility>
#include <vector>

class ActionSequence final : public Living {
public:
    using Step = std::function<void(std::function<void()> next)>;

    /// Null, and nothing changes, while it runs.
    ActionSequence* Build(const std::vector<Step>& steps, std::function<void()> onComplete) {
        if (_isRunning) return nullptr;
        _steps.assign(steps.begin(), steps.end());
        _onComplete = std::move(onComplete);
        return this;
    }
    /// Forgotten while it runs.
    void Add(Step step) {
        if (!_isRunning) _steps.push_back(std::move(step));
    }
    void Run() {
        _isRunning = true;
        NextStep();
    }

private:
    void NextStep() {
        if (!_steps.empty()) {
            Step step = std::move(_steps.front());
            _steps.pop_front();
            return step([self = Ref<ActionSequence>(this)] {
                if (self) self->NextStep();
            });
        }
        _isRunning = false;
        if (auto onComplete = std::exchange(_onComplete, nullptr)) onComplete();
    }

    std::deque<Step> _steps;
    std::function<void()> _onComplete;
    bool _isRunning = false;
};
