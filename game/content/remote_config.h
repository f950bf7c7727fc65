// Brings newer content than the one that the game has shipped with. Runs once, before the first scene that is not a
// level.
#pragma once
#include <functional>

class IRemoteConfigFacade {
public:
    virtual ~IRemoteConfigFacade() = default;
    /// At its end calls `onDone`, if there is one, and then lets the start screen go on.
    virtual void Initialize(std::function<void()> onDone) = 0;
    /// Whether it has run, or is running.
    virtual bool ConfigChecked() const = 0;
};
