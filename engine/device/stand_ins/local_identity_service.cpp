#include "engine/device/stand_ins/local_identity_service.h"

#include "engine/base/numbers.h"

#include <fmt/format.h>

void LocalIdentityService::SignIn(const std::string& customId,
                                  std::function<void(const std::string& playerId)> onSuccess,
                                  std::function<void(const IdentityError&)> onFail) {
    After(this, _standIns.ServerDelay, [this, customId, onSuccess = std::move(onSuccess), onFail = std::move(onFail)] {
        constexpr int ServiceUnavailable = 1123;
        _isSignedIn = !_standIns.NoSignIn && !_standIns.NoInternet;
        if (_isSignedIn)
            onSuccess(fmt::format("{:08X}", static_cast<uint32_t>(HashOf(customId))));
        else
            onFail({ServiceUnavailable, "The identity service does not answer"});
    });
}
