// What the game gives and sells from time to time: the daily gift, the gifts calendar, the piggy bank and the personal
// offer. The last three have one row each.
#pragma once
#include "engine/base/dates.h"
#include "engine/base/fields.h"
#include "game/names/district_type.h"
#include "game/names/kitchen_name_type.h"
#include "game/names/shop_product.h"
#include "game/storage/data_table.h"

// ---- Daily gifts, one row for each that was received

struct DailyGiftDatabaseModel : DatabaseModel {
    Tracked<int> RewardNumber{this}; // in the sequence
    Tracked<ShopProductType> MainReward{this};
    Tracked<int> MainRewardCount{this};
    Tracked<ShopProductType> BonusReward{this};
    Tracked<int> BonusRewardCount{this};
    Tracked<DateTime> Date{this};
    // Where the player was at that time.
    Tracked<DistrictType> District{this};
    Tracked<KitchenNameType> Kitchen{this};
    Tracked<int> Level{this};

    FIELDS_AFTER(DatabaseModel, RewardNumber, MainReward, MainRewardCount, BonusReward, BonusRewardCount, Date,
                 District, Kitchen, Level)
};

class DailyGiftDataTableProvider final : public ProgressDataTableProvider<DailyGiftDatabaseModel> {
public:
    using ProgressDataTableProvider::ProgressDataTableProvider;
    /// Null when there was none.
    std::unique_ptr<DailyGiftDatabaseModel> GetLastDailyGift() {
        return Table().OrderByDescending("Date").OrderByDescending("Id").First();
    }
    Rows<DailyGiftDatabaseModel> GetDailyGiftsAfter(const DateTime& date) { return Where(Column("Date") > date).All(); }
};

// ---- The gifts calendar

struct GiftsCalendarDataModel : DatabaseModel {
    Tracked<DateTime> ActivateDate{this};
    Tracked<DateTime> LastActiveDate{this};
    Tracked<DateTime> LastGiftDate{this};
    Tracked<int> CurrentProgress{this};
    Tracked<int> PastProgress{this};

    FIELDS_AFTER(DatabaseModel, ActivateDate, LastActiveDate, LastGiftDate, CurrentProgress, PastProgress)
};

// ---- The piggy bank

/// How far the purchase of the bank is.
ENUM(PurchaseProcessStatus, None = 0, InProgress = 1, Success = 2, Failed = 3)

struct PiggyBankDataModel : DatabaseModel {
    Tracked<bool> IsActive{this};
    Tracked<DateTime> ActivateDate{this};
    Tracked<DateTime> EndDate{this};
    Tracked<DateTime> IconShowTime{this};
    Tracked<int> CurrentGemsCount{this};
    Tracked<bool> PromoWasShow{this};
    Tracked<int> PiggyBankBuyCount{this};
    Tracked<bool> MainWindowWasShowMin{this};
    Tracked<bool> MainWindowWasShowMax{this};
    Tracked<bool> DontShowCollectAfterWin{this};
    Tracked<::PurchaseProcessStatus> PurchaseProcessStatus{this};
    Tracked<int> GemsOnSale{this}; // which the player has seen when he began to buy it

    FIELDS_AFTER(DatabaseModel, IsActive, ActivateDate, EndDate, IconShowTime, CurrentGemsCount, PromoWasShow,
                 PiggyBankBuyCount, MainWindowWasShowMin, MainWindowWasShowMax, DontShowCollectAfterWin,
                 PurchaseProcessStatus, GemsOnSale)
};

// ---- The personal offer

struct OfferDataModel : DatabaseModel {
    Tracked<std::string> OfferId{this};
    Tracked<DateTime> ShowDate{this};
    Tracked<bool> IsOfferPurchased{this};
    Tracked<DateTime> OfferTableCreateDate{this};

    FIELDS_AFTER(DatabaseModel, OfferId, ShowDate, IsOfferPurchased, OfferTableCreateDate)
};
