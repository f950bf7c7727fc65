// Game time. An update manager ticks its clients once a frame with the time that has passed, times its scale; paused,
// it ticks nobody. Which manager a timer belongs to decides what can stop it: a pause, a booster, or nothing.
//
//     _mainUpdateManager.AddTickableClient(timer);      // until the client is released, or the scene ends
//
// Clients are ticked from the latest to the oldest. They derive from Living.
#pragma once
#include "engine/inject/hooks.h"
#include "game/frame/time/tickable.h"

#include <vector>

class IUpdateManager : public virtual ITickable {
public:
    virtual void AddTickableClient(ICustomTickableObject* client) = 0;
    /// How fast time runs for the clients; 1 is as usual.
    virtual void SetScale(float scale) = 0;
};

class IPauseablseUpdateManager : public virtual IUpdateManager {
public:
    virtual void SetPauseState(bool state) = 0;
    virtual bool IsPaused() const = 0;
};

/// The clock of a scene.
class IMainUpdateManager : public virtual IPauseablseUpdateManager {};
/// A clock that no pause stops.
class INotPauseTickableManager : public virtual IUpdateManager {};
/// The one that runs from the start of the game to its end.
class IProjectAlwaysTickManager : public virtual INotPauseTickableManager {};

/// The clients of a manager. Anybody may join or leave while they are ticked; who joins waits for the next tick.
class TickableClients {
public:
    bool Has(const ICustomTickableObject* client) const;
    void Add(ICustomTickableObject* client) { _clients.push_back({client, client}); }
    void Remove(const ICustomTickableObject& client);
    void Clear() {
        _clients.clear();
        _next = 0;
    }
    void Tick(float deltaTime);

private:
    struct Client {
        Ref<ICustomTickableObject> Object;
        const ICustomTickableObject* Identity; // an object may be released at its very end, when the Ref is empty
    };
    std::vector<Client> _clients;
    size_t _next = 0; // during a tick, all below this place are still to come
};

class UpdateManager : public virtual IPauseablseUpdateManager, public IDisposable, public Living {
public:
    /// One that is there already stays where it is.
    void AddTickableClient(ICustomTickableObject* client) override;
    void SetScale(float scale) override { _scale = scale; }
    void SetPauseState(bool state) override { _isPaused = state; }
    bool IsPaused() const override { return _isPaused; }
    void Tick() override;
    void Dispose() override { _clients.Clear(); }

protected:
    virtual float GetDeltaTime() const;

private:
    void OnClientRelease(ICustomTickableObject& client);

    TickableClients _clients;
    bool _isPaused = false;
    float _scale = 1;
};

class MainUpdateManager final : public UpdateManager, public IMainUpdateManager {};

class NonPauseUpdateManager : public virtual INotPauseTickableManager, public IDisposable, public Living {
public:
    /// One that is added twice is ticked twice.
    void AddTickableClient(ICustomTickableObject* client) override;
    void SetScale(float scale) override { _scale = scale; }
    void Tick() override;
    void Dispose() override { _clients.Clear(); }

private:
    void OnClientRelease(ICustomTickableObject& client);

    TickableClients _clients;
    float _scale = 1;
};

class ProjectAlwaysTickManager final : public NonPauseUpdateManager, public IProjectAlwaysTickManager {};
