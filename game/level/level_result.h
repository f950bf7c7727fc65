// The latest attempt at a level, from its start to its end: the player's document LevelResult. Every step of it is
// saved at once and told to all who listen to ChangeLevelResultSignal. So a game that is closed in the middle of a
// level knows that when it starts again.
#pragma once
#include "engine/base/dates.h"
#include "engine/base/ordered_map.h"
#include "engine/base/records.h"
#include "game/names/currency_type.h"
#include "game/names/district_type.h"
#include "game/names/level_types.h"

#include <vector>

class Database;
class IKitchenCoreModelsInformer;
class IUserCurrencyProvider;
class IUserGameDataProvider;
class IUserHealthFacade;
struct ChangeLevelResultSignal;
struct SharedSceneParametersModel;
template <class T>
struct LevelParametr;
template <class TSignal>
class ISignalBusFire;

struct LevelResultModel {
    ::DistrictType DistrictType{};
    int LevelNumber = 0;
    ::LevelType LevelType = ::LevelType::None;
    DateTime StartTime; // UTC
    LevelResultStatus Status = LevelResultStatus::None;
    LevelDifficulty Difficulty = LevelDifficulty::Normal;
    bool HealthPenalty = false; // closing the game now costs a life
    bool IsSettled = false;     // whoever falls back for a lost level has done so
    bool HealthWasEndlessOnStart = false;
    int ComboCoins = 0;
    OrderedMap<CurrencyType, int> CurrenciesAtStart;
    OrderedMap<CurrencyType, int> CurrenciesAfterWin;
    OrderedMap<CurrencyType, int> Rewards;

    void Describe(auto& field) {
        field("DistrictType", DistrictType);
        field("LevelNumber", LevelNumber);
        field("LevelType", LevelType);
        field("StartTime", StartTime);
        field("Status", Status);
        field("Difficulty", Difficulty);
        field("HealthPenalty", HealthPenalty);
        field("IsSettled", IsSettled);
        field("HealthWasEndlessOnStart", HealthWasEndlessOnStart);
        field("ComboCoins", ComboCoins);
        field("CurrenciesAtStart", CurrenciesAtStart, NumberKeys);
        field("CurrenciesAfterWin", CurrenciesAfterWin, NumberKeys);
        field("Rewards", Rewards, NumberKeys);
    }
};

/// What a won level has paid, in this order.
using LevelRewards = std::vector<LevelParametr<CurrencyType>>;

class ILevelResultProvider {
public:
    virtual ~ILevelResultProvider() = default;
    LevelResultStatus Result() const { return LevelResultModel().Status; }
    /// The same object for good. It changes with every step.
    virtual const ::LevelResultModel& LevelResultModel() const = 0;

    virtual void StartLevel() = 0;
    /// From now on the attempt counts, and closing the game costs a life.
    virtual void StartCooking() = 0;
    /// While a lesson cooks, that is no attempt of the player's own.
    virtual void SetTaught(bool isTaught) = 0;
    virtual void WonLevel(const LevelRewards& levelRewards, int moneyForCombo) = 0;
    virtual void LostLevel() = 0;
    /// The player has left it, and that costs a life.
    virtual void ExitLevel() = 0;
    /// He has left it before that could cost one.
    virtual void SafeExitLevel() = 0;
    /// The life has been charged.
    virtual void ResetPenalty() = 0;
    /// What else the loss costs has been taken, too. No step of the level, so nobody is told.
    virtual void Settle() = 0;
};

class LevelResultProvider final : public ILevelResultProvider {
public:
    struct Services {
        IUserGameDataProvider& UserGameData;
        SharedSceneParametersModel& SharedSceneParameters;
        IUserHealthFacade& UserHealth;
        IKitchenCoreModelsInformer& Informer;
        IUserCurrencyProvider& Currencies;
        ISignalBusFire<ChangeLevelResultSignal>& SignalBus;
        Database& Save;
    };
    explicit LevelResultProvider(Services services);
    const ::LevelResultModel& LevelResultModel() const override { return _result; }
    void StartLevel() override;
    void StartCooking() override;
    void SetTaught(bool isTaught) override { _isTaught = isTaught; }
    void WonLevel(const LevelRewards& levelRewards, int moneyForCombo) override;
    void LostLevel() override { End(LevelResultStatus::Lost); }
    void ExitLevel() override { End(LevelResultStatus::Exit); }
    void SafeExitLevel() override { End(LevelResultStatus::SafeExit); }
    void ResetPenalty() override { End(_result.Status); }
    void Settle() override;

private:
    void End(LevelResultStatus status);
    void Save();
    OrderedMap<CurrencyType, int> Wallet() const;

    Services _services;
    ::LevelResultModel& _result;
    bool _isTaught = false;
};
