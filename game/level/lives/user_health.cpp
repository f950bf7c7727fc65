#include "game/level/lives/user_health.h"

#include "game/content/config/kitchen_config.h"
#include "game/frame/time/permanent_timer.h"
#include "game/frame/time/update_manager.h"
#include "game/storage/tables/health_table.h"

#include <algorithm>

// ---- The number

UserHealth::UserHealth(int currentHealth, int maxHealth)
    : _maxHealth(std::max(maxHealth, 0)), _currentHealth(std::clamp(currentHealth, 0, _maxHealth)) {}

UserHealthState UserHealth::GetState() const {
    if (_isEndless) return UserHealthState::Endless;
    if (_currentHealth == 0) return UserHealthState::Empty;
    return _currentHealth == _maxHealth ? UserHealthState::Full : UserHealthState::NotFull;
}

void UserHealth::ChangeHealth(int delta, ChangeHeathReason) {
    if (delta < 0 && _isEndless) return;
    // In 64 bits: a cheat may ask for any number.
    auto changed = std::clamp<int64_t>(int64_t{_currentHealth} + delta, 0, _maxHealth);
    _currentHealth = static_cast<int>(changed);
}

// ---- With its timers

static std::unique_ptr<UserHealthPointDataModel> Load(IUserHealthPointDataTableProvider& table, int maxHealth) {
    std::unique_ptr<UserHealthPointDataModel> data = table.GetUserHealthPointData();
    if (!data) {
        data = std::make_unique<UserHealthPointDataModel>();
        data->HP = maxHealth;
    }
    return data;
}

UserHealthFacade::UserHealthFacade(const UserHealthConfigModel& config, IUserHealthPointDataTableProvider& table,
                                   IProjectAlwaysTickManager& clock, IApplicationFocusHandler& focusHandler)
    : _config(config),
      _table(table),
      _data(Load(table, config.MaxHp)),
      _userHealth(_data->HP, config.MaxHp),
      _endlessTimer(std::make_unique<PermanentTimer>(PermanentTimerTask{
          .IsNeeded = [this] { return HealthIsEndless(); }, .OnElapsed = [this](int) { SetEndlessHealth(false); }})),
      _restoreTimer(std::make_unique<PermanentTimer>(
          PermanentTimerTask{.IsNeeded = [this] { return !IsComplete(); },
                             .OnElapsed = [this](int lives) { ChangeHealth(lives, ChangeHeathReason::Timer); },
                             .Period = RestorePeriod(),
                             .IsLoop = true})) {
    for (PermanentTimer* timer : {_endlessTimer.get(), _restoreTimer.get()}) {
        clock.AddTickableClient(timer);
        focusHandler.AddListener(*timer);
    }
    // What has passed while the game was closed is made up for here.
    // They may have been paid for: when the device's clock was set back, they begin again.
    _endlessTimer->LoadTimer(std::min<DateTime>(_data->EndlessLivesDate, DeviceClock::UtcNow()),
                             _data->EndlessLivesDuration);
    _restoreTimer->LoadTimer(_data->Date, RestorePeriod());
    _userHealth.SetEndlessHealth(!_endlessTimer->IsElapsed());
    KeepRestoring();
    Save();
}

UserHealthFacade::~UserHealthFacade() = default;

float UserHealthFacade::RestorePeriod() const { return static_cast<float>(_config.HpRestoreTime) * 60; }

void UserHealthFacade::KeepRestoring() {
    if (IsComplete())
        _restoreTimer->Stop();
    else if (_restoreTimer->IsElapsed())
        _restoreTimer->Restart();
}

void UserHealthFacade::ChangeHealth(int delta, ChangeHeathReason reason) {
    _userHealth.ChangeHealth(delta, reason);
    KeepRestoring();
    Save();
    _onLivesChange(CurrentHealth());
}

float UserHealthFacade::HealthRestoreTimeLeft() const { return _restoreTimer->TimeLeft(); }
float UserHealthFacade::EndlessHealthTimeLeft() const { return _endlessTimer->TimeLeft(); }

void UserHealthFacade::AddEndlessHealthDuration(float seconds) {
    _endlessTimer->AddToCurrentFullDuration(seconds);
    _userHealth.SetEndlessHealth(!_endlessTimer->IsElapsed());
    Save();
}

float UserHealthFacade::TotalSecondsRestoreHealth() const {
    if (HealthIsFull()) return -1;
    return HealthRestoreTimeLeft() + RestorePeriod() * static_cast<float>(MaxHealth() - CurrentHealth() - 1);
}

bool UserHealthFacade::HandleLeaveLevel(const DateTime& levelStartTime) {
    bool wasComplete = IsComplete();
    if (wasComplete && levelStartTime + TimeSpan::FromSeconds(RestorePeriod()) < DeviceClock::UtcNow()) return false;
    _userHealth.ChangeHealth(-1, ChangeHeathReason::CloseApp);
    if (wasComplete) _restoreTimer->LoadTimer(levelStartTime, RestorePeriod());
    KeepRestoring();
    Save();
    return true;
}

void UserHealthFacade::Save() {
    _data->HP = CurrentHealth();
    _data->Date = IsComplete() ? DateTime() : _restoreTimer->StartTimeUtc();
    bool isEndless = !_endlessTimer->IsElapsed();
    _data->EndlessLivesDate = isEndless ? _endlessTimer->StartTimeUtc() : DateTime();
    _data->EndlessLivesDuration = isEndless ? _endlessTimer->FullDuration() : 0;
    SaveOnlyRow(_table, *_data);
}
