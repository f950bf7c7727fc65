// Tells in the log what comes from the servers that may send pushes to the player.
#pragma once
#include "engine/base/life.h"

class RemotePushes;

class PushObserver final : public Living {
public:
    explicit PushObserver(RemotePushes& pushes) : _pushes(pushes) {}
    /// Pushes come from now on. The service that delivers them must have been started.
    void Initialize();

private:
    RemotePushes& _pushes;
};
