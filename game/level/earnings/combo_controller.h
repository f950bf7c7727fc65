// Dishes that are served quickly one after the other make a chain. Each further one pays more, up to the highest level;
// after that, or when nothing comes in time, it begins anew.
#pragma once
#include "game/frame/time/custom_timer.h"
#include "game/level/earnings/combo_config.h"
#include "game/level/earnings/level_money.h"

#include <map>

class IComboUpdateManager;
class IFreezeBoosterObserver;
class IKitchenCoreModelsInformer;
class ISoundProvider;
class ITimerViewProxyProvider;

/// The panel in the window of the level.
class IComboControllerView {
public:
    virtual ~IComboControllerView() = default;
    /// With what the last dish has brought.
    virtual void SetComboLevel(int level, int money) = 0;
    virtual void SetFreezing(bool isFreezing) = 0;
    /// All bonuses are doubled.
    virtual void SetComboBonus(bool state) = 0;
};

/// By what all bonuses are multiplied. It stays until somebody sets it back, also from one level to the next.
class IComboMultiplierProvider {
public:
    virtual ~IComboMultiplierProvider() = default;
    virtual Event<>& OnValueChanged() = 0;
    virtual int Multiplier() const = 0;
    virtual void SetMultiplier(int multiplier) = 0;
};

class ComboMultiplierProvider final : public IComboMultiplierProvider {
public:
    Event<>& OnValueChanged() override { return _onValueChanged; }
    int Multiplier() const override { return _multiplier; }
    void SetMultiplier(int multiplier) override;

private:
    int _multiplier = 1;
    Event<> _onValueChanged;
};

/// Its view can stand still while the time runs out.
class ComboCustomTimerView final : public CustomTimerWithView {
public:
    using CustomTimerWithView::CustomTimerWithView;
    void Run(float time, std::function<void()> onTimer) override;
    void Stop() override;
    void StopView();

protected:
    void UpdateView() override;

private:
    bool _isViewRunning = true;
};

/// For statistics.
class IComboCountProvider {
public:
    virtual ~IComboCountProvider() = default;
    /// How often this level was reached.
    virtual int GetComboCount(int level) const = 0;
};

/// Its value is what all chains of the level have brought.
class IComboController : public virtual IValue {
public:
    virtual int Level() const = 0;
    virtual void GiveDishToOrder() = 0;
    virtual void InitView(IComboControllerView& view) = 0;
};

class ComboController final : public EarnedValue, public IComboController, public IComboCountProvider, public Living {
public:
    struct Services {
        const ComboConfigAsset& Config;
        IKitchenCoreModelsInformer& Informer;
        ITimerViewProxyProvider& TimerViews;
        IComboUpdateManager& UpdateManager;
        IComboMultiplierProvider& Multiplier;
        IFreezeBoosterObserver& FreezeBooster;
        ISoundProvider& SoundProvider;
    };
    explicit ComboController(Services services);
    int Level() const override { return _level; }
    void GiveDishToOrder() override;
    void InitView(IComboControllerView& view) override;
    int GetComboCount(int level) const override;

private:
    void PlaySound() const;
    void SetLevel(int level);
    void Show(int money);
    void RunCountdown(float seconds);
    void DropCombo();
    void OnFreezeBooster(bool isFreezing);
    void OnMultiplierChanged();

    Services _services;
    const ComboConfig& _config;
    ComboCustomTimerView _countdown;
    int _level = 0;
    std::map<int, int> _counts;
    Ref<IComboControllerView> _view;
};
