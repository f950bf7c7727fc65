// The piggy bank: while it works, each won level drops gems into it, and the player can buy what is in it. When its
// time is up it is emptied, rests, and begins anew. All its times are those of the device's own clock.
#pragma once
#include "engine/base/dates.h"
#include "game/economy/purchases/in_app_purchases.h"
#include "game/frame/scenes/scene_feature.h"
#include "game/names/level_types.h"
#include "game/offers/offer_tables.h"
#include "game/ui/greetings/greeting_rules.h"

#include <algorithm>

class IConfigProvider;
class IProgressProvider;
class IShopRewardsAdapterComposite;
class PiggyBankAnalytics;
struct PiggyBankConfigModel;

class PiggyBank final : public IProductSeller, public ISceneFeature, public ICanShowWindowElementChecker {
public:
    struct Services {
        OnlyRowTable<PiggyBankDataModel>& Table;
        IConfigProvider& Configs;
        IProgressProvider& Progress;
        IInAppPurchasesProvider& Products;
        IShopRewardsAdapterComposite& Rewards;
        PiggyBankAnalytics& Analytics;
    };
    explicit PiggyBank(Services services);

    bool IsPiggyBankUnlock() const;
    bool IsPiggyBankActive() const;
    DateTime StartDate() const { return _state->ActivateDate; }
    DateTime EndDate() const { return _state->EndDate; }
    /// Since it is active.
    int PiggyBankBuyCount() const { return _state->PiggyBankBuyCount; }

    int CurrentGemsCount() const { return _state->CurrentGemsCount; }
    /// From so many on it can be bought ...
    int GetMinCountGems() const;
    /// ... and more do not fit in.
    int GetMaxCountGems() const;
    bool IsFull() const { return CurrentGemsCount() >= GetMaxCountGems(); }
    /// What a won level of this difficulty brings.
    int GetCollectGemsCount(LevelDifficulty difficulty) const;
    /// A level of this difficulty has been won.
    void CollectGems(LevelDifficulty difficulty);

    // What the player has seen of it since it is active. It is saved at once.

    /// It greets when it begins, once when it can be bought, and once when it is full.
    std::vector<WindowType> AvailableElementToCheck() const override;
    bool CanShow(WindowType windowType) override;
    void SetPromoWasShow() { Set(_state->PromoWasShow, true); }
    /// It was full already: he has seen it fill.
    bool DontShowCollectEffect() const { return _state->DontShowCollectAfterWin; }
    void SetDontShowCollectEffect() { Set(_state->DontShowCollectAfterWin, true); }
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
