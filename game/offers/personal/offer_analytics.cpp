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

void OfferAnalytics::Initialize() {
    _services.Store.OnSuccessPurchase().Subscribe(this, [this](const auto& product) { OnPurchase(product, true); });
    _services.Store.OnFailedPurchase().Subscribe(this, [this](const auto& product) { OnPurchase(product, false); });
}

void OfferAnalytics::Fill(const std::string& item, const char* action, bool isBought) {
    const LevelStatisticsProgressModel* level = _services.Levels.LastPlayedLevelStatistics();
    double seconds = (_services.Offer.FinishDate() - DeviceClock::Now()).TotalSeconds();
    _data = {
        .lvl = level ? Format("{0}_{1}", level->District, level->LevelNumber) : "",
        .item = item,
        .action = action,
        .buy = isBought,
        .buy_timer = static_cast<int>(
            std::clamp<double>(seconds, std::numeric_limits<int>::min(), std::numeric_limits<int>::max())),
        .lives = _services.Lives.CurrentHealth(),
        .hard = _services.Wallet.GetCurrencyCount(CurrencyType::Gems),
        .soft = _services.Wallet.GetCurrencyCount(CurrencyType::CoinsDistrict1),
        .stars = _services.Wallet.GetCurrencyCount(CurrencyType::Stars),
    };
}

void OfferAnalytics::Send() {
    Analytics().SendEvent(AnalyticsEventType::OfferSystem, ValueMap{{"smartoffer", ToJson(_data)}});
}

void OfferAnalytics::WindowOpened() {
    Tell([&] {
        if (const OfferItemDef* offer = _services.Offer.GetOfferToShow()) Fill(offer->Id, "open", false);
    });
}

void OfferAnalytics::WindowClosed() {
    Tell([&] {
        if (!_services.Offer.GetOfferToShow()) return;
        _data.action = "close";
        _data.buy = 0;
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
