#include "tools/content/kitchens.h"

#include "engine/base/describe.h"
#include "engine/data/json.h"
#include "tools/content/problems.h"
#include "tools/content/recipes.h"
#include "tools/content/upgrade_shop.h"

#include <algorithm>

DESCRIBED(AuthoredKitchen)

namespace {

int AtGrade(const std::vector<int>& values, int grade) {
    if (values.empty()) return 0;
    return values[std::min(values.size(), static_cast<size_t>(grade)) - 1];
}

/// Something for each grade.
bool AreCounts(const std::vector<int>& numbers) {
    return !numbers.empty() && std::all_of(numbers.begin(), numbers.end(), [](int number) { return number > 0; });
}

/// Each grade costs more than the one before; the first one comes with its level.
bool ArePrices(const std::vector<int>& prices) {
    return prices.size() == Kitchen::Grades && prices.front() == 0 &&
           std::ranges::adjacent_find(prices, std::greater_equal()) == prices.end();
}

/// Takes a dish that has all ingredients of one of the lists.
DishwareCookingRule TakeRule(std::vector<Ingredients> alternatives) {
    DishwareCookingRule rule;
    rule.Operation.assign(alternatives.size(), CookingRuleOperation::Or);
    rule.Operation.back() = CookingRuleOperation::End;
    rule.Ingredients = std::move(alternatives);
    return rule;
}

/// Makes the last ingredient out of all others.
DishwareCookingRule MakeRule(const Ingredients& way) {
    return {{{way.begin(), way.end() - 1}, {way.back()}}, {CookingRuleOperation::Replace, CookingRuleOperation::End}};
}

std::vector<Ingredients> InputsOf(const std::vector<Ingredients>& ways) {
    std::vector<Ingredients> inputs;
    inputs.reserve(ways.size());
    for (const Ingredients& way : ways) inputs.emplace_back(way.begin(), way.end() - 1);
    return inputs;
}

std::vector<Ingredients> OneByOne(const Ingredients& ingredients) {
    std::vector<Ingredients> lists;
    for (KitchenIngredient ingredient : ingredients) lists.push_back({ingredient});
    return lists;
}

/// With the parts of the parts.
Ingredients AllPartsOf(const AuthoredKitchen& kitchen, KitchenIngredient ingredient) {
    Ingredients all;
    for (KitchenIngredient part : PartsOf(kitchen, ingredient)) {
        Ingredients parts = AllPartsOf(kitchen, part);
        all.insert(all.end(), parts.begin(), parts.end());
        all.push_back(part);
    }
    return all;
}

/// The operations of one appliance, in the order in which its slots try them.
class ApplianceBuilder {
public:
    explicit ApplianceBuilder(const AuthoredAppliance& appliance) : _appliance(appliance) {}

    std::vector<DishwareCommandModel> Make() {
        AddFree();
        if (_appliance.Gives != KitchenIngredient::NOTHING) {
            std::vector<Ingredients> way{{KitchenIngredient::NOTHING, _appliance.Gives}};
            Add({.Type = DishwareCommandType::Source,
                 .Settings = _appliance.ByItself ? DishwareCommandSettings::AutoStart : None,
                 .Ways = way,
                 .IsMain = _appliance.Cooks.empty()});
        }
        if (!_appliance.Cooks.empty())
            Add({.Type = DishwareCommandType::Cooking,
                 .Settings = CookingSettings(),
                 .Takes = InputsOf(_appliance.Cooks),
                 .Ways = _appliance.Cooks,
                 .Seconds = _appliance.Seconds,
                 .IsMain = true});
        if (!_appliance.Burns.empty())
            Add({.Type = DishwareCommandType::Spoiling,
                 .Settings = DishwareCommandSettings::Trashable,
                 .Takes = InputsOf(_appliance.Burns),
                 .Ways = _appliance.Burns,
                 .Seconds = _appliance.BurnSeconds});
        if (!_appliance.Holds.empty())
            Add({.Type = DishwareCommandType::Storing,
                 .Settings = StoringSettings(),
                 .Takes = OneByOne(_appliance.Holds)});
        return std::move(_commands);
    }

private:
    struct Operation {
        DishwareCommandType Type{};
        DishwareCommandSettings Settings{};
        std::vector<Ingredients> Takes{}, Ways{}; // what goes in; what goes in and comes out
        std::vector<int> Seconds{};
        bool IsMain = false; // the one for which the appliance is bought, and which earns
    };
    static constexpr DishwareCommandSettings None{};

    /// What neither burns nor is held here is handed on by a tap.
    DishwareCommandSettings CookingSettings() const {
        bool goesOn = std::any_of(_appliance.Cooks.begin(), _appliance.Cooks.end(), [this](const Ingredients& way) {
            return !_appliance.Burns.empty() ||
                   std::count(_appliance.Holds.begin(), _appliance.Holds.end(), way.back()) > 0;
        });
        return goesOn ? None : DishwareCommandSettings::GiveFoodOtherDishesOnClick;
    }

    DishwareCommandSettings StoringSettings() const {
        DishwareCommandSettings settings =
            _appliance.Serves ? DishwareCommandSettings::GiveAway : DishwareCommandSettings::MayGiveFoodOtherDishes;
        if (!_appliance.ByItself) settings = settings | DishwareCommandSettings::Trashable;
        bool mixes = std::any_of(_appliance.Cooks.begin(), _appliance.Cooks.end(),
                                 [](const Ingredients& way) { return way.size() > 2; });
        // As soon as the last thing is in it.
        return mixes ? settings | DishwareCommandSettings::AutoStart : settings;
    }

    void SetPrice(BaseDishwareCommandGradeModel& model, int grade, bool isMain) const {
        model.Grade = grade;
        model.CoinsPrice.Currency = CurrencyType::CoinsDistrict1;
        model.CoinsPrice.District = DistrictType::CookingCity;
        if (isMain) model.CoinsPrice.Amount = AtGrade(_appliance.Prices, grade);
        model.GemPrice.Currency = CurrencyType::Gems;
        model.GemPrice.District = DistrictType::CookingCity;
    }

    void AddFree() {
        DishwareCommandModel& command = _commands.emplace_back();
        bool isAllItDoes = _appliance.Gives == KitchenIngredient::NOTHING && _appliance.Cooks.empty();
        for (int grade = 1; grade <= Kitchen::Grades; grade++) {
            DishwareSlotAmountCommandGradeModel& model = command.QuantitativeGrades.emplace_back();
            SetPrice(model, grade, isAllItDoes);
            model.SlotAmount = AtGrade(_appliance.Slots, grade);
        }
    }

    void Add(const Operation& operation) {
        DishwareCommandModel& command = _commands.emplace_back();
        command.CommandType = operation.Type;
        command.CommandSetting = operation.Settings;
        for (int grade = 1; grade <= Kitchen::Grades; grade++) {
            DishwareQualityCommandGradeModel& model = command.QualitativeGrades.emplace_back();
            SetPrice(model, grade, operation.IsMain);
            if (!operation.Takes.empty()) model.InRules = {TakeRule(operation.Takes)};
            for (const Ingredients& way : operation.Ways) model.OutRules.push_back(MakeRule(way));
            if (operation.IsMain) model.Reward = AtGrade(_appliance.Reward, grade);
            model.Time = AtGrade(operation.Seconds, grade);
            model.PortionCount = 1;
        }
    }

    const AuthoredAppliance& _appliance;
    std::vector<DishwareCommandModel> _commands;
};

} // namespace

Kitchen::Kitchen(const JsonValue& json, const std::filesystem::path& templates, Problems& problems) {
    JsonReader(JsonDialect::Authored).ReadInto(json, _source);
    _model.Kitchen = _source.Kitchen;
    _model.UnlockCost = _source.UnlockCost;
    size_t place = 0;
    for (JsonValue item : json.Member("Appliances")) CheckWays(_source.Appliances[place++], item);
    place = 0;
    for (JsonValue item : json.Member("Appliances")) {
        const AuthoredAppliance& appliance = _source.Appliances[place++];
        problems.Try([&] {
            CheckAppliance(appliance, item);
            CheckPlaces(appliance, item, templates);
            if (_model.Dishware.Contains(appliance.Name)) item.Fail("this appliance stands there already");
            _model.Dishware[appliance.Name] = MakeAppliance(appliance);
            if (IsFirstOfItsCard(appliance) && !ArePrices(appliance.Prices))
                item.Fail(fmt::format(
                    "Prices of its {} grades were expected, from 0 on, each higher than the one before", Grades));
        });
    }
    _shop = MakeUpgradeShop(_source, _model, json, problems);

    Appliances all;
    for (const AuthoredAppliance& appliance : _source.Appliances) all.insert(appliance.Name);
    std::set<KitchenIngredient> ingredients = IngredientsOf(all);
    place = 0;
    for (JsonValue item : json.Member("Dishes")) {
        const AuthoredDish& dish = _source.Dishes[place++];
        problems.Try([&] {
            std::vector<Ingredients> variants = VariantsOf(dish);
            for (const Ingredients& variant : variants) {
                for (KitchenIngredient ingredient : variant)
                    if (!ingredients.contains(ingredient))
                        item.Fail(fmt::format("nothing in this kitchen makes {}", NameOf(ingredient)));
                if (!CanServe(variant, all))
                    item.Fail(fmt::format("there is no place from which {} could be served", NameOf(dish.Base)));
            }
            if (_model.Recipes.Contains(dish.Base))
                item.Fail(fmt::format("another dish begins with {}, too", NameOf(dish.Base)));
            _model.Recipes[dish.Base] = MakeRecipe(_source, dish);
            _dishes.insert(_dishes.end(), variants.begin(), variants.end());
        });
    }
}

void Kitchen::CheckWays(const AuthoredAppliance& appliance, const JsonValue& json) {
    for (const std::vector<Ingredients>* ways : {&appliance.Cooks, &appliance.Burns})
        for (const Ingredients& way : *ways)
            if (way.size() < 2) json.Fail("what goes in and what comes out were expected: [\"Raw\", \"Ready\"]");
}

bool Kitchen::IsFirstOfItsCard(const AuthoredAppliance& appliance) const {
    return appliance.Card.empty() ||
           std::ranges::find(_source.Appliances, appliance.Card, &AuthoredAppliance::Card)->Name == appliance.Name;
}

void Kitchen::CheckAppliance(const AuthoredAppliance& appliance, const JsonValue& json) const {
    if (!appliance.Cooks.empty() && !AreCounts(appliance.Seconds)) json.Fail("how many Seconds does it cook?");
    if (!appliance.Burns.empty() && !AreCounts(appliance.BurnSeconds)) json.Fail("after how many BurnSeconds?");
    if (!AreCounts(appliance.Slots)) json.Fail("it needs Slots for dishes");
    if (appliance.Serves && appliance.Holds.empty()) json.Fail("it serves, but Holds nothing");
    for (const Ingredients& way : appliance.Burns) // the grades of spoiled food are found by its one way back
        for (const AuthoredAppliance& other : _source.Appliances)
            for (const Ingredients& otherWay : other.Burns)
                if (&way != &otherWay && way.back() == otherWay.back())
                    json.Fail(fmt::format("{} comes out of two things", NameOf(way.back())));
}

void Kitchen::CheckPlaces(const AuthoredAppliance& appliance, const JsonValue& json,
                          const std::filesystem::path& templates) const {
    std::filesystem::path file = templates / "kitchens" / NameOf(_source.Kitchen) / (NameOf(appliance.Name) + ".json");
    if (!std::filesystem::exists(file)) json.Fail("nothing shows it: there is no " + file.string());
    JsonDocument shown = JsonDocument::OfFile(file.string());
    JsonValue children = shown.Root().Find("Children");
    int places = children ? static_cast<int>(children.Count()) : 1;
    if (*std::max_element(appliance.Slots.begin(), appliance.Slots.end()) > places)
        json.Fail(fmt::format("{} has only {} places", file.string(), places));
}

KitchenDishwareModel Kitchen::MakeAppliance(const AuthoredAppliance& appliance) const {
    KitchenDishwareModel model;
    model.Dishware = appliance.Name;
    model.Commands = ApplianceBuilder(appliance).Make();
    return model;
}

std::set<KitchenIngredient> Kitchen::IngredientsOf(const Appliances& appliances) const {
    std::set<KitchenIngredient> ingredients;
    for (size_t before = ~size_t{0}; before != ingredients.size();) { // until nothing new comes
        before = ingredients.size();
        for (const AuthoredAppliance& appliance : _source.Appliances) {
            if (!appliances.contains(appliance.Name)) continue;
            if (appliance.Gives != KitchenIngredient::NOTHING) ingredients.insert(appliance.Gives);
            for (const Ingredients& way : appliance.Cooks)
                if (std::all_of(way.begin(), way.end() - 1, [&](auto part) { return ingredients.contains(part); }))
                    ingredients.insert(way.back());
        }
    }
    return ingredients;
}

bool Kitchen::CanServe(const Ingredients& dish, const Appliances& appliances) const {
    return std::any_of(_source.Appliances.begin(), _source.Appliances.end(), [&](const AuthoredAppliance& appliance) {
        return appliance.Serves && appliances.contains(appliance.Name) &&
               std::count(appliance.Holds.begin(), appliance.Holds.end(), dish.front()) > 0;
    });
}

std::set<KitchenIngredient> Kitchen::OfferedBy(const Appliances& appliances) const {
    std::set<KitchenIngredient> ingredients;
    for (const AuthoredAppliance& appliance : _source.Appliances) {
        if (!appliances.contains(appliance.Name)) continue;
        ingredients.insert(appliance.Gives);
        for (const Ingredients& way : appliance.Cooks) ingredients.insert(way.back());
    }
    return ingredients;
}

int Kitchen::PriceOf(const Ingredients& dish, const std::function<int(KitchenDishware)>& gradeOf) const {
    auto rewardOf = [&](KitchenIngredient ingredient) {
        for (const AuthoredAppliance& appliance : _source.Appliances) {
            bool makesIt = appliance.Gives == ingredient && appliance.Cooks.empty();
            for (const Ingredients& way : appliance.Cooks) makesIt |= way.back() == ingredient;
            if (makesIt) return AtGrade(appliance.Reward, gradeOf(appliance.Name));
        }
        return 0;
    };
    int price = 0;
    for (KitchenIngredient ingredient : dish) {
        price += rewardOf(ingredient);
        Ingredients parts = AllPartsOf(_source, ingredient);
        for (KitchenIngredient part : parts) price += rewardOf(part);
        if (!parts.empty()) price += rewardOf(ingredient); // what is cooked counts once more, as the last of its parts
    }
    return price;
}
