// The piggy bank: while it works, each won level drops gems into it, and the player can buy what is in it. When its
// time is up it is emptied, rests, and begins anew. All its times are those of the device's own clock.
#pragma once
#include "engine/base/dates.h"
#include "game/economy/purchases/in_app_purchases.h"
#include "game/frame/scenes/scene_feature.h"
#include "game/names/level_types.h"
#include "game/storage/tables/gift_and_offer_tables.h"

#include <algorithm>

class IConfigProvider;
class IProgressProvider;
class IShopRewardsAdapterComposite;
class PiggyBankAnalytics;
struct PiggyBankConfigModel;

/// What greetings, reminders and the window of a won level ask of it. What they note is saved at once.
class IPiggyBank {
public:
    virtual ~IPiggyBank() = default;
    virtual bool IsPiggyBankUnlock() const = 0;
    virtual bool IsPiggyBankActive() const = 0;
    virtual DateTime EndDate() const = 0;
    /// Since it is active.
    virtual int PiggyBankBuyCount() const = 0;

    virtual int CurrentGemsCount() const = 0;
    /// From so many on it can be bought ...
    virtual int GetMinCountGems() const = 0;
    /// ... and more do not fit in.
    virtual int GetMaxCountGems() const = 0;
    /// What a won level of this difficulty brings.
    virtual int GetCollectGemsCount(LevelDifficulty difficulty) const = 0;
    /// A level of this difficulty has been won.
    virtual void CollectGems(LevelDifficulty difficulty) = 0;

    // What the player has seen of it since it is active.

    virtual bool PromoWasShow() const = 0;
    virtual void SetPromoWasShow(bool wasShown) = 0;
    virtual bool MainWindowWasShowMin() const = 0;
    virtual void SetMainWindowWasShowMin(bool wasShown) = 0;
    virtual bool MainWindowWasShowMax() const = 0;
    virtual void SetMainWindowWasShowMax(bool wasShown) = 0;
    /// It was full already: he has seen it fill.
    virtual bool DontShowCollectEffect() const = 0;
    virtual void SetDontShowCollectEffect(bool dontShow) = 0;
};

class PiggyBank final : public IPiggyBank, public IProductSeller, public ISceneFeature {
public:
    struct Services {
        IPiggyBankDataModelTableProvider& Table;
        IConfigProvider& Configs;
        IProgressProvider& Progress;
        IInAppPurchasesProvider& Products;
        IShopRewardsAdapterComposite& Rewards;
        PiggyBankAnalytics& Analytics;
    };
    explicit PiggyBank(Services services);

    bool IsPiggyBankUnlock() const override;
    bool IsPiggyBankActive() const override;
    DateTime EndDate() const override { return _state->EndDate; }
    int PiggyBankBuyCount() const override { return _state->PiggyBankBuyCount; }
    int CurrentGemsCount() const override { return _state->CurrentGemsCount; }
    int GetMinCountGems() const override;
    int GetMaxCountGems() const override;
    int GetCollectGemsCount(LevelDifficulty difficulty) const override;
    void CollectGems(LevelDifficulty difficulty) override;

    bool PromoWasShow() const override { return _state->PromoWasShow; }
    void SetPromoWasShow(bool wasShown) override { Set(_state->PromoWasShow, wasShown); }
    bool MainWindowWasShowMin() const override { return _state->MainWindowWasShowMin; }
    void SetMainWindowWasShowMin(bool wasShown) override { Set(_state->MainWindowWasShowMin, wasShown); }
    bool MainWindowWasShowMax() const override { return _state->MainWindowWasShowMax; }
    void SetMainWindowWasShowMax(bool wasShown) override { Set(_state->MainWindowWasShowMax, wasShown); }
    bool DontShowCollectEffect() const override { return _state->DontShowCollectAfterWin; }
    void SetDontShowCollectEffect(bool dontShow) override { Set(_state->DontShowCollectAfterWin, dontShow); }
    /// When the icon has last drawn attention to itself.
    DateTime IconShowTime() const { return _state->IconShowTime; }
    void UpdateShowIconTime(const DateTime& time = DeviceClock::Now()) { Set(_state->IconShowTime, time); }

    // Its cycle.

    /// The player comes home: a working time may be over, or a rest.
    void Launch();
    void Install(Container&, SceneType type) override;
    /// Empty, and for a whole working time, of which so many seconds are gone already.
    void ActivatePiggyBank(int elapsedSeconds);
    /// As if there had never been one.
    void DeactivatePiggyBank();
    /// In seconds, never negative.
    int CalculateTimeRest() const;
    int CalculateCooldown() const;
    DateTime StartDate() const { return _state->ActivateDate; }
    /// For developers: as many of them as there may be.
    void SetGems(int gems) { Set(_state->CurrentGemsCount, std::clamp(gems, 0, GetMaxCountGems())); }

    // Its purchase. While it runs, the bank is never emptied, but won levels still fill it.

    const std::string& GetPurchaseId() const;
    bool IsBeingBought() const { return _state->PurchaseProcessStatus == PurchaseProcessStatus::InProgress; }
    /// The player is about to pay for so many, which he sees now.
    void BeginPurchase(int gems);
    /// It seems to have come to nothing. Should the store report it after all, he still gets what he has seen.
    void EndPurchase();
    GemsShopItemType SoldType() const override { return GemsShopItemType::PiggyBank; }
    /// Exactly what he has seen. What has come since then stays in the bank.
    std::vector<ShopProduct> Give(const InAppPurchaseModel& product) override;

private:
    const PiggyBankConfigModel& Config() const;
    int CalculateElapsedSeconds() const;
    void LockByCooldown();
    void Empty(int gemsLeft = 0);
    void ForgetWhatWasSeen();
    void TellEnd(int gems, bool isBought);
    void Save();
    template <class T>
    void Set(Tracked<T>& field, const T& value) {
        field = value;
        Save();
    }
    void LogState(bool withPurchase) const;

    Services _services;
    std::unique_ptr<PiggyBankDataModel> _state;
    mutable const PiggyBankConfigModel* _config = nullptr; // read when it is first needed: it may be downloaded before
};
