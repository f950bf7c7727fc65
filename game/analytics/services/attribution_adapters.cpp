#include "game/analytics/services/attribution_adapters.h"

#include "engine/base/log.h"
#include "engine/base/text.h"
#include "engine/device/analytics_services.h"
#include "game/analytics/services/outside_text.h"
#include "game/economy/purchases/in_app_purchases.h"
#include "game/frame/settings/local_settings.h"

// ---- By tokens

AdjustAnalyticsAdapter::AdjustAnalyticsAdapter(TokenAttribution& service, const TokenAttributionSettings& settings,
                                               ILocalSettingsProvider& localSettings,
                                               IApplicationFocusHandler& focusHandler)
    : _service(service), _isOn(settings.IsComplete()) {
    if (!_isOn) return;
    _service.LinkOpened().Subscribe(
        this, [](const std::string& link) { Log::Line("Opened by the link " + OutsideText(link)); });
    _service.AttributionChanged().Subscribe(this, [](const ValueMap& attribution) {
        std::string lines = "Attribution changed";
        for (const char* name : {"trackerToken", "trackerName", "network", "campaign", "adgroup", "creative",
                                 "clickLabel", "adid", "costCurrency", "costAmount", "costType"}) {
            const MapValue* value = attribution.Find(name);
            lines += Format("\n{0} = {1}", name, value ? OutsideText(value->ToString()) : "");
        }
        Log::Line(lines);
    });
    _service.Start(settings, localSettings.IsCheatEnabled());
    focusHandler.AddListener(*this);
}

void AdjustAnalyticsAdapter::SendEvent(AnalyticsEventType eventType, const ValueMap&) {
    bool isTold = eventType == AnalyticsEventType::StartLevel || eventType == AnalyticsEventType::Win ||
                  eventType == AnalyticsEventType::Fail;
    if (_isOn && isTold) _service.Track(NameOf(eventType));
}

void AdjustAnalyticsAdapter::SendPurchaseEvent(const PurchaseInfo& purchase, const ValueMap&) {
    if (_isOn)
        _service.Track("Purchase", Revenue{purchase.PurchasePrice, purchase.PurchaseCurrency, purchase.TransactionId});
}

void AdjustAnalyticsAdapter::OnApplicationPause(bool isPaused, float) { _service.SetPaused(isPaused); }

// ---- By purchases

static const char* TagOf(AttributionNews news) {
    switch (news) {
    case AttributionNews::ConversionData: return "didReceiveConversionData";
    case AttributionNews::ConversionDataFailure: return "didReceiveConversionDataWithError";
    case AttributionNews::AppOpenAttribution: return "onAppOpenAttribution";
    case AttributionNews::AppOpenAttributionFailure: return "onAppOpenAttributionFailure";
    }
    return "";
}

AppsFlyerAnalyticsAdapter::AppsFlyerAnalyticsAdapter(PurchaseAttribution& service,
                                                     const PurchaseAttributionSettings& settings)
    : _service(service), _isOn(settings.IsComplete()) {
    if (!_isOn) return;
    _service.NewsArrived().Subscribe(this, [this](AttributionNews news, const std::string& text) {
        _service.WriteLog(TagOf(news), OutsideText(text));
    });
    _service.Start(settings);
    Log::Line("Purchase attribution has been started");
}

void AppsFlyerAnalyticsAdapter::OnEvent(const PurchaseInfo& purchase) {
    bool isNew = purchase.TransactionId.empty() || _counted.insert(purchase.TransactionId).second;
    if (!_isOn || !isNew) return;
    _service.Report("af_purchase", {{"af_revenue", Format("{0}", purchase.PurchasePrice)},
                                    {"af_currency", purchase.PurchaseCurrency},
                                    {"af_content_id", purchase.TransactionId},
                                    {"af_quantity", "1"},
                                    {"af_order_id", purchase.OrderId},
                                    {"product id", purchase.ProductId}});
    Log::Line("Purchase attribution has been told of a purchase");
}
