// The booster that lets visitors, queue, level time and combo stand still for a while.
#pragma once
#include "game/frame/time/update_manager.h"

class IFreezeBoosterObserver {
public:
    virtual ~IFreezeBoosterObserver() = default;
    virtual bool IsFreezeBoosterUsed() const = 0;
    /// It begins, or it ends.
    virtual Event<bool>& OnFreezeBooster() = 0;
    virtual void ChangeState(bool isUsed) = 0;
};

class FreezeBoosterObserver final : public IFreezeBoosterObserver {
public:
    bool IsFreezeBoosterUsed() const override { return _isUsed; }
    Event<bool>& OnFreezeBooster() override { return _onFreezeBooster; }
    void ChangeState(bool isUsed) override {
        _isUsed = isUsed;
        _onFreezeBooster(isUsed);
    }

private:
    bool _isUsed = false;
    Event<bool> _onFreezeBooster;
};

// ---- The clocks that it stops

class IComboUpdateManager : public virtual IPauseablseUpdateManager {};
class ComboUpdateManager final : public UpdateManager, public IComboUpdateManager {};

/// The time that a level lasts.
class ILevelTimeUpdateManager : public virtual IPauseablseUpdateManager {};
class LevelTimeUpdateManager final : public UpdateManager, public ILevelTimeUpdateManager {};

class IFreezeBoosterUpdateManagersComposite {
public:
    virtual ~IFreezeBoosterUpdateManagersComposite() = default;
    virtual void SetPauseState(bool state) = 0;
    virtual void SetScale(float scale) = 0;
};

class FreezeBoosterUpdateManagersComposite final : public IFreezeBoosterUpdateManagersComposite {
public:
    FreezeBoosterUpdateManagersComposite(IComboUpdateManager& combo, ILevelTimeUpdateManager& levelTime)
        : _managers{&combo, &levelTime} {}
    void SetPauseState(bool state) override {
        for (IPauseablseUpdateManager* manager : _managers) manager->SetPauseState(state);
    }
    void SetScale(float scale) override {
        for (IPauseablseUpdateManager* manager : _managers) manager->SetScale(scale);
    }

private:
    std::vector<IPauseablseUpdateManager*> _managers;
};
