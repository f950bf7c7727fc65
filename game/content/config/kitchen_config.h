// What holds in all restaurants, and what a new player has: the asset "config/kitchen".
#pragma once
#include "engine/base/fields.h"
#include "game/content/config/visitor_level_model.h"
#include "game/names/currency_type.h"

#include <vector>

struct DefaultCurrencyWalletModel {
    ::CurrencyType CurrencyType = ::CurrencyType::None;
    int Amount = 0;

    FIELDS(CurrencyType, Amount)
};

/// How strong the boosters are.
struct KitchenLevelBoosterParametersModel {
    int PriceMultiplier = 1;
    float VisitorAwaitTimeMultiplier = 1;
    float ImmediateCookingTime = 0; // seconds
    float ExtraTime = 0;            // seconds that a level gets at its start ...
    int ExtraVisitors = 0;
    int AdditionalOrdersCount = 0; // ... and what a lost one gets to go on
    int AdditionalTime = 0;        // seconds

    FIELDS(PriceMultiplier, VisitorAwaitTimeMultiplier, ImmediateCookingTime, ExtraTime, ExtraVisitors,
           AdditionalOrdersCount, AdditionalTime)
};

struct KitchenGlobalModel {
    float TipPercents = 0; // of the whole order
    ::KitchenLevelBoosterParametersModel KitchenLevelBoosterParametersModel;
    ::VisitorMoodModel VisitorMoodModel; // each level puts its own patience into it
    float VisitorFreeTime = 0;           // so many seconds before its end nobody new comes to a level

    FIELDS(TipPercents, KitchenLevelBoosterParametersModel, VisitorMoodModel, VisitorFreeTime)
};

/// Lives.
struct UserHealthConfigModel {
    int MaxHp = 5;
    int WatchAdHpGain = 1;  // for a video
    int HpRestoreTime = 20; // minutes until one more is there
    int HpLoseAmount = 1;   // for a lost level

    FIELDS(MaxHp, WatchAdHpGain, HpRestoreTime, HpLoseAmount)
};

struct KitchenConfigAsset {
    std::vector<DefaultCurrencyWalletModel> DefaultCurrencies;
    ::KitchenGlobalModel KitchenGlobalModel;
    ::UserHealthConfigModel UserHealthConfigModel;

    FIELDS(DefaultCurrencies, KitchenGlobalModel, UserHealthConfigModel)
};
