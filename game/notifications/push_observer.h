// Tells in the log what comes from the servers that may send pushes to the player.
#pragma once
#include "engine/base/life.h"
#include "engine/inject/hooks.h"

class RemotePushes;

class PushObserver final : public IInitializable, public Living {
public:
    explicit PushObserver(RemotePushes& pushes) : _pushes(pushes) {}
    void Initialize() override;

private:
    RemotePushes& _pushes;
};
