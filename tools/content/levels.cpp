#include "tools/content/levels.h"

#include "engine/base/describe.h"
#include "engine/data/json.h"
#include "game/level/level_goals.h"
#include "tools/content/problems.h"
#include "tools/content/upgrades.h"

#include <algorithm>
#include <cmath>

DESCRIBED(AuthoredLevels)
DESCRIBED(AuthoredAlternativeLevels)

namespace {

constexpr float FirstArrival = 1.3f; // seconds

float PatienceOf(LevelDifficulty difficulty) { return difficulty == LevelDifficulty::Normal ? 1 : 0.9f; }

int Rounded(float number) { return std::max(1, static_cast<int>(std::lround(number))); }

class LevelBuilder {
public:
    LevelBuilder(const AuthoredLevels& source, Kitchen& kitchen)
        : _source(source),
          _kitchen(kitchen),
          _upgrades(kitchen, source.FirstNumber, static_cast<int>(source.Levels.size())) {}

    KitchenLevelModel Make(const AuthoredLevel& level, const JsonValue& json) {
        _number++;
        _share = static_cast<float>(_number - _source.FirstNumber) /
                 static_cast<float>(std::max<size_t>(_source.Levels.size() - 1, 1));
        AddAppliances(level, json);
        CheckDishes(json);
        _upgrades.BuyFor(_number);
        return MakeModel(level, json);
    }

    /// Of the level that was made last.
    KitchenLevelModel MakeChallenge(const AuthoredChallenge& challenge, const JsonValue& json) {
        KitchenLevelModel model = MakeModel(challenge, json);
        model.LevelType = LevelType::Proof;
        model.MetaData.ShopProductReward = challenge.Reward;
        return model;
    }

    /// Like the level that was made last.
    KitchenLevelModel MakeAlternative(const NumberedAlternativeLevel& source) const {
        const AuthoredAlternativeLevel& level = source.Level;
        if (!level.New.empty() || level.Lesson) source.Json.Fail("only levels of the story bring something New");
        LevelBuilder own = *this;
        own.SetUp(level, source.Json);
        KitchenLevelModel model = own.MakeModel(level, source.Json);
        model.LevelNumber = std::to_string(source.Number);
        model.LevelType = LevelType::Alternative;
        model.MetaData.SetUpDishwareInfo = model.MetaData.RecommendedDishwareInfo;
        model.MetaData.Reward.clear(); // stars belong to the story
        return model;
    }

    int Number() const { return _number; }

    /// Once all levels are made.
    void CheckAppliances(const JsonValue& json) const {
        for (const AuthoredAppliance& appliance : _kitchen.Source().Appliances)
            if (!_upgrades.Has(appliance.Name)) json.Fail(fmt::format("no level brings {}", NameOf(appliance.Name)));
    }
    std::vector<DishwareDescriptor> Grades() const {
        std::vector<DishwareDescriptor> grades;
        for (const auto& [dishware, model] : _kitchen.Model().Dishware) {
            if (!_upgrades.Has(dishware)) continue;
            for (const DishwareCommandModel& command : model.Commands)
                for (int grade = 1; grade <= Kitchen::Grades; grade++)
                    grades.push_back({dishware, grade, command.CommandType, _upgrades.LevelOf(dishware)});
        }
        return grades;
    }

private:
    KitchenLevelModel MakeModel(const AuthoredLevel& level, const JsonValue& json) {
        KitchenLevelModel model;
        model.District = DistrictType::CookingCity;
        model.Kitchen = _source.Kitchen;
        model.LevelNumber = std::to_string(_number);
        model.Difficulty = level.Difficulty;
        model.VisitorNoGoAway = level.Stays;
        model.ActivateQueueFromTutorial = level.Lesson;
        SetVisitors(model, level);
        SetEnd(model, level, json);
        SetGoal(model, level, json);
        SetOrders(model, level, json);
        if (!level.Seconds) TellVisitors(model);
        SetMetaData(model, level);
        return model;
    }

    void AddAppliances(const AuthoredLevel& level, const JsonValue& json) {
        for (KitchenDishware dishware : level.New) {
            if (!_kitchen.Model().Dishware.Contains(dishware))
                json.Fail(fmt::format("the kitchen has no {}", NameOf(dishware)));
            if (!_upgrades.Bring(dishware, _number)) json.Fail(fmt::format("{} has come before", NameOf(dishware)));
            _appliances.insert(dishware);
        }
    }

    void SetUp(const AuthoredAlternativeLevel& level, const JsonValue& json) {
        auto check = [&](KitchenDishware dishware) {
            if (!_appliances.contains(dishware))
                json.Fail(fmt::format("{} does not stand in level {}", NameOf(dishware), _number));
        };
        for (KitchenDishware dishware : level.Without) {
            check(dishware);
            _appliances.erase(dishware);
        }
        for (KitchenDishware dishware : _appliances)
            _grades[dishware] = level.Grade.value_or(_upgrades.GradeOf(dishware));
        for (const auto& [dishware, grade] : level.Grades) {
            check(dishware);
            _grades[dishware] = grade;
        }
        for (const auto& [dishware, grade] : _grades)
            if (grade < 1 || grade > Kitchen::Grades)
                json.Fail(fmt::format("{} has no grade {}", NameOf(dishware), grade));
        CheckDishes(json);
    }

    int GradeOf(KitchenDishware dishware) const {
        auto own = _grades.find(dishware);
        return own == _grades.end() ? _upgrades.GradeOf(dishware) : own->second;
    }

    /// Visitors order whatever the appliances offer, so it must be possible to make it, and there must be a place to
    /// serve it from.
    void CheckDishes(const JsonValue& json) {
        _dishes.clear();
        std::set<KitchenIngredient> ingredients = _kitchen.IngredientsOf(_appliances);
        std::set<KitchenIngredient> offered = _kitchen.OfferedBy(_appliances);
        auto isMadeOf = [](const Ingredients& dish, const std::set<KitchenIngredient>& all) {
            return std::all_of(dish.begin(), dish.end(), [&](auto one) { return all.contains(one); });
        };
        for (const Ingredients& dish : _kitchen.Dishes()) {
            if (!isMadeOf(dish, ingredients)) {
                // A recipe of which nothing can be made is not known to the visitors.
                if (ingredients.contains(dish.front()) && isMadeOf(dish, offered))
                    FailForMissing(dish, ingredients, json);
                continue;
            }
            if (!_kitchen.CanServe(dish, _appliances))
                json.Fail(fmt::format("visitors order {}, but the player has nothing to serve it from",
                                      NameOf(dish.front())));
            _dishes.push_back(dish);
        }
        if (_dishes.empty()) json.Fail("nothing can be cooked with the appliances that the player has");
    }

    static void FailForMissing(const Ingredients& dish, const std::set<KitchenIngredient>& ingredients,
                               const JsonValue& json) {
        for (KitchenIngredient ingredient : dish)
            if (!ingredients.contains(ingredient))
                json.Fail(fmt::format("visitors order {}, but nothing gives what it is made of", NameOf(ingredient)));
    }

    float DishPrice() const {
        float sum = 0;
        for (const Ingredients& dish : _dishes)
            sum += static_cast<float>(_kitchen.PriceOf(dish, [this](auto dishware) { return GradeOf(dishware); }));
        return sum / static_cast<float>(_dishes.size());
    }

    /// The value of this level.
    float Now(const Vector2& growth) const { return growth.X + (growth.Y - growth.X) * _share; }

    float ArrivalOf(const AuthoredLevel& level) const {
        float usual = Now(level.Seconds ? _source.SecondsForVisitor : _source.ArrivalTime);
        return level.ArrivalTime.value_or(std::round(usual * 10) / 10);
    }

    void SetVisitors(KitchenLevelModel& model, const AuthoredLevel& level) const {
        float patience = level.WaitTime.value_or(std::round(Now(_source.WaitTime) * PatienceOf(level.Difficulty)));
        model.VisitorTime = {FirstArrival, ArrivalOf(level), 0, patience};
        model.VisitorSideSet = {VisitorsSide::Left, VisitorsSide::Right};
        model.VisitorExitSideSet = {VisitorsSide::Right, VisitorsSide::Left};
        // The places in the middle come first.
        for (auto [place, rank] : {std::pair(VisitorSlotLocation::Left, 3),
                                   {VisitorSlotLocation::LeftCenter, 1},
                                   {VisitorSlotLocation::RightCenter, 2},
                                   {VisitorSlotLocation::Right, 4}})
            (rank <= level.Places ? model.VisitorSlots : model.LockedSlots).push_back(place);
        model.SoloVisitorsCount = level.Solo;
    }

    void SetEnd(KitchenLevelModel& model, const AuthoredLevel& level, const JsonValue& json) {
        if (level.Visitors && level.Seconds) json.Fail("a level ends after its Visitors or after its Seconds");
        if (level.Seconds) {
            model.Restriction = {*level.Seconds, RestrictionType::Time};
            _visitors = static_cast<float>(*level.Seconds) / ArrivalOf(level);
        } else {
            _visitors = static_cast<float>(level.Visitors.value_or(Rounded(Now(_source.Visitors))));
            model.Restriction = {Rounded(_visitors), RestrictionType::Visitor};
        }
        if (model.Restriction.Parameter < 1) json.Fail("a level must last at least 1 second or visitor");
        if (!level.Lose.empty()) model.Conditions = {}; // None is a flag, too
        for (LoseCondition condition : level.Lose) model.Conditions = model.Conditions | condition;
    }

    void SetGoal(KitchenLevelModel& model, const AuthoredLevel& level, const JsonValue& json) const {
        if (level.Target < 1) json.Fail("a Target of at least 1 was expected");
        model.PrimaryGoal = level.Goal;
        model.Density = level.Density.value_or(std::round(Now(_source.Density) * 10) / 10);
        float dishes = _visitors * model.Density;
        float all = 0; // that visitors bring, counted like the goal
        switch (level.Goal) {
        case GoalType::Likes:
            model.LikeCost = Rounded(DishPrice() * model.Density);
            model.MoneyAmount = *model.LikeCost * level.Target;
            all = _visitors;
            break;
        case GoalType::Dishes:
            model.DishCost = Rounded(DishPrice());
            model.MoneyAmount = *model.DishCost * level.Target;
            all = dishes;
            break;
        case GoalType::Money: model.MoneyAmount = level.Target; all = dishes * DishPrice();
        }
        // Rounded down: a visitor is not begun.
        model.Coefficient = level.Coefficient.value_or(std::floor(100 * all / static_cast<float>(level.Target)) / 100);
    }

    /// So many come as a rule: what they order is drawn anew for each game, until it is worth enough.
    void TellVisitors(KitchenLevelModel& model) const {
        constexpr float LastDish = 0.5f; // goes beyond what is needed, more or less
        LevelGoalProviderComposite goals;
        float dishes = static_cast<float>(goals.GetTargetMoneyCount(model));
        if (model.PrimaryGoal == GoalType::Money)
            dishes = dishes / DishPrice() + LastDish;
        else
            dishes /= static_cast<float>(std::max(1, model.DishCost.value_or(1)));
        int orders = static_cast<int>(model.OrderSet.size());
        for (const FixedOrderModel& order : model.OrderSet) dishes -= static_cast<float>(order.OrderItemsRecipe.size());
        model.Restriction.Parameter = std::max({1, orders, goals.GetOrdersCount(model, Rounded(dishes))});
    }

    void SetOrders(KitchenLevelModel& model, const AuthoredLevel& level, const JsonValue& json) const {
        for (const std::vector<Ingredients>& order : level.Orders) {
            for (const Ingredients& dish : order) {
                auto isIt = [&](const Ingredients& other) {
                    return std::is_permutation(dish.begin(), dish.end(), other.begin(), other.end());
                };
                if (std::none_of(_dishes.begin(), _dishes.end(), isIt))
                    json.Fail("one of the Orders cannot be cooked with the appliances that the player has");
            }
            model.OrderSet.push_back({order});
        }
    }

    void SetMetaData(KitchenLevelModel& model, const AuthoredLevel& level) const {
        Appliances before = _appliances;
        for (KitchenDishware dishware : level.New) before.erase(dishware);
        std::set<KitchenIngredient> known = _kitchen.IngredientsOf(before);
        for (const Ingredients& dish : _dishes)
            for (KitchenIngredient ingredient : dish)
                if (known.insert(ingredient).second) model.MetaData.NewIngredients.push_back(ingredient);
        for (const auto& [dishware, appliance] : _kitchen.Model().Dishware)
            if (_appliances.contains(dishware))
                for (const DishwareCommandModel& command : appliance.Commands)
                    model.MetaData.RecommendedDishwareInfo->push_back(
                        {dishware, GradeOf(dishware), command.CommandType, 1});
        model.MetaData.Reward = {{LevelRewardType::Stars, 1}};
    }

    const AuthoredLevels& _source;
    Kitchen& _kitchen;
    // Of the level that is being made.
    int _number = _source.FirstNumber - 1;
    float _share = 0;    // from 0, the first level, to 1, the last one
    float _visitors = 0; // that are expected
    std::vector<Ingredients> _dishes;
    std::map<KitchenDishware, int> _grades; // that it sets itself
    // Of all levels up to it.
    Appliances _appliances;
    Upgrades _upgrades;
};

} // namespace

std::vector<NumberedAlternativeLevel> ReadAlternativeLevels(const JsonValue& json) {
    AuthoredAlternativeLevels source;
    JsonReader(JsonDialect::Authored).ReadInto(json, source);
    std::vector<NumberedAlternativeLevel> levels;
    int number = source.FirstNumber;
    for (JsonValue item : json.Member("Levels")) levels.push_back({number++, source.Levels[levels.size()], item});
    return levels;
}

MadeLevels MakeLevels(const JsonValue& json, const std::vector<NumberedAlternativeLevel>& alternatives,
                      Kitchen& kitchen, Problems& problems) {
    AuthoredLevels source;
    JsonReader(JsonDialect::Authored).ReadInto(json, source);
    LevelBuilder builder(source, kitchen);
    MadeLevels made;
    size_t place = 0;
    for (JsonValue item : json.Member("Levels"))
        problems.Try([&] {
            const AuthoredOrdinaryLevel& level = source.Levels[place++];
            made.Ordinary.push_back(builder.Make(level, item));
            if (level.Challenge)
                made.Challenges.push_back(builder.MakeChallenge(*level.Challenge, item.Member("Challenge")));
            for (const NumberedAlternativeLevel& alternative : alternatives)
                if (alternative.Level.Like == builder.Number())
                    problems.Try([&] { made.Alternatives.push_back(builder.MakeAlternative(alternative)); });
        });
    problems.Try([&] { builder.CheckAppliances(json); });
    kitchen.Model().UnlockGradeInfo = builder.Grades();
    return made;
}
