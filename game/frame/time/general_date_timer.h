// The countdown of a feature that lasts for days: a season, a race, a chain of levels. The feature makes it once and
// starts it for each new date; windows bind their views while they are open.
#pragma once
#include "game/frame/time/date_timer.h"

#include <vector>

class IDateTimer {
public:
    virtual ~IDateTimer() = default;
    virtual void BindView(ICustomTimerView* view) = 0;
    virtual void UnBindView(ICustomTimerView* view) = 0;
    /// A date that has passed calls back before this returns.
    virtual void StartTimer(const DateTime& finish, std::function<void()> callback) = 0;
};

class BaseGeneralDateTimer : public DateBasedTimer, public virtual IDateTimer {
public:
    explicit BaseGeneralDateTimer(IProjectAlwaysTickManager& updateManager) { updateManager.AddTickableClient(this); }
    void BindView(ICustomTimerView* view) override;
    void UnBindView(ICustomTimerView* view) override;
    void StartTimer(const DateTime& finish, std::function<void()> callback) override;
    virtual bool IsFinished() const { return _isFinished; }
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
