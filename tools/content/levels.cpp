#include "tools/content/levels.h"

#include "engine/base/describe.h"
#include "engine/data/json.h"
#include "tools/content/problems.h"

#include <algorithm>
#include <cmath>

DESCRIBED(AuthoredLevels)

namespace {

constexpr float FirstArrival = 2;         // seconds
constexpr int LevelsUntilRecommended = 3; // a grade that can be bought is counted on a little later

/// Its dishes are worth so much more than the goal.
float CoefficientOf(LevelDifficulty difficulty) {
    switch (difficulty) {
    case LevelDifficulty::Hard: return 1.2f;
    case LevelDifficulty::SuperHard: return 1.15f;
    default: return 1.3f;
    }
}

float PatienceOf(LevelDifficulty difficulty) { return difficulty == LevelDifficulty::Normal ? 1 : 0.9f; }

int Rounded(float number) { return std::max(1, static_cast<int>(std::lround(number))); }

/// A price is easier to read when it ends in 0 or 5.
int RoundedMoney(float money) { return std::max(5, static_cast<int>(std::lround(money / 5)) * 5); }

class LevelBuilder {
public:
    LevelBuilder(const AuthoredLevels& source, Kitchen& kitchen) : _source(source), _kitchen(kitchen) {}

    KitchenLevelModel Make(const AuthoredLevel& level, const JsonValue& json) {
        _number = _source.FirstNumber + _count++;
        _share = static_cast<float>(_count - 1) / static_cast<float>(std::max<size_t>(_source.Levels.size() - 1, 1));
        AddAppliances(level, json);
        CheckDishes(json);

        KitchenLevelModel model;
        model.District = DistrictType::CookingCity;
        model.Kitchen = _source.Kitchen;
        model.LevelNumber = std::to_string(_number);
        model.Difficulty = level.Difficulty;
        model.VisitorNoGoAway = level.Stays;
        SetVisitors(model, level);
        SetEnd(model, level, json);
        SetGoal(model, level);
        SetOrders(model, level, json);
        SetMetaData(model, level);
        return model;
    }

    /// Once all levels are made.
    void CheckAppliances(const JsonValue& json) const {
        for (const AuthoredAppliance& appliance : _kitchen.Source().Appliances)
            if (!_since.contains(appliance.Name)) json.Fail(fmt::format("no level brings {}", NameOf(appliance.Name)));
    }
    std::vector<DishwareDescriptor> Grades() const {
        std::vector<DishwareDescriptor> grades;
        for (const auto& [dishware, model] : _kitchen.Model().Dishware)
            for (const DishwareCommandModel& command : model.Commands)
                for (int grade = 1; grade <= Kitchen::Grades; grade++)
                    grades.push_back({dishware, grade, command.CommandType, LevelOfGrade(dishware, grade)});
        return grades;
    }

private:
    void AddAppliances(const AuthoredLevel& level, const JsonValue& json) {
        for (KitchenDishware dishware : level.New) {
            if (!_kitchen.Model().Dishware.Contains(dishware))
                json.Fail(fmt::format("the kitchen has no {}", NameOf(dishware)));
            if (!_since.emplace(dishware, _number).second)
                json.Fail(fmt::format("{} has come before", NameOf(dishware)));
            _appliances.insert(dishware);
        }
    }

    /// Visitors order whatever can be made, so there must be a place to serve it from.
    void CheckDishes(const JsonValue& json) {
        _dishes.clear();
        std::set<KitchenIngredient> ingredients = _kitchen.IngredientsOf(_appliances);
        for (const Ingredients& dish : _kitchen.Dishes()) {
            if (!std::all_of(dish.begin(), dish.end(), [&](auto one) { return ingredients.contains(one); })) continue;
            if (!_kitchen.CanServe(dish, _appliances))
                json.Fail(fmt::format("visitors order {}, but the player has nothing to serve it from",
                                      NameOf(dish.front())));
            _dishes.push_back(dish);
        }
        if (_dishes.empty()) json.Fail("nothing can be cooked with the appliances that the player has");
    }

    int LevelOfGrade(KitchenDishware dishware, int grade) const {
        auto since = _since.find(dishware);
        int last = _source.FirstNumber + static_cast<int>(_source.Levels.size()) - 1;
        const std::vector<int>& later = _kitchen.Source().GradeLevels;
        return std::min(last,
                        (since == _since.end() ? last : since->second) + later.at(static_cast<size_t>(grade) - 1));
    }
    int RecommendedGrade(KitchenDishware dishware) const {
        int grade = 1;
        while (grade < Kitchen::Grades && LevelOfGrade(dishware, grade + 1) + LevelsUntilRecommended <= _number)
            grade++;
        return grade;
    }
    float DishPrice() const {
        float sum = 0;
        for (const Ingredients& dish : _dishes) sum += static_cast<float>(_kitchen.PriceOf(dish, 1));
        return sum / static_cast<float>(_dishes.size());
    }

    /// The value of this level.
    float Now(const Vector2& growth) const { return growth.X + (growth.Y - growth.X) * _share; }

    void SetVisitors(KitchenLevelModel& model, const AuthoredLevel& level) const {
        float patience = level.WaitTime.value_or(std::round(Now(_source.WaitTime) * PatienceOf(level.Difficulty)));
        model.VisitorTime = {FirstArrival, std::round(Now(_source.ArrivalTime) * 10) / 10, 0, patience};
        model.VisitorSideSet = {VisitorsSide::Left, VisitorsSide::Right};
        model.VisitorExitSideSet = {VisitorsSide::Right, VisitorsSide::Left};
        // The places in the middle come first.
        using Place = VisitorSlotLocation;
        for (Place place : {Place::Left, Place::LeftCenter, Place::RightCenter, Place::Right}) {
            int rank = place == Place::LeftCenter ? 1 : place == Place::RightCenter ? 2 : place == Place::Left ? 3 : 4;
            if (rank <= level.Places) model.VisitorSlots.push_back(place);
        }
        model.SoloVisitorsCount = level.Solo;
    }

    void SetEnd(KitchenLevelModel& model, const AuthoredLevel& level, const JsonValue& json) {
        if (level.Visitors && level.Seconds) json.Fail("a level ends after its Visitors or after its Seconds");
        if (level.Seconds) {
            model.Restriction = {*level.Seconds, RestrictionType::Time};
            _visitors = static_cast<float>(*level.Seconds) / Now(_source.SecondsForVisitor);
        } else {
            _visitors = static_cast<float>(level.Visitors.value_or(Rounded(Now(_source.Visitors))));
            model.Restriction = {Rounded(_visitors), RestrictionType::Visitor};
        }
        if (model.Restriction.Parameter < 1) json.Fail("a level must last at least 1 second or visitor");
        int conditions = 0;
        for (LoseCondition condition : level.Lose) conditions |= static_cast<int>(condition);
        if (conditions != 0) model.Conditions = static_cast<LoseCondition>(conditions);
    }

    void SetGoal(KitchenLevelModel& model, const AuthoredLevel& level) const {
        model.PrimaryGoal = level.Goal;
        model.Density = level.Density.value_or(std::round(Now(_source.Density) * 10) / 10);
        model.Coefficient = level.Coefficient.value_or(CoefficientOf(level.Difficulty));
        float dishes = _visitors * model.Density / model.Coefficient; // that must be served
        if (level.Goal == GoalType::Likes) {
            model.LikeCost = Rounded(DishPrice() * model.Density);
            model.MoneyAmount = *model.LikeCost * Rounded(std::floor(_visitors / model.Coefficient));
        } else if (level.Goal == GoalType::Dishes) {
            model.DishCost = Rounded(DishPrice());
            model.MoneyAmount = *model.DishCost * Rounded(std::floor(dishes));
        } else {
            model.MoneyAmount = level.Money.value_or(RoundedMoney(dishes * DishPrice()));
        }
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
                    model.MetaData.RecommendedDishwareInfo.push_back(
                        {dishware, RecommendedGrade(dishware), command.CommandType, 1});
        model.MetaData.Reward = {{LevelRewardType::Stars, 1}};
    }

    const AuthoredLevels& _source;
    Kitchen& _kitchen;
    int _count = 0;
    // Of the level that is being made.
    int _number = 0;
    float _share = 0;    // from 0, the first level, to 1, the last one
    float _visitors = 0; // that are expected
    std::vector<Ingredients> _dishes;
    // Of all levels up to it.
    Appliances _appliances;
    std::map<KitchenDishware, int> _since;
};

} // namespace

std::vector<KitchenLevelModel> MakeLevels(const JsonValue& json, Kitchen& kitchen, Problems& problems) {
    AuthoredLevels source;
    JsonReader(JsonDialect::Authored).ReadInto(json, source);
    LevelBuilder builder(source, kitchen);
    std::vector<KitchenLevelModel> levels;
    size_t place = 0;
    for (JsonValue item : json.Member("Levels"))
        problems.Try([&] { levels.push_back(builder.Make(source.Levels[place++], item)); });
    problems.Try([&] { builder.CheckAppliances(json); });
    kitchen.Model().UnlockGradeInfo = builder.Grades();
    return levels;
}
