#include "game/level/level_result.h"

#include "engine/base/describe.h"
#include "engine/base/numbers.h"
#include "engine/data/database.h"
#include "game/content/config/what_is_played.h"
#include "game/economy/user_currency.h"
#include "game/frame/signals/signals.h"
#include "game/level/level_parameters.h"
#include "game/level/lives/user_health.h"
#include "game/level/shared_scene_parameters.h"
#include "game/storage/user_game_data.h"

DESCRIBED(LevelResultModel)

LevelResultProvider::LevelResultProvider(Services services)
    : _services(services), _result(services.UserGameData.GetUserData<::LevelResultModel>(UserDataType::LevelResult)) {}

/// Together with what others note of it.
void LevelResultProvider::Save() {
    _services.Save.SaveTogether("the result of a level", [this] {
        _services.UserGameData.SaveUserData(UserDataType::LevelResult);
        _services.SignalBus.Fire(ChangeLevelResultSignal(_result));
    });
}

OrderedMap<CurrencyType, int> LevelResultProvider::Wallet() const {
    OrderedMap<CurrencyType, int> wallet;
    for (CurrencyType currency :
         {CurrencyType::Stars, CurrencyType::CoinsDistrict1, CurrencyType::CoinsDistrict2, CurrencyType::Gems})
        wallet[currency] = _services.Currencies.GetCurrencyWallet(currency).Amount;
    return wallet;
}

void LevelResultProvider::StartLevel() {
    const ILevelParametersProvider& level = _services.Informer.LevelParametersProvider();
    const KitchenLevelModel* record = _services.Informer.CurrentLevelModel();
    _result = {};
    _result.DistrictType = record ? record->District : ::DistrictType{};
    _result.LevelNumber = level.LevelNumberId();
    _result.LevelType = level.LevelType();
    _result.StartTime = DeviceClock::UtcNow();
    _result.Status = LevelResultStatus::Started;
    _result.Difficulty = record ? record->Difficulty : LevelDifficulty::Normal;
    _result.HealthPenalty = level.LevelType() == LevelType::Proof;
    _result.HealthWasEndlessOnStart = _services.UserHealth.HealthIsEndless();
    _result.CurrenciesAtStart = Wallet();
    Save();
}

void LevelResultProvider::StartCooking() {
    if (_isTaught || _result.Status != LevelResultStatus::Started) return;
    _result.Status = LevelResultStatus::StartCooking;
    _result.HealthPenalty = true;
    Save();
}

void LevelResultProvider::WonLevel(const LevelRewards& levelRewards, int moneyForCombo) {
    if (_result.LevelType != LevelType::Alternative)
        _services.SharedSceneParameters.NeedOpenStartLevelWindowAtStartMetaScene = true;
    _result.CurrenciesAfterWin = Wallet();
    _result.Rewards = {};
    for (const auto& reward : levelRewards) {
        int& amount = _result.Rewards[reward.Type];
        amount = AddClamped(amount, reward.Parameter);
    }
    _result.ComboCoins = moneyForCombo;
    End(LevelResultStatus::Won);
}

void LevelResultProvider::Settle() {
    _result.IsSettled = true;
    _services.UserGameData.SaveUserData(UserDataType::LevelResult);
}

void LevelResultProvider::End(LevelResultStatus status) {
    _result.Status = status;
    _result.HealthPenalty = false;
    Save();
}
