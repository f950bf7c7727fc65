// Stand-ins of the analytics services: each writes down what it is asked (analytics_recorder.h), and no more. No link
// from outside ever opens the game here. What their settings hold is secret, so it is not written.
#pragma once
#include "engine/device/analytics_services.h"
#include "engine/device/stand_ins/analytics_recorder.h"

class RecordedEventAnalytics final : public EventAnalytics {
public:
    explicit RecordedEventAnalytics(AnalyticsRecorder& recorder) : _recorder(recorder) {}
    void Report(std::string_view name, const ValueMap& parameters) override;
    void ReportRevenue(const Revenue& revenue, std::string_view productId) override;

private:
    AnalyticsRecorder& _recorder;
};

class RecordedProgressionAnalytics final : public ProgressionAnalytics {
public:
    explicit RecordedProgressionAnalytics(AnalyticsRecorder& recorder) : _recorder(recorder) {}
    void Start(const ProgressionSettings& settings, const std::string& userId, bool isSilent) override;
    void StartProgression(const std::string& id, const std::string& source) override;
    void EndProgression(const std::string& id, bool isSuccess, const ValueMap& earned) override;
    void LevelUp(int level, const ValueMap& balances) override;
    void Purchase(const std::string& id, const std::string& type, int amount, const ValueMap& price) override;
    void Report(std::string_view name, const ValueMap& parameters) override;

private:
    AnalyticsRecorder& _recorder;
};

class RecordedTokenAttribution final : public TokenAttribution {
public:
    explicit RecordedTokenAttribution(AnalyticsRecorder& recorder) : _recorder(recorder) {}
    void Start(const TokenAttributionSettings& settings, bool isSandbox) override;
    void Track(std::string_view event, const std::optional<Revenue>& revenue) override;
    void SetPaused(bool isPaused) override;
    Event<const std::string&>& LinkOpened() override { return _linkOpened; }
    Event<const ValueMap&>& AttributionChanged() override { return _attributionChanged; }

private:
    AnalyticsRecorder& _recorder;
    OrderedMap<std::string, std::string> _tokens;
    Event<const std::string&> _linkOpened;
    Event<const ValueMap&> _attributionChanged;
};

class RecordedPurchaseAttribution final : public PurchaseAttribution {
public:
    explicit RecordedPurchaseAttribution(AnalyticsRecorder& recorder) : _recorder(recorder) {}
    void Start(const PurchaseAttributionSettings& settings) override;
    void Report(std::string_view name, const ValueMap& parameters) override;
    void WriteLog(std::string_view tag, const std::string& text) override;
    Event<AttributionNews, const std::string&>& NewsArrived() override { return _newsArrived; }

private:
    AnalyticsRecorder& _recorder;
    Event<AttributionNews, const std::string&> _newsArrived;
};

class RecordedSocialService final : public SocialService, public Living {
public:
    explicit RecordedSocialService(AnalyticsRecorder& recorder) : _recorder(recorder) {}
    void Initialize(std::function<void()> onDone) override;
    bool IsInitialized() const override { return _isInitialized; }
    void ActivateApp() override;
    /// Nobody has come by a link, so no answer comes.
    void FetchDeferredAppLink(std::function<void(const AppLink*)> onDone) override;
    void LogPurchase(float amount, std::string_view currency, const ValueMap& parameters) override;
    void LogAppEvent(std::string_view name, const ValueMap& parameters) override;

private:
    AnalyticsRecorder& _recorder;
    bool _isInitialized = false;
};
