#include "game/offers/piggy_bank/piggy_bank_timer.h"

#include "engine/scene/component_class.h"
#include "game/offers/piggy_bank/piggy_bank.h"
#include "game/ui/widgets/timer_views.h"

COMPONENT(PiggyBankTimer)

void PiggyBankTimer::Run(const PiggyBank& bank, IFormattedTimeProvider& format) {
    _bank = &bank;
    _view->SetFormatProvider(format);
    int seconds = bank.CalculateTimeRest();
    _view->SetSecondsLeft(static_cast<float>(seconds));
    _isRunning = seconds > 0;
}

void PiggyBankTimer::OnFrame() {
    if (!_isRunning) return;
    int seconds = _bank->CalculateTimeRest();
    _view->SetSecondsLeft(static_cast<float>(seconds));
    if (seconds > 0 || _bank->IsBeingBought()) return;
    _isRunning = false;
    TimerFinished();
}
