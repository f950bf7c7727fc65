// In the place of what others ask of timed events, offers, leaderboards and the path of the alternative levels: none of
// them runs, and none wants anything of the player.
#pragma once
#include "game/alternative_levels/alternative_level_progress.h"
#include "game/assembly/null_forms/null_form.h"
#include "game/economy/shop_availability.h"
#include "game/events/event_notifications.h"
#include "game/events/game_event_facade.h"
#include "game/leaderboards/leaderboard_model.h"
#include "game/level/level_progress.h"
#include "game/offers/greetings.h"
#include "game/offers/offer_model.h"
#include "game/offers/piggy_bank.h"

class NullGameEvents final : public IRuntimeGameEventProvider,
                             public IGameEventStateObserver,
                             public IGameEventsNotificationFacade,
                             public INullForm {
public:
    IGameEventScenarioFacade* GetGameEvent(GameEventType) override { return nullptr; }
    Event<GameEventType, GameEventState>& OnStateChanged() override { return _onStateChanged; }
    DateTime GetCurrentEventFinishDate(NotificationType) override { return {}; }
    DateTime GetGameEventStartDate(NotificationType) override { return {}; }

private:
    Event<GameEventType, GameEventState> _onStateChanged;
};

class NullDailyGifts final : public IDailyGiftAvailabilityProvider, public IGiftsCalendarInformer, public INullForm {
public:
    bool IsDailyGiftUnlocked() override { return false; }
    bool IsDailyGiftAvailableByServerTime() override { return false; }
    bool IsDailyGiftWasShow() override { return false; }
    Event<>& OnDailyGiftWasGiven() override { return _onDailyGiftWasGiven; }
    int MaxRefillDays() const override { return 0; }

private:
    Event<> _onDailyGiftWasGiven;
};
class NullOffers final : public IOfferAdaptiveShowPoint,
                         public IOfferModel,
                         public IOfferModelInformer,
                         public INullForm {
public:
    bool CheckNeedShowOffer() override { return false; }
    const OfferItemDef* CurrentItemDef() const override { return nullptr; }
    const OfferGroupDef* CurrentGroupDef() const override { return nullptr; }
    DateTime DateShowOfferItem() const override { return {}; }
    const OfferItemDef* GetOfferToShow() override { return nullptr; }
    DateTime GetCurrentOfferFinishDate() override { return {}; }
};
class NullPiggyBank final : public IPiggyBankModel,
                            public IPiggyBankLoader,
                            public IPiggyBankInspector,
                            public IPiggyBankInformer,
                            public IPiggyBankApplier,
                            public INullForm {
public:
    void CollectGems(LevelDifficulty) override {}
    bool IsActive() const override { return false; }
    DateTime EndDate() const override { return {}; }
    int PiggyBankBuyCount() const override { return 0; }
    bool DontShowCollectEffect() const override { return true; }
    void SetDontShowCollectEffect(bool) override {}
    int CurrentGemsCount() const override { return 0; }
    int CurrentGems() override { return 0; }
    int GetCollectGemsCount(LevelDifficulty) override { return 0; }
    bool PromoWasShow() const override { return false; }
    void SetPromoWasShow(bool) override {}
    bool MainWindowWasShowMin() const override { return false; }
    void SetMainWindowWasShowMin(bool) override {}
    bool MainWindowWasShowMax() const override { return false; }
    void SetMainWindowWasShowMax(bool) override {}
    void Save(IPiggyBankModel&) override {}
    bool IsPiggyBankUnlock() override { return false; }
    bool IsPiggyBankActive() override { return false; }
    int GetMinCountGems() override { return 0; }
    int GetMaxCountGems() override { return 0; }
};

class NullTournamentResult final : public ILeaderboardTournamentResultSaver, public INullForm {
public:
    LeaderboardTournamentResult GetTournamentResult() override { return {}; }
};
class NullAlternativeLevelProgressInformer final : public IAlternativeLevelProgressInformer, public INullForm {
public:
    AlternativeLevelStageInfo StageInfo() override { return {}; }
    int CurrentIndex() override { return 0; }
};
