// What a container does for the services that it has made: a service that is bound to one of these interfaces, by name
// or through "all interfaces", is called at these moments of its container's life.
//
//     class ComboUpdateManager : public IComboUpdateManager, public ITickable, public IDisposable { ... };
//
// Each call stands alone: an error in one service is logged, and the next one is called all the same.
#pragma once

/// Once, when everything is installed and all services with a hook have been made; in the order of binding.
class IInitializable {
public:
    virtual ~IInitializable() = default;
    virtual void Initialize() = 0;
};

/// In every frame, in the order of binding.
class ITickable {
public:
    virtual ~ITickable() = default;
    virtual void Tick() = 0;
};

/// In every fixed step of 0.02 seconds, in the order of binding.
class IFixedTickable {
public:
    virtual ~IFixedTickable() = default;
    virtual void FixedTick() = 0;
};

/// When the application or the scene ends, the last bound first. All services are still whole then. An object that is
/// bound twice is disposed twice, which must be harmless.
class IDisposable {
public:
    virtual ~IDisposable() = default;
    virtual void Dispose() = 0;
};

/// For services that join the per-frame hook while the game runs. Every container answers to this with its own hook.
class IFrameHook {
public:
    virtual ~IFrameHook() = default;
    /// From the next frame on, behind those that are ticked already, until the end of the service's life: it must be a
    /// Living. Whoever is ticked already is not ticked twice.
    virtual void Join(ITickable& service) = 0;
};

/// The second step of construction. A base constructor does not reach what a derived class overrides; what belongs
/// there stands here instead. The container calls it right after the constructor, before anybody receives the service,
/// under whatever contracts it is bound. A factory that makes its objects itself makes this call itself.
class ISecondStep {
public:
    virtual ~ISecondStep() = default;
    virtual void FinishConstruction() = 0;
};
