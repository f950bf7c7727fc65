// One level, as it is stored and as everybody reads it: the goal, how it ends, who comes, and what is needed.
//
// Designers write levels in the short form of assets/levels (tools/content/levels.h).
#pragma once
#include "engine/base/fields.h"
#include "engine/base/text.h"
#include "game/content/config/visitor_level_model.h"
#include "game/names/dishware_command_type.h"
#include "game/names/district_type.h"
#include "game/names/kitchen_dishware.h"
#include "game/names/kitchen_ingredient.h"
#include "game/names/kitchen_name_type.h"
#include "game/names/level_types.h"
#include "game/names/shop_product.h"

#include <optional>
#include <string>
#include <vector>

ENUM(LevelRewardType, None = 0, Gems = 10, Stars = 20, CoinsDistrict1 = 30, CoinsDistrict2 = 31)

template <class T>
struct LevelParametr {
    int Parameter = 0;
    T Type{};

    LevelParametr() = default;
    LevelParametr(int parameter, T type) : Parameter(parameter), Type(type) {
        if (parameter < 0)
            throw std::invalid_argument(Format("Parametr for {0} is {1}. should be >= 0 ", type, parameter));
    }
    FIELDS(Parameter, Type)
};

/// In seconds.
struct VisitorTimeParams {
    float FirstVisitorArrivalCooldown = 0;
    float VisitorArrivalCooldown = 0; // between two arrivals
    float VisitorSpawnCooldown = 0;
    float VisitorWaitTime = 0; // the patience of a visitor

    FIELDS(FirstVisitorArrivalCooldown, VisitorArrivalCooldown, VisitorSpawnCooldown, VisitorWaitTime)
};

/// One operation of an appliance, at a grade.
struct DishwareDescriptor {
    KitchenDishware Dishware{};
    int Grade = 0;
    DishwareCommandType CommandType = DishwareCommandType::Free;
    int UnlockOnLevel = 0;

    std::string ToString() const;
    FIELDS(Dishware, Grade, CommandType, UnlockOnLevel)
};

struct LevelRewardDescriptor {
    LevelRewardType RewardType = LevelRewardType::None;
    int Ammount = 0;

    std::string ToString() const;
    FIELDS(RewardType, Ammount)
};

struct KitchenLevelMetaData {
    std::vector<KitchenIngredient> NewIngredients;                                         // that the level introduces
    std::optional<std::vector<DishwareDescriptor>> RecommendedDishwareInfo{std::in_place}; // for which it was made
    std::optional<std::vector<DishwareDescriptor>> SetUpDishwareInfo;                      // given for this level only
    std::vector<LevelRewardDescriptor> Reward;                                             // of a win ...
    std::vector<ShopProduct> ShopProductReward;                                            // ... and more of it

    FIELDS(NewIngredients, RecommendedDishwareInfo, SetUpDishwareInfo, Reward, ShopProductReward)
};

struct FixedOrderModel {
    std::vector<std::vector<KitchenIngredient>> OrderItemsRecipe; // dishes, each by its ingredients

    void Describe(auto& field) { field("OrderItemsRecipe", OrderItemsRecipe); }
};

struct KitchenLevelModel {
    DistrictType District{};
    KitchenNameType Kitchen = KitchenNameType::None;
    LevelParametr<RestrictionType> Restriction; // how the level ends, and the limit
    LoseCondition Conditions = LoseCondition::None;
    LevelDifficulty Difficulty = LevelDifficulty::Normal;
    VisitorTimeParams VisitorTime;
    KitchenLevelMetaData MetaData;
    GoalType PrimaryGoal = GoalType::Likes;
    std::optional<GoalType> SecondaryGoal;
    std::string LevelNumber; // as a text
    bool IsTutorial = false;
    bool VisitorNoGoAway = false; // nobody leaves in anger

    // All targets come from the amount of money: that money times the coefficient, or divided by what a like or a dish
    // is worth.

    int MoneyAmount = 0;
    float Coefficient = 0;
    bool HideStartScreenWindow = false;
    float Density = 0; // dishes for each order
    std::optional<int> DishCost;
    std::optional<int> LikeCost;

    std::vector<VisitorsSide> VisitorSideSet; // where visitors come from, in turn
    std::vector<VisitorsSide> VisitorExitSideSet;
    std::vector<VisitorSlotLocation> VisitorSlots;
    std::vector<VisitorSlotLocation> LockedSlots;
    std::vector<FixedOrderModel> OrderSet; // the first orders
    int SoloVisitorsCount = 0;             // who come one at a time
    int MaxConcurrentVisitorsCount = 0;
    bool ActivateQueueFromTutorial = false; // nobody comes before a lesson calls them
    bool DontGenerateAdditionalCustomersOnStart = false;
    ::LevelType LevelType = ::LevelType::None;

    FIELDS(District, Kitchen, Restriction, Conditions, Difficulty, VisitorTime, MetaData, PrimaryGoal, SecondaryGoal,
           LevelNumber, IsTutorial, VisitorNoGoAway, MoneyAmount, Coefficient, HideStartScreenWindow, Density, DishCost,
           LikeCost, VisitorSideSet, VisitorExitSideSet, VisitorSlots, LockedSlots, OrderSet, SoloVisitorsCount,
           MaxConcurrentVisitorsCount, ActivateQueueFromTutorial, DontGenerateAdditionalCustomersOnStart, LevelType)
};
