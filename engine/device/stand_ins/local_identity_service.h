// Signs everybody in, unless the switches say otherwise.
#pragma once
#include "engine/base/tasks.h"
#include "engine/device/identity_service.h"
#include "engine/device/stand_ins/stand_ins.h"

class LocalIdentityService final : public IdentityService, public Living {
public:
    explicit LocalIdentityService(const StandIns& standIns) : _standIns(standIns) {}
    bool IsSignedIn() const override { return _isSignedIn; }
    void SignIn(const std::string& customId, std::function<void(const std::string& playerId)> onSuccess,
                std::function<void(const IdentityError&)> onFail) override;

private:
    const StandIns& _standIns;
    bool _isSignedIn = false;
};
