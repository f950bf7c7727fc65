// The clock of a level. Whoever pauses or slows it pauses and slows all that belongs to the level: the views, the
// looping sounds of the kitchen, and the clocks that the Freezing booster stops.
#pragma once
#include "game/frame/time/update_manager.h"

class IFreezeBoosterObserver;
class IFreezeBoosterUpdateManagersComposite;
class IKitchenSoundPlayer;
class IPauseableClientsController;

class MainUpdateManagerDecorator final : public IMainUpdateManager {
public:
    MainUpdateManagerDecorator(IMainUpdateManager& innerManager, IPauseableClientsController& pauseableClients,
                               INotPauseTickableManager& notPauseManager, IKitchenSoundPlayer& kitchenSoundPlayer,
                               IFreezeBoosterUpdateManagersComposite& freezeBoosterManagers,
                               IFreezeBoosterObserver& freezeBoosterObserver)
        : _innerManager(innerManager),
          _pauseableClients(pauseableClients),
          _notPauseManager(notPauseManager),
          _kitchenSoundPlayer(kitchenSoundPlayer),
          _freezeBoosterManagers(freezeBoosterManagers),
          _freezeBoosterObserver(freezeBoosterObserver) {}

    void AddTickableClient(ICustomTickableObject* client) override { _innerManager.AddTickableClient(client); }
    void Tick() override { _innerManager.Tick(); }
    bool IsPaused() const override { return _innerManager.IsPaused(); }
    void SetScale(float scale) override;
    void SetPauseState(bool state) override;

private:
    IMainUpdateManager& _innerManager;
    IPauseableClientsController& _pauseableClients;
    INotPauseTickableManager& _notPauseManager;
    IKitchenSoundPlayer& _kitchenSoundPlayer;
    IFreezeBoosterUpdateManagersComposite& _freezeBoosterManagers;
    IFreezeBoosterObserver& _freezeBoosterObserver;
    bool _paused = false;
};
