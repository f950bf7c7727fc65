// A restaurant's kitchen, as it is stored and as everybody reads it: its appliances with their operations and grades,
// and its recipes. The order of both maps counts: a dish goes to the first appliance that takes it.
//
// Designers write kitchens in the short form of assets/kitchens (tools/content/kitchens.h).
#pragma once
#include "engine/base/fields.h"
#include "engine/base/ordered_map.h"
#include "engine/base/records.h"
#include "game/content/config/kitchen_level_model.h"
#include "game/content/config/recipe_graph.h"
#include "game/names/currency_type.h"

/// What becomes of the ingredients at one position of a rule: they are replaced by those of the next one, or the rule
/// ends.
ENUM(CookingRuleOperation, Or = 0, Replace = 1, End = 2)
ENUM(DishAmountOperation, Equals = 0, Less = 1, LessOrEquals = 2, Greater = 3, GreaterOrEquals = 4)
/// A set of flags.
ENUM(DishwareCommandSettings, StartIfHasStorage = 2, AutoStart = 4, Trashable = 8, GiveAway = 16, AutoThrowSpoiled = 32,
     AutoRemoveUnclaimedDishes = 64, MayGiveFoodOtherDishes = 128, GiveFoodOtherDishesOnClick = 256)

/// Which dishes an operation takes, or what it makes of them.
struct DishwareCookingRule {
    std::vector<std::vector<KitchenIngredient>> Ingredients;
    std::vector<CookingRuleOperation> Operation; // one for each

    void Describe(auto& field) {
        field("Ingredients", Ingredients);
        field("Operation", Operation);
        field("Count", Ingredients, JustCount);
    }
};

struct DishwareAmountCookingRule {
    KitchenIngredient TargetIngredient = KitchenIngredient::TOTAL;
    DishAmountOperation Operation = DishAmountOperation::Equals;
    int Amount = 1;

    bool operator==(const DishwareAmountCookingRule&) const = default;
    FIELDS(TargetIngredient, Operation, Amount)
};

struct SoftCurrencyModel {
    CurrencyType Currency = CurrencyType::None;
    DistrictType District{};
    int Amount = 0;

    FIELDS(Currency, District, Amount)
};

struct BaseDishwareCommandGradeModel {
    SoftCurrencyModel CoinsPrice, GemPrice;
    int Grade = 0;
    int PrevGrade = 0; // which the player has seen in the kitchen before

    FIELDS(CoinsPrice, GemPrice, Grade, PrevGrade)
};

struct DishwareQualityCommandGradeModel : BaseDishwareCommandGradeModel {
    DishwareQualityCommandGradeModel() {
        CoinsPrice.Currency = CurrencyType::CoinsDistrict1;
        GemPrice.Currency = CurrencyType::Gems;
    }

    std::vector<DishwareCookingRule> InRules, OutRules;
    std::vector<DishwareAmountCookingRule> InAmountRules;
    int Reward = 0; // what the product adds to the price of a dish
    int Time = 0;   // seconds
    int PortionCount = 0;

    /// The first thing that it makes; nothing when its rules make nothing.
    KitchenIngredient Product() const;

    FIELDS_AFTER(BaseDishwareCommandGradeModel, InRules, OutRules, InAmountRules, Reward, Time, PortionCount)
};

struct DishwareSlotAmountCommandGradeModel : BaseDishwareCommandGradeModel {
    static constexpr int MostSlots = 100; // no appliance has nearly as many

    int SlotAmount = 1;

    FIELDS_AFTER(BaseDishwareCommandGradeModel, SlotAmount)
};

/// One operation of an appliance.
struct DishwareCommandModel {
    DishwareCommandType CommandType = DishwareCommandType::Free;
    DishwareCommandSettings CommandSetting{};
    std::vector<DishwareQualityCommandGradeModel> QualitativeGrades;     // how well it works: the first one is grade 1
    std::vector<DishwareSlotAmountCommandGradeModel> QuantitativeGrades; // how many slots there are
    // Those that the player has.
    std::optional<DishwareQualityCommandGradeModel> CurrentQualityGrade;
    std::optional<DishwareSlotAmountCommandGradeModel> CurrentQuantityGrade;

    bool Has(DishwareCommandSettings setting) const { return ::Has(CommandSetting, setting); }

    void Describe(auto& field) {
        field("CommandType", CommandType);
        field("CommandSetting", CommandSetting);
        field("QualitativeGrades", QualitativeGrades);
        field("QuantitativeGrades", QuantitativeGrades);
        field("CurrentQualityGrade", CurrentQualityGrade);
        field("CurrentQuantityGrade", CurrentQuantityGrade);
        field("MaxGrade", QualitativeGrades, JustCount);
    }
};

/// How taps on an appliance reach its slots.
struct CompositeDishwareSettings {
    bool HandleDoubleClickOnComposite = false;
    bool ThroughAllDishesWhenClick = false;
    bool CheckStateBeforeAutoThrow = false;

    FIELDS(HandleDoubleClickOnComposite, ThroughAllDishesWhenClick, CheckStateBeforeAutoThrow)
};

struct KitchenDishwareModel {
    KitchenDishware Dishware{};
    std::string PrefabGUID;
    std::vector<DishwareCommandModel> Commands;
    ::CompositeDishwareSettings CompositeDishwareSettings;

    /// Null when the appliance cannot do it.
    const DishwareCommandModel* FindCommand(DishwareCommandType type) const {
        for (const DishwareCommandModel& command : Commands)
            if (command.CommandType == type) return &command;
        return nullptr;
    }

    FIELDS(Dishware, PrefabGUID, Commands, CompositeDishwareSettings)
};

struct KitchenCoreSceneParameters {
    float VisitorMinSpeed = 3.6f;
    float VisitorMaxSpeed = 5;

    FIELDS(VisitorMinSpeed, VisitorMaxSpeed)
};

struct KitchenCookingModel {
    KitchenNameType Kitchen = KitchenNameType::None;
    int UnlockCost = 0;
    OrderedMap<KitchenDishware, KitchenDishwareModel> Dishware;
    OrderedMap<KitchenIngredient, RecipeGraphData> Recipes; // by the first ingredient of the dish
    std::vector<DishwareDescriptor> UnlockGradeInfo;        // from which level on each grade can be bought
    std::optional<KitchenCoreSceneParameters> KitchenParameters;

    FIELDS(Kitchen, UnlockCost, Dishware, Recipes, UnlockGradeInfo, KitchenParameters)
};
