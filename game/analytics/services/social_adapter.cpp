#include "game/analytics/services/social_adapter.h"

#include "engine/device/analytics_services.h"
#include "game/analytics/services/outside_text.h"
#include "game/economy/purchases/in_app_purchases.h"
#include "game/frame/log/logger.h"
#include "game/storage/user_settings.h"

void FacebookAnalyticsAdapter::SendPurchaseEvent(const PurchaseInfo& purchase, const ValueMap& parameters) {
    if (purchase.InAppModel && _service.IsInitialized())
        _service.LogPurchase(purchase.InAppModel->BasePrice, "USD", parameters);
}

void FacebookInitialization::Initialize() {
    _service.Initialize([self = Ref<FacebookInitialization>(this)] {
        if (self) self->InitCallback();
    });
}

void FacebookInitialization::InitCallback() {
    if (!_service.IsInitialized()) {
        Logger::LogError("The social service is initialized: False");
        return Logger::LogError("The social service could not be initialized");
    }
    _service.ActivateApp();
    _service.FetchDeferredAppLink([self = Ref<FacebookInitialization>(this)](const AppLink* link) {
        if (!self) return;
        try {
            self->DeferredAppLinkCallback(link);
        } catch (const std::exception& error) {
            Logger::LogError(error.what());
        }
    });
}

void FacebookInitialization::DeferredAppLinkCallback(const AppLink* link) {
    if (!link) return Logger::LogWarning("Deffered Deeplink callback is null");
    std::string target = OutsideText(link->TargetUrl);
    Logger::LogInfo(
        Format("Deffered DeepLinkCallback Ref: {0} \nUrl: {1} \nTarget url: {2}\nRaw result: {3}\nError: {4} ",
               OutsideText(link->Reference), OutsideText(link->Url), target, OutsideText(link->RawResult),
               OutsideText(link->Error)));
    if (target.empty()) return;
    Logger::LogInfo("result.TargetUrl is not null");
    ValueMap parameters{{"appLinkData", target}};
    _analytics.SendEvent(AnalyticsEventType::InstallSource, parameters);
    _service.LogAppEvent(NameOf(AnalyticsEventType::InstallSource), parameters);
    _userSettings.SetFromDeepLink(true);
    _userSettings.Save();
}
