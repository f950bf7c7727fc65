// What the game gives and sells from time to time: the daily gift, the gifts calendar, the piggy bank and the personal
// offer. The last three have one row each.
#pragma once
#include "engine/base/dates.h"
#include "game/economy/shop_product.h"
#include "game/level/district_type.h"
#include "game/level/kitchen_name_type.h"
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

    void Describe(auto& field) {
        DatabaseModel::Describe(field);
        field("RewardNumber", RewardNumber);
        field("MainReward", MainReward);
        field("MainRewardCount", MainRewardCount);
        field("BonusReward", BonusReward);
        field("BonusRewardCount", BonusRewardCount);
        field("Date", Date);
        field("District", District);
        field("Kitchen", Kitchen);
        field("Level", Level);
    }
};

class IDailyGiftDataTableProvider : public virtual IDatabaseTableProvider<DailyGiftDatabaseModel> {
public:
    /// Null when there was none.
    virtual std::unique_ptr<DailyGiftDatabaseModel> GetLastDailyGift() = 0;
};

class DailyGiftDataTableProvider final : public ProgressDataTableProvider<DailyGiftDatabaseModel>,
                                         public IDailyGiftDataTableProvider {
public:
    using ProgressDataTableProvider::ProgressDataTableProvider;
    std::unique_ptr<DailyGiftDatabaseModel> GetLastDailyGift() override {
        return Table().OrderByDescending("Date").First();
    }
};

// ---- The gifts calendar

struct GiftsCalendarDataModel : DatabaseModel {
    Tracked<DateTime> ActivateDate{this};
    Tracked<DateTime> LastActiveDate{this};
    Tracked<DateTime> LastGiftDate{this};
    Tracked<int> CurrentProgress{this};
    Tracked<int> PastProgress{this};

    void Describe(auto& field) {
        DatabaseModel::Describe(field);
        field("ActivateDate", ActivateDate);
        field("LastActiveDate", LastActiveDate);
        field("LastGiftDate", LastGiftDate);
        field("CurrentProgress", CurrentProgress);
        field("PastProgress", PastProgress);
    }
};

class IGiftsCalendarDataModelTableProvider : public virtual IDatabaseTableProvider<GiftsCalendarDataModel> {
public:
    /// Null when no calendar was ever started.
    virtual std::unique_ptr<GiftsCalendarDataModel> GetGiftCalendarDataModel() = 0;
};

class GiftsCalendarDataModelTableProvider final : public ProgressDataTableProvider<GiftsCalendarDataModel>,
                                                  public IGiftsCalendarDataModelTableProvider {
public:
    using ProgressDataTableProvider::ProgressDataTableProvider;
    std::unique_ptr<GiftsCalendarDataModel> GetGiftCalendarDataModel() override { return Table().First(); }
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

    void Describe(auto& field) {
        DatabaseModel::Describe(field);
        field("IsActive", IsActive);
        field("ActivateDate", ActivateDate);
        field("EndDate", EndDate);
        field("IconShowTime", IconShowTime);
        field("CurrentGemsCount", CurrentGemsCount);
        field("PromoWasShow", PromoWasShow);
        field("PiggyBankBuyCount", PiggyBankBuyCount);
        field("MainWindowWasShowMin", MainWindowWasShowMin);
        field("MainWindowWasShowMax", MainWindowWasShowMax);
        field("DontShowCollectAfterWin", DontShowCollectAfterWin);
        field("PurchaseProcessStatus", PurchaseProcessStatus);
    }
};

class IPiggyBankDataModelTableProvider : public virtual IDatabaseTableProvider<PiggyBankDataModel> {
public:
    /// Null when the bank was never open.
    virtual std::unique_ptr<PiggyBankDataModel> GetPiggyBankDataModel() = 0;
};

class PiggyBankDataModelTableProvider final : public ProgressDataTableProvider<PiggyBankDataModel>,
                                              public IPiggyBankDataModelTableProvider {
public:
    using ProgressDataTableProvider::ProgressDataTableProvider;
    std::unique_ptr<PiggyBankDataModel> GetPiggyBankDataModel() override { return Table().First(); }
};

// ---- The personal offer

struct OfferDataModel : DatabaseModel {
    Tracked<std::string> OfferId{this};
    Tracked<DateTime> ShowDate{this};
    Tracked<bool> IsOfferPurchased{this};
    Tracked<DateTime> OfferTableCreateDate{this};

    void Describe(auto& field) {
        DatabaseModel::Describe(field);
        field("OfferId", OfferId);
        field("ShowDate", ShowDate);
        field("IsOfferPurchased", IsOfferPurchased);
        field("OfferTableCreateDate", OfferTableCreateDate);
    }
};

class IOfferModelDataTableProvider : public virtual IDatabaseTableProvider<OfferDataModel> {
public:
    /// Null when there was no offer yet.
    virtual std::unique_ptr<OfferDataModel> GetOfferDataModel() = 0;
};

class OfferModelDataTableProvider final : public ProgressDataTableProvider<OfferDataModel>,
                                          public IOfferModelDataTableProvider {
public:
    using ProgressDataTableProvider::ProgressDataTableProvider;
    std::unique_ptr<OfferDataModel> GetOfferDataModel() override { return Table().First(); }
};
