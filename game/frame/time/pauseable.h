// Views that stand still while the level is paused. They are no clients of a clock: they are only told.
#pragma once
#include "engine/base/events.h"
#include "engine/scene/object_reference.h"
#include "engine/scene/particles.h"

#include <vector>

class IPauseable {
public:
    virtual ~IPauseable() = default;
    /// Raised at the view's end.
    virtual Event<IPauseable&>& Unsubscribe() = 0;
    virtual void SetPause(bool isPaused) = 0;
};

class IPauseableClientsController {
public:
    virtual ~IPauseableClientsController() = default;
    virtual void SetPause(bool isPaused) = 0;
    virtual void AddClient(IPauseable* client) = 0;
    virtual void RemoveClient(IPauseable& client) = 0;
};

class PauseableClientsController final : public IPauseableClientsController, public Living {
public:
    void SetPause(bool isPaused) override;
    void AddClient(IPauseable* client) override;
    void RemoveClient(IPauseable& client) override;

private:
    std::vector<Ref<IPauseable>> _pausableClients;
};

/// Base of components that can be paused.
class PauseAbleBehaviour : public Component, public IPauseable {
public:
    Event<IPauseable&>& Unsubscribe() override { return _unsubscribe; }
    void SetPause(bool isPaused) override;
    bool IsOnPause() const { return _inOnPause; }

    void OnDestroyed() override { _unsubscribe(*this); }

protected:
    virtual void Resume() = 0;
    virtual void Pause() = 0;

private:
    bool _inOnPause = false;
    Event<IPauseable&> _unsubscribe;
};

/// Lets an effect stand while the level is paused.
class ParticlePauseableBehaviour final : public PauseAbleBehaviour {
public:
    void OnFieldsRead() override;
    void Describe(auto& field) {
        field("ParticleSystem", _particleSystem);
        field("IncludeChildren", _includesChildren);
    }

protected:
    void Resume() override;
    void Pause() override;

private:
    Ref<Particles> _particleSystem; // of the same object, unless another one is named
    bool _includesChildren = true;
    bool _wasPlaying = false; // when the pause began
};
