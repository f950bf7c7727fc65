// The countdown of a feature that lasts for days: a season, a race, a chain of levels. The feature makes it once and
// starts it for each new date; windows bind their views while they are open.
#pragma once
#include "game/frame/time/date_timer.h"

#include <vector>

class BaseGeneralDateTimer : public DateBasedTimer {
public:
    explicit BaseGeneralDateTimer(IProjectAlwaysTickManager& updateManager) { updateManager.AddTickableClient(this); }
    void BindView(ICustomTimerView* view);
    void UnBindView(ICustomTimerView* view);
    /// A date that has passed calls back before this returns.
    void StartTimer(const DateTime& finish, std::function<void()> callback);
    bool IsFinished() const { return _isFinished; }
    /// Whole seconds, never below 0.
    int SecondsToEnd() const;

protected:
    void UpdateProgress() override;

private:
    void OnFinished();
    void Show(int seconds);

    std::vector<Ref<ICustomTimerView>> _views;
    std::function<void()> _callback;
    bool _isFinished = false;
};
