// A gift for each day on which the player comes. The days are those of a server: a clock that he can set brings no
// second gift, and costs him none.
//
//     _gifts.PrepareRewards();                            // whenever the boxes are filled
//     std::optional<ShopProduct> gift = _gifts.Open({});  // he has it now; none when there is none for him
#pragma once
#include "engine/base/fields.h"
#include "game/frame/signals/signals.h"
#include "game/frame/time/application_pause.h"
#include "game/names/trade_contract_type.h"
#include "game/offers/offer_tables.h"
#include "game/ui/greetings/greeting_rules.h"

#include <optional>

class Database;
class DailyGiftAnalytics;
class IKitchenLevelModelProvider;
class ILocalSettingsProvider;
class IProgressProvider;
class IServerTimeProvider;
class IStageProgressProvider;
class ITradeShopContractProvider;
class ITradeShopFacade;
class ITutorialsProgressProvider;

struct GiftModel {
    ::TradeContractType TradeContractType = ::TradeContractType::None; // what it gives
    float Chance = 0;

    FIELDS(TradeContractType, Chance)
};

/// The asset "config/daily-gift".
struct DailyGiftConfig {
    int UnlockLevel = 0;
    std::vector<GiftModel> DailyGifts; // in the order of the boxes

    FIELDS(UnlockLevel, DailyGifts)
};

/// How the window was opened.
struct DailyGiftWindowModel {
    bool IsTutorial = false; // the player is taught: there is a gift in any case
    bool IsCheat = false;    // a developer looks at it: no day has its gift by that
};

class DailyGifts final : public ICanShowWindowElementChecker,
                         public IAppPauseListener,
                         public ISceneReadyListener,
                         public Living {
public:
    struct Services {
        const DailyGiftConfig& Config;
        IProgressProvider& Progress;
        IServerTimeProvider& Time;
        ITutorialsProgressProvider& Lessons;
        DailyGiftDataTableProvider& Table;
        ILocalSettingsProvider& Settings;
        ITradeShopContractProvider& Contracts;
        ITradeShopFacade& Shop;
        IKitchenLevelModelProvider& Levels;
        IStageProgressProvider& Stages;
        IApplicationFocusHandler& Pauses;
        DailyGiftAnalytics& Analytics;
        Database& Save;
    };
    explicit DailyGifts(const Services& services);

    // ---- Whether there is one

    bool IsDailyGiftUnlocked() const;
    bool IsDailyGiftAvailableByServerTime() const;
    /// It greets once in each visit of the town.
    std::vector<WindowType> AvailableElementToCheck() const override { return {WindowType::DailyGiftWindow}; }
    bool CanShow(WindowType windowType) override;
    Event<> OnDailyGiftWasGiven;
    /// Until then nobody knows which day it is.
    bool ServerTimeUpdated() const { return !_serverTime.IsNone(); }
    void RequestServerTime();
    void RegistrationShowEvent() { _wasShow = true; }
    /// The last one is forgotten.
    void DropDailyGift() { _lastGiftTime = {}; }
    /// As if he had had that of this day.
    void CountAsGiven();

    // ---- What is in the boxes

    /// Those that give something.
    std::vector<ShopProduct> Boxes() const;
    void PrepareRewards();
    /// The first one is the gift of this day; another one comes only after a video. Never the same twice. None: the box
    /// stays closed.
    std::optional<ShopProduct> Open(const DailyGiftWindowModel& window);
    /// The window is left: both are noted together.
    void Leave();

    bool IsSingleSignalTracked() const override { return false; }
    void NotifySignal(const SceneReadySignal& signal) override;
    void OnApplicationPause(bool isPaused, float pauseDuration) override;

private:
    void OnServerTimeReady(DateTime time);
    const ShopProduct* ProductOf(const GiftModel& gift) const;
    size_t Draw() const;
    bool Give(const GiftModel& gift, const DailyGiftWindowModel& window);
    void SaveRow();

    Services _services;
    DateTime _serverTime, _lastGiftTime;
    int _lastNumber = 0;
    bool _wasShow = false; // in this visit of the town

    DateTime _promised;              // when the boxes were filled: the gift is that of this day, whenever he opens it
    std::vector<GiftModel> _rewards; // still in the boxes
    std::vector<ShopProduct> _given; // since they were filled
    std::vector<std::unique_ptr<DailyGiftDatabaseModel>> _rows; // of this run: one may wait for a full disk
};
