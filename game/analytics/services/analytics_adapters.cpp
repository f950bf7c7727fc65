#include "game/analytics/services/analytics_adapters.h"

#include "engine/device/analytics_services.h"
#include "game/content/config/what_is_played.h"
#include "game/frame/log/logger.h"
#include "game/frame/settings/local_settings.h"

// ---- All of them

void AnalyticsAdapterComposite::SendEvent(AnalyticsEventType eventType, const ValueMap& parameters) {
    if (!_localSettings.IsAnalyticsEnabled()) return;
    for (IAnalyticsAdapter* adapter : _adapters) adapter->SendEvent(eventType, parameters);
}

void AnalyticsAdapterComposite::SendPurchaseEvent(const PurchaseInfo& purchase, const ValueMap& parameters) {
    if (!_localSettings.IsAnalyticsEnabled()) return;
    for (IAnalyticsAdapter* adapter : _adapters) adapter->SendPurchaseEvent(purchase, parameters);
}

// ---- The log

namespace {

void AppendLines(std::string& text, const ValueMap& map);

void AppendLines(std::string& text, const ValueList& list) {
    for (const MapValue& value : list) {
        if (auto* map = value.As<ValueMap>())
            AppendLines(text, *map);
        else if (auto* inner = value.As<ValueList>())
            AppendLines(text, *inner);
        else
            text += value.ToString() + "\n";
    }
}

void AppendLines(std::string& text, const ValueMap& map) {
    for (const auto& [key, value] : map) {
        text += key;
        if (auto* inner = value.As<ValueMap>()) {
            text += "\n";
            AppendLines(text, *inner);
        } else if (auto* list = value.As<ValueList>()) {
            text += ": \n";
            AppendLines(text, *list);
        } else {
            text += ": " + value.ToString() + "\n";
        }
    }
}

void WriteLog(const std::string& name, const ValueMap& parameters) {
    if (!Logger::EnableChecker().IsLogEnable(LogMessageType::Analytic)) return;
    std::string lines;
    AppendLines(lines, parameters);
    Logger::LogAnalytic(name, lines);
}

} // namespace

void LogAnalyticsAdapter::SendEvent(AnalyticsEventType eventType, const ValueMap& parameters) {
    WriteLog(NameOf(eventType), parameters);
}

void LogAnalyticsAdapter::SendPurchaseEvent(const PurchaseInfo&, const ValueMap& parameters) {
    WriteLog("(Special purchase event) IAP", parameters);
}

// ---- Event analytics

void AppMetricaAnalyticsAdapter::SendEvent(AnalyticsEventType eventType, const ValueMap& parameters) {
    _service.Report(NameOfEvent(eventType), parameters);
}

std::string AppMetricaAnalyticsAdapter::NameOfEvent(AnalyticsEventType eventType) const {
    switch (eventType) {
    case AnalyticsEventType::Fail:
    case AnalyticsEventType::Win:
    case AnalyticsEventType::UseBooster:
    case AnalyticsEventType::StartLevel:
    case AnalyticsEventType::BuyBooster:
    case AnalyticsEventType::Minimize: return NameOf(_coreModelsInformer.CurrentKitchenType());
    case AnalyticsEventType::OfferSystem: return "smartoffers";
    default: return NameOf(eventType);
    }
}
