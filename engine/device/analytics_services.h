// The outside services that hear what players do. Each interface has no more than the game asks of its service.
//
// Some of them know the game by keys and tokens. Those never stand in the game itself, but in "analyticsServices.json"
// in the player's folder. A service that misses its own is not used.
//
//     {"Progression": {"ApplicationId": "...", "ApplicationSecret": "..."}}
#pragma once
#include "engine/base/enumerations.h"
#include "engine/base/events.h"
#include "engine/base/fields.h"
#include "engine/base/value_map.h"

#include <functional>
#include <optional>
#include <string>
#include <string_view>

// ---- Their settings

/// Counts how players get on.
struct ProgressionSettings {
    std::string ApplicationId, ApplicationSecret;

    bool IsComplete() const { return !ApplicationId.empty() && !ApplicationSecret.empty(); }
    FIELDS(ApplicationId, ApplicationSecret)
};

ENUM(ServiceLogLevel, Silent = 0, Info = 1)

struct TokenAttributionSettings {
    std::string AppToken;
    OrderedMap<std::string, std::string> EventTokens; // by which the service knows "StartLevel", "Win" and so on
    bool EventBuffering = true;
    bool SendInBackground = false;
    bool LaunchDeferredDeeplink = true;
    ServiceLogLevel LogLevel = ServiceLogLevel::Info;

    bool IsComplete() const { return !AppToken.empty(); }
    FIELDS(AppToken, EventTokens, EventBuffering, SendInBackground, LaunchDeferredDeeplink, LogLevel)
};

struct PurchaseAttributionSettings {
    std::string DeveloperKey, StoreId;

    bool IsComplete() const { return !DeveloperKey.empty() && !StoreId.empty(); }
    FIELDS(DeveloperKey, StoreId)
};

struct AnalyticsServiceSettings {
    ProgressionSettings Progression;
    TokenAttributionSettings TokenAttribution;
    PurchaseAttributionSettings PurchaseAttribution;

    /// Empty without the file, and when it cannot be read. Nothing of what it holds is ever logged.
    static AnalyticsServiceSettings OfFile(const std::string& path);
    FIELDS(Progression, TokenAttribution, PurchaseAttribution)
};

// ---- The services

struct Revenue {
    float Amount = 0;
    std::string Currency; // "EUR"
    std::string TransactionId;
};

/// Takes every event by its name.
class EventAnalytics {
public:
    virtual ~EventAnalytics() = default;
    virtual void Report(std::string_view name, const ValueMap& parameters) = 0;
    virtual void ReportRevenue(const Revenue& revenue, std::string_view productId) = 0;
};

class ProgressionAnalytics {
public:
    virtual ~ProgressionAnalytics() = default;
    virtual void Start(const ProgressionSettings& settings, const std::string& userId, bool isSilent) = 0;
    virtual void StartProgression(const std::string& id, const std::string& source) = 0;
    virtual void EndProgression(const std::string& id, bool isSuccess, const ValueMap& earned) = 0;
    virtual void LevelUp(int level, const ValueMap& balances) = 0;
    /// The price by currency.
    virtual void Purchase(const std::string& id, const std::string& type, int amount, const ValueMap& price) = 0;
    virtual void Report(std::string_view name, const ValueMap& parameters) = 0;
};

class TokenAttribution {
public:
    virtual ~TokenAttribution() = default;
    /// A sandbox counts nothing for real.
    virtual void Start(const TokenAttributionSettings& settings, bool isSandbox) = 0;
    /// Only events that have a token.
    virtual void Track(std::string_view event, const std::optional<Revenue>& revenue = {}) = 0;
    virtual void SetPaused(bool isPaused) = 0;
    /// A link from outside has led the player here.
    virtual Event<const std::string&>& LinkOpened() = 0;
    /// It knows now where he comes from: "network", "campaign" and so on.
    virtual Event<const ValueMap&>& AttributionChanged() = 0;
};

/// What a service finds out about where the player comes from, and how he has opened the game this time.
ENUM(AttributionNews, ConversionData = 0, ConversionDataFailure = 1, AppOpenAttribution = 2,
     AppOpenAttributionFailure = 3)

class PurchaseAttribution {
public:
    virtual ~PurchaseAttribution() = default;
    virtual void Start(const PurchaseAttributionSettings& settings) = 0;
    virtual void Report(std::string_view name, const ValueMap& parameters) = 0;
    /// A line in the service's own log.
    virtual void WriteLog(std::string_view tag, const std::string& text) = 0;
    /// With the data, or the reason of the failure.
    virtual Event<AttributionNews, const std::string&>& NewsArrived() = 0;
};

struct AppLink {
    std::string Reference, Url, TargetUrl, RawResult, Error;
};

class SocialService {
public:
    virtual ~SocialService() = default;
    /// `onDone` comes later, whether it worked or not.
    virtual void Initialize(std::function<void()> onDone) = 0;
    virtual bool IsInitialized() const = 0;
    virtual void ActivateApp() = 0;
    /// The link by which somebody has found the game before he had it. Null when there is no answer.
    virtual void FetchDeferredAppLink(std::function<void(const AppLink*)> onDone) = 0;
    virtual void LogPurchase(float amount, std::string_view currency, const ValueMap& parameters) = 0;
    virtual void LogAppEvent(std::string_view name, const ValueMap& parameters) = 0;
};
