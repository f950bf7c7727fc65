// The player's lives. A lost level costs one, and they come back one after the other, also while the game is closed.
//
//     if (_userHealth.HealthIsOk()) StartLevel();
//     _userHealth.ChangeHealth(-1, ChangeHeathReason::LoseLevel);
//
// For some time they can be endless: then nothing takes any away. Lives follow the device's own clock.
#pragma once
#include "engine/base/dates.h"
#include "engine/base/enumerations.h"
#include "engine/base/events.h"

#include <memory>

class IApplicationFocusHandler;
class IProjectAlwaysTickManager;
class IUserHealthPointDataTableProvider;
class PermanentTimer;
struct UserHealthConfigModel;
struct UserHealthPointDataModel;

ENUM(UserHealthState, Endless = 0, Full = 1, NotFull = 2, Empty = 3)
ENUM(ChangeHeathReason, None = 0, Cheat = 1, Timer = 2, LeaveLevel = 3, LoseLevel = 4, CloseApp = 5, ShopBuy = 6,
     AdWatch = 7)

class IBaseUserHealth {
public:
    virtual ~IBaseUserHealth() = default;
    virtual int MaxHealth() const = 0;
    virtual int CurrentHealth() const = 0;
    virtual UserHealthState GetState() const = 0;
    virtual void ChangeHealth(int delta, ChangeHeathReason reason) = 0;
    virtual void SetEndlessHealth(bool isEndless) = 0;

    /// Enough to play a level.
    bool HealthIsOk() const { return GetState() != UserHealthState::Empty; }
    bool HealthIsFull() const { return GetState() == UserHealthState::Full; }
    bool HealthIsEndless() const { return GetState() == UserHealthState::Endless; }
};

/// Only counts.
class UserHealth final : public IBaseUserHealth {
public:
    UserHealth(int currentHealth, int maxHealth);
    int MaxHealth() const override { return _maxHealth; }
    int CurrentHealth() const override { return _currentHealth; }
    UserHealthState GetState() const override;
    void ChangeHealth(int delta, ChangeHeathReason reason) override;
    void SetEndlessHealth(bool isEndless) override { _isEndless = isEndless; }

private:
    int _maxHealth, _currentHealth;
    bool _isEndless = false;
};

class IUserHealthFacade : public virtual IBaseUserHealth {
public:
    /// With their new number.
    virtual Event<int>& OnLivesChange() = 0;
    /// Seconds until the next one is there.
    virtual float HealthRestoreTimeLeft() const = 0;
    virtual float EndlessHealthTimeLeft() const = 0;
    /// Seconds more.
    virtual void AddEndlessHealthDuration(float seconds) = 0;
    /// Seconds until all are there; -1 when they are.
    virtual float TotalSecondsRestoreHealth() const = 0;
    /// The game was closed in a level that had begun at this time (UTC). False when a life lost then would be back by
    /// now, so nothing is taken.
    virtual bool HandleLeaveLevel(const DateTime& levelStartTime) = 0;
};

class UserHealthFacade final : public IUserHealthFacade {
public:
    UserHealthFacade(const UserHealthConfigModel& config, IUserHealthPointDataTableProvider& table,
                     IProjectAlwaysTickManager& clock, IApplicationFocusHandler& focusHandler);
    ~UserHealthFacade() override;

    int MaxHealth() const override { return _userHealth.MaxHealth(); }
    int CurrentHealth() const override { return _userHealth.CurrentHealth(); }
    UserHealthState GetState() const override { return _userHealth.GetState(); }
    void ChangeHealth(int delta, ChangeHeathReason reason) override;
    void SetEndlessHealth(bool isEndless) override { _userHealth.SetEndlessHealth(isEndless); }
    Event<int>& OnLivesChange() override { return _onLivesChange; }
    float HealthRestoreTimeLeft() const override;
    float EndlessHealthTimeLeft() const override;
    void AddEndlessHealthDuration(float seconds) override;
    float TotalSecondsRestoreHealth() const override;
    bool HandleLeaveLevel(const DateTime& levelStartTime) override;

private:
    bool IsComplete() const { return CurrentHealth() == MaxHealth(); }
    float RestorePeriod() const;
    /// The restore timer runs exactly while lives are missing.
    void KeepRestoring();
    void Save();

    const UserHealthConfigModel& _config;
    IUserHealthPointDataTableProvider& _table;
    std::unique_ptr<UserHealthPointDataModel> _data;
    UserHealth _userHealth;
    std::unique_ptr<PermanentTimer> _endlessTimer, _restoreTimer;
    Event<int> _onLivesChange;
};
