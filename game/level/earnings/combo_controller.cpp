#include "game/level/earnings/combo_controller.h"

#include "engine/device/assets.h"
#include "game/content/config/what_is_played.h"
#include "game/frame/sound/sound_provider.h"
#include "game/frame/time/timer_view_proxies.h"
#include "game/level/boosters/freeze_booster.h"

DESCRIBED(ComboConfigAsset)

static const AssetKind<ComboConfigAsset> combo("config/combo");

void ComboMultiplierProvider::SetMultiplier(int multiplier) {
    if (_multiplier == multiplier) return;
    _multiplier = multiplier;
    _onValueChanged();
}

// ---- Countdown

void ComboCustomTimerView::Run(float time, std::function<void()> onTimer) {
    CustomTimerWithView::Run(time, std::move(onTimer));
    _isViewRunning = true;
}

void ComboCustomTimerView::Stop() {
    _isViewRunning = true;
    CustomTimerWithView::Stop();
}

void ComboCustomTimerView::StopView() {
    _isViewRunning = false;
    CustomTimerWithView::UpdateView();
}

void ComboCustomTimerView::UpdateView() {
    if (_isViewRunning) CustomTimerWithView::UpdateView();
}

// ---- Chain

ComboController::ComboController(Services services)
    : _services(services),
      _config(services.Config.GetConfig(services.Informer.CurrentKitchenType())),
      _countdown(services.TimerViews.GetProxy(TimerKind::Combo)) {
    _services.UpdateManager.AddTickableClient(&_countdown);
    _services.Multiplier.OnValueChanged().Subscribe(this, &ComboController::OnMultiplierChanged);
    _services.FreezeBooster.OnFreezeBooster().Subscribe(this, &ComboController::OnFreezeBooster);
}

void ComboController::InitView(IComboControllerView& view) {
    _view = &view;
    Show(0);
}

void ComboController::GiveDishToOrder() {
    PlaySound();
    if (_services.FreezeBooster.IsFreezeBoosterUsed()) return;
    if (_level >= _config.MaxComboLevel()) DropCombo();
    SetLevel(_level + 1);
    if (!_countdown.IsRunning()) { // a new chain
        Show(0);
        return RunCountdown(_config.Countdown);
    }

    constexpr float TimingLastLevel = 2;
    bool isHighest = _level == _config.MaxComboLevel();
    int bonus = _services.Multiplier.Multiplier() * _config.ComboBonusLevels.at(static_cast<size_t>(_level) - 1).Bonus;
    Show(bonus);
    Earn(bonus);
    RunCountdown(isHighest ? TimingLastLevel : _config.Countdown);
    if (isHighest) _countdown.StopView(); // all is won; the panel stays as it is until the chain ends
}

/// By the level before: the first dish has the first sound.
void ComboController::PlaySound() const {
    if (_level < _config.MaxComboLevel())
        _services.SoundProvider.PlaySound(_config.ComboBonusLevels[static_cast<size_t>(_level)].SoundGroup);
}

void ComboController::SetLevel(int level) {
    if (_level == level) return;
    _level = level;
    if (level != 0) _counts[level]++;
}

void ComboController::Show(int money) {
    if (_view) _view->SetComboLevel(_level, money);
}

void ComboController::RunCountdown(float seconds) {
    _countdown.Run(seconds, [this] { DropCombo(); });
}

void ComboController::DropCombo() {
    SetLevel(0);
    Show(0);
    _countdown.Stop();
}

void ComboController::OnFreezeBooster(bool isFreezing) {
    if (_view) _view->SetFreezing(isFreezing);
}

void ComboController::OnMultiplierChanged() {
    if (_view && _services.Multiplier.Multiplier() != 1) _view->SetComboBonus(true);
}

int ComboController::GetComboCount(int level) const {
    auto found = _counts.find(level);
    return found == _counts.end() ? 0 : found->second;
}
