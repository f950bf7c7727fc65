// Shows how much time the piggy bank has left.
#pragma once
#include "engine/base/events.h"
#include "engine/scene/object_reference.h"

class AutoFormatTimerView;
class IFormattedTimeProvider;
class PiggyBank;

class PiggyBankTimer final : public Component {
public:
    void Run(const PiggyBank& bank, IFormattedTimeProvider& format);
    /// Never for a time that was up before, and never while the bank is being bought.
    Event<> TimerFinished;

    void OnFrame() override;
    void Describe(auto& field) { field("View", _view, Required); }

private:
    Ref<AutoFormatTimerView> _view;
    const PiggyBank* _bank = nullptr;
    bool _isRunning = false;
};
