#include "game/offers/personal/offer_analytics.h"

#include "engine/base/describe.h"
#include "engine/data/json.h"
#include "game/economy/user_currency.h"
#include "game/level/lives/user_health.h"
#include "game/level/stage_progress.h"
#include "game/offers/personal/offers.h"
#include "game/storage/tables/level_progress_tables.h"

#include <algorithm>
#include <limits>

namespace {

struct OfferAnalyticsData {
    std::string lvl, item, action;
    int buy = 0, buy_timer = 0, lives = 0, hard = 0, soft = 0, stars = 0;

    FIELDS(lvl, item, action, buy, buy_timer, lives, hard, soft, stars)
};

} // namespace

void OfferAnalytics::Initialize() {
    _services.Store.OnSuccessPurchase().Subscribe(this, [this](const auto& product) { OnPurchase(product, true); });
    _services.Store.OnFailedPurchase().Subscribe(this, [this](const auto& product) { OnPurchase(product, false); });
}

void OfferAnalytics::Fill(const std::string& item, const char* action, bool isBought) {
    const LevelStatisticsProgressModel* level = _services.Levels.LastPlayedLevelStatistics();
    _level = level ? Format("{0}_{1}", level->District, level->LevelNumber) : "";
    _item = item;
    _action = action;
    _buy = isBought;
    double seconds = (_services.Offer.FinishDate() - DeviceClock::Now()).TotalSeconds();
    _buyTimer =
        static_cast<int>(std::clamp<double>(seconds, std::numeric_limits<int>::min(), std::numeric_limits<int>::max()));
    _lives = _services.Lives.CurrentHealth();
    _hard = _services.Wallet.GetCurrencyCount(CurrencyType::Gems);
    _soft = _services.Wallet.GetCurrencyCount(CurrencyType::CoinsDistrict1);
    _stars = _services.Wallet.GetCurrencyCount(CurrencyType::Stars);
}

void OfferAnalytics::Send() {
    OfferAnalyticsData data{_level, _item, _action, _buy, _buyTimer, _lives, _hard, _soft, _stars};
    Analytics().SendEvent(AnalyticsEventType::OfferSystem, ValueMap{{"smartoffer", ToJson(data)}});
}

void OfferAnalytics::WindowOpened() {
    Tell([&] {
        if (const OfferItemDef* offer = _services.Offer.GetOfferToShow()) Fill(offer->Id, "open", false);
    });
}

void OfferAnalytics::WindowClosed() {
    Tell([&] {
        if (!_services.Offer.GetOfferToShow()) return;
        _action = "close";
        _buy = 0;
        Send();
    });
}

/// While there is an offer, any other purchase counts as one that was not that of the offer.
void OfferAnalytics::OnPurchase(const InAppPurchaseModel& product, bool isSuccess) {
    Tell([&] {
        const OfferItemDef* offer = _services.Offer.CurrentItemDef();
        if (!offer) return;
        Fill(offer->Id, "buy", isSuccess && product.Id == offer->PurchaseId);
        Send();
    });
}
