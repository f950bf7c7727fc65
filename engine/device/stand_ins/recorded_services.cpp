#include "engine/device/stand_ins/recorded_services.h"

#include "engine/base/tasks.h"

void RecordedEventAnalytics::Report(std::string_view name, const ValueMap& parameters) {
    _recorder.Record("events", name, parameters);
}

void RecordedEventAnalytics::ReportRevenue(const Revenue& revenue, std::string_view productId) {
    _recorder.Record("events", "Revenue",
                     {{"Amount", revenue.Amount}, {"Currency", revenue.Currency}, {"Product", std::string(productId)}});
}

// ---- Progression

void RecordedProgressionAnalytics::Start(const ProgressionSettings&, const std::string& userId, bool isSilent) {
    _recorder.Record("progression", "Start", {{"UserId", userId}, {"Silent", isSilent}});
}

void RecordedProgressionAnalytics::StartProgression(const std::string& id, const std::string& source) {
    _recorder.Record("progression", "StartProgression", {{"Id", id}, {"Source", source}});
}

void RecordedProgressionAnalytics::EndProgression(const std::string& id, bool isSuccess, const ValueMap& earned) {
    _recorder.Record("progression", "EndProgression", {{"Id", id}, {"Success", isSuccess}, {"Earned", earned}});
}

void RecordedProgressionAnalytics::LevelUp(int level, const ValueMap& balances) {
    _recorder.Record("progression", "LevelUp", {{"Level", level}, {"Balances", balances}});
}

void RecordedProgressionAnalytics::Purchase(const std::string& id, const std::string& type, int amount,
                                            const ValueMap& price) {
    _recorder.Record("progression", "Purchase", {{"Id", id}, {"Type", type}, {"Amount", amount}, {"Price", price}});
}

void RecordedProgressionAnalytics::Report(std::string_view name, const ValueMap& parameters) {
    _recorder.Record("progression", name, parameters);
}

// ---- Attribution

void RecordedTokenAttribution::Start(const TokenAttributionSettings& settings, bool isSandbox) {
    _tokens = settings.EventTokens;
    _recorder.Record("tokens", "Start", {{"Sandbox", isSandbox}});
}

void RecordedTokenAttribution::Track(std::string_view event, const std::optional<Revenue>& revenue) {
    const std::string* token = _tokens.Find(std::string(event));
    if (!token || token->empty()) return;
    ValueMap arguments;
    if (revenue)
        arguments = {
            {"Amount", revenue->Amount}, {"Currency", revenue->Currency}, {"TransactionId", revenue->TransactionId}};
    _recorder.Record("tokens", event, arguments);
}

void RecordedTokenAttribution::SetPaused(bool isPaused) { _recorder.Record("tokens", isPaused ? "Pause" : "Resume"); }

void RecordedPurchaseAttribution::Start(const PurchaseAttributionSettings&) { _recorder.Record("purchases", "Start"); }

void RecordedPurchaseAttribution::Report(std::string_view name, const ValueMap& parameters) {
    _recorder.Record("purchases", name, parameters);
}

void RecordedPurchaseAttribution::WriteLog(std::string_view tag, const std::string& text) {
    _recorder.Record("purchases", "Log", {{"Tag", tag}, {"Text", text}});
}

// ---- Social

void RecordedSocialService::Initialize(std::function<void()> onDone) {
    _recorder.Record("social", "Initialize");
    After(this, 0, [this, onDone = std::move(onDone)] {
        _isInitialized = true;
        onDone();
    });
}

void RecordedSocialService::ActivateApp() { _recorder.Record("social", "ActivateApp"); }

void RecordedSocialService::FetchDeferredAppLink(std::function<void(const AppLink*)>) {
    _recorder.Record("social", "FetchDeferredAppLink");
}

void RecordedSocialService::LogPurchase(float amount, std::string_view currency, const ValueMap& parameters) {
    _recorder.Record("social", "Purchase", {{"Amount", amount}, {"Currency", currency}, {"Parameters", parameters}});
}

void RecordedSocialService::LogAppEvent(std::string_view name, const ValueMap& parameters) {
    _recorder.Record("social", name, parameters);
}
