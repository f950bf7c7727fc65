#include "game/leaderboards/client/sign_in.h"

#include "engine/base/text.h"
#include "engine/device/application_info.h"

std::string BeginningOfId(const std::string& id) { return std::string(CutCharacters(id, 0, 4)) + "…"; }

std::string AuthResultSuccess::ToString() const {
    return "AuthResultSuccess clientId:" + BeginningOfId(ClientId) + ", playFabId:" + BeginningOfId(PlayFabId);
}

std::string AuthResultFail::ToString() const {
    return Format("AuthResultFail, error:{0}", ConnectionError) + Message + "\n\n";
}

void AuthFacade::Authorize(OnSuccess onSuccess, OnFail onFail) {
    _onSuccess = std::move(onSuccess);
    _onFail = std::move(onFail);
    std::string client = ApplicationInfo::InstallationId();
    _identity.SignIn(
        client,
        [this, client](const std::string& playerId) {
            _onFail = nullptr;
            if (auto call = std::exchange(_onSuccess, nullptr)) call({client, playerId});
        },
        [this](const IdentityError& error) {
            constexpr int NotAuthenticated = 1074;
            _onSuccess = nullptr;
            if (auto call = std::exchange(_onFail, nullptr))
                call({error.Code == NotAuthenticated ? ConnectionError::NotAuthenticated : ConnectionError::Error,
                      error.Report});
        });
}
