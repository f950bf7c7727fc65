// Each day on which the player comes to the town counts in the gifts calendar, and on some of them it brings a gift. A
// few missed days can be bought back; after more of them it begins anew. Its days are those of a server.
//
// It is seen below the daily gift (gifts_calendar_view.h): what has changed waits until then.
#pragma once
#include "engine/base/records.h"
#include "game/frame/scenes/scene_feature.h"
#include "game/offers/offer_tables.h"

#include <algorithm>
#include <functional>
#include <optional>

class Database;
class IConfigProvider;
class ILocalSettingsProvider;
class IProgressProvider;
class IServerTimeProvider;
class IShopRewardsAdapterComposite;
class IUserCurrencyProvider;

struct GiftsCalendarRewardModel {
    int Day = 0;
    std::vector<ShopProduct> Rewards;

    void Describe(auto& field) {
        field("Day", Day, Required);
        field("Rewards", Rewards, Required);
    }
};

/// The configuration document GiftCalendar.
struct GiftsCalendarConfigModel {
    int UnlockLevel = 0;                              // the highest open level must be above it
    std::vector<GiftsCalendarRewardModel> GiftLevels; // by their days
    int MaxRefillDays = 0;                            // so many missed days can be bought back
    std::vector<int> ConvertsCount;                   // in gems: for one missed day, for two, and so on
    int MaxProgress = 0;                              // then it begins anew

    void Describe(auto& field) {
        field("UnlockLevel", UnlockLevel, Required);
        field("GiftLevels", GiftLevels, Required);
        field("MaxRefillDays", MaxRefillDays, Required);
        field("ConvertsCount", ConvertsCount, Required);
        field("MaxProgress", MaxProgress, Required);
    }
    /// Whether a calendar can be run by it.
    bool IsSound() const;
};

class GiftsCalendar final : public ISceneFeature, public Living {
public:
    struct Services {
        OnlyRowTable<GiftsCalendarDataModel>& Table;
        IConfigProvider& Configs;
        IProgressProvider& Progress;
        IServerTimeProvider& Time;
        ILocalSettingsProvider& Settings;
        IShopRewardsAdapterComposite& Rewards;
        IUserCurrencyProvider& Wallet;
        Database& Save;
    };
    explicit GiftsCalendar(const Services& services);

    bool IsUnlock() const;
    const GiftsCalendarConfigModel& Config() const;
    /// Never more than have a price.
    int MaxRefillDays() const {
        return std::min(Config().MaxRefillDays, static_cast<int>(Config().ConvertsCount.size()));
    }
    int CurrentProgress() const { return _state->CurrentProgress; }
    /// What the player has seen last.
    int PastProgress() const { return _state->PastProgress; }

    // ---- Its days

    /// The player comes to the town: as soon as a server tells the day, it counts.
    void Install(Container&, SceneType type) override;
    void Launch(const DateTime& serverTime);
    /// Between the last day that counted and this one.
    int GetMissedDaysCount() const;
    /// In gems; none when they cannot be bought back.
    std::optional<int> RefillPrice() const;
    /// Pays for them. False, and nothing changes, when the player has too few gems.
    bool TryRefill();
    /// It begins anew, today.
    void DropProgressGiftsCalendar();

    // ---- Its gifts

    /// The last one that has been reached, if the player has not had it. He has it now. Null when there is none.
    const GiftsCalendarRewardModel* GiveGift();

    // ---- What its bar has yet to show

    bool ShowFillProgress() const { return _showFillProgress; }
    bool ShowDropProgressEffect() const { return _showDropProgressEffect; }
    bool NeedShowNewGiftsAnimation() const { return _needShowNewGiftsAnimation; }
    /// The bar is full: the next one begins.
    void OnFilled();
    void OnDropped();
    void OnNewGiftsShown() { _needShowNewGiftsAnimation = false; }

    // ---- For developers

    const GiftsCalendarDataModel& State() const { return *_state; }
    /// With its days as they are then; the bar shows whether they fill it.
    void Change(const std::function<void(GiftsCalendarDataModel&)>& change, bool showsFilling);
    /// As if he came to the town now.
    void CheckMissedDays();

private:
    DateTime Today() const { return _serverTime.Date(); }
    void SetRight();
    void ActivateGiftsCalendar();
    void AddedProgress();
    void TryActivateNextCalendar();
    void Save();
    void LogState(const char* what, bool withGift = false) const;

    Services _services;
    std::unique_ptr<GiftsCalendarDataModel> _state;
    mutable const GiftsCalendarConfigModel* _config = nullptr;
    DateTime _serverTime;
    bool _showFillProgress = false, _showDropProgressEffect = false, _needShowNewGiftsAnimation = false;
};
