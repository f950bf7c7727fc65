// The wallet as the game uses it. What it shows can stay behind for a while, until a reward has reached its counter;
// what the player can pay never does.
//
//     _fakeCurrency.SetFakeCurrency(CurrencyType::Gems, gemsBeforeTheReward);
//     ...                                                                       // the reward flies
//     _fakeCurrency.RemoveFakeCurrency(CurrencyType::Gems);
#pragma once
#include "game/economy/shown_currency.h"
#include "game/economy/user_currency.h"
#include "game/frame/signals/signals.h"

#include <map>

class FakeUserCurrencyProvider final : public UserCurrencyProvider,
                                       public IFakeUserCurrencyProvider,
                                       public ISceneReadyListener {
public:
    using UserCurrencyProvider::UserCurrencyProvider;
    int GetCurrencyCount(CurrencyType type) override;
    void SetFakeCurrency(CurrencyType currencyType, int amount) override { _shown[currencyType] = amount; }
    void RemoveFakeCurrency(CurrencyType currencyType) override { _shown.erase(currencyType); }
    void RemoveAll() override { _shown.clear(); }
    void HideGifts(const std::vector<ShopProduct>& gifts) override;

    bool IsSingleSignalTracked() const override { return false; }
    /// Whatever still flies when a scene ends never arrives.
    void NotifySignal(const SceneReadySignal& signal) override {
        if (!signal.IsLoaded) RemoveAll();
    }

private:
    std::map<CurrencyType, int> _shown, _hidden;
};
