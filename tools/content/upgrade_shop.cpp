#include "tools/content/upgrade_shop.h"

#include "engine/data/json_document.h"
#include "game/level/upgrades/upgrade_dishware_shop.h"
#include "tools/content/kitchens.h"
#include "tools/content/problems.h"

#include <algorithm>
#include <map>
#include <set>

namespace {

constexpr size_t MostCards = 9; // three on each of the three shelves
constexpr size_t Shelves = 3;

/// Whether its grades differ. The others are left out: their grade would be told, but mean nothing.
bool BecomesBetter(const DishwareCommandModel& command) {
    auto differs = [](const auto& grades, auto value) {
        return std::ranges::any_of(grades, [&](const auto& grade) { return grade.*value != grades.front().*value; });
    };
    return differs(command.QuantitativeGrades, &DishwareSlotAmountCommandGradeModel::SlotAmount) ||
           differs(command.QualitativeGrades, &DishwareQualityCommandGradeModel::Reward) ||
           differs(command.QualitativeGrades, &DishwareQualityCommandGradeModel::Time);
}

/// What the item window tells of an appliance at a grade, by its kind.
using Told = std::map<DishwareGradeUpgradeEnum, DishwareUpgradeDataModel>;
Told ToldOf(const KitchenDishwareModel& appliance, int grade) {
    Told told;
    for (const DishwareCommandModel& command : appliance.Commands)
        if (auto improvement = BecomesBetter(command) ? ImprovementOf(command, grade) : std::nullopt)
            told[improvement->UpgradeType] = *improvement;
    return told;
}

void CheckGrades(const KitchenDishwareModel& appliance, const JsonValue& json) {
    for (int grade = 1; grade < Kitchen::Grades; grade++)
        if (std::ranges::none_of(ToldOf(appliance, grade),
                                 [](const auto& one) { return one.second.CurrentValue != one.second.NextValue; }))
            json.Fail(fmt::format("its grade {} is sold, but changes nothing that a player sees there", grade + 1));
}

/// The window has one line for each kind of improvement, which must be true for all of them.
void CheckTogether(const KitchenDishwareModel& first, const KitchenDishwareModel& other, const JsonValue& json) {
    for (int grade = 1; grade < Kitchen::Grades; grade++) {
        Told told = ToldOf(first, grade);
        for (const auto& [type, improvement] : ToldOf(other, grade))
            if (told.contains(type) && told[type] != improvement)
                json.Fail(fmt::format("it shares its card with {}, but not its {}", NameOf(first.Dishware),
                                      type == DishwareGradeUpgradeEnum::TimeUpgrade    ? "Seconds"
                                      : type == DishwareGradeUpgradeEnum::MoneyUpgrade ? "Reward"
                                                                                       : "Slots"));
    }
}

UpgradeDishwareModel MakeCard(const std::string& name, const KitchenDishwareModel& first) {
    UpgradeDishwareModel card;
    card.UpgradeName = name;
    for (size_t grade = 1; grade <= Kitchen::Grades; grade++) {
        int price = 0;
        for (const DishwareCommandModel& command : first.Commands) {
            if (!command.QuantitativeGrades.empty()) price += command.QuantitativeGrades[grade - 1].CoinsPrice.Amount;
            if (!command.QualitativeGrades.empty()) price += command.QualitativeGrades[grade - 1].CoinsPrice.Amount;
        }
        card.GradeInfo.push_back({static_cast<int>(grade), price});
    }
    return card;
}

struct Card {
    UpgradeDishwareModel Upgrade;
    std::vector<const KitchenDishwareModel*> Appliances;
};

/// A new one for the first appliance that names it.
Card& CardOf(const AuthoredAppliance& authored, const KitchenDishwareModel& appliance, std::vector<Card>& cards) {
    std::string name = authored.Card.empty() ? NameOf(authored.Name) : authored.Card;
    for (Card& card : cards)
        if (card.Upgrade.UpgradeName == name) return card;
    return cards.emplace_back(Card{MakeCard(name, appliance), {}});
}

/// `card` has those that come before it.
void CheckAppliance(const AuthoredAppliance& authored, const KitchenDishwareModel& appliance, const Card& card,
                    const AuthoredKitchen& kitchen, const JsonValue& json) {
    CheckGrades(appliance, json);
    if (std::ranges::any_of(kitchen.Appliances, [&](const auto& one) { return NameOf(one.Name) == authored.Card; }))
        json.Member("Card").Fail("this card belongs to one appliance alone");
    for (const KitchenDishwareModel* other : card.Appliances) CheckTogether(*other, appliance, json);
    if (!card.Appliances.empty() && !authored.Prices.empty())
        json.Member("Prices").Fail(
            fmt::format("its card has those of {}, which comes first", NameOf(card.Appliances.front()->Dishware)));
}

} // namespace

KitchenUpgradeShopModel MakeUpgradeShop(const AuthoredKitchen& kitchen, const KitchenCookingModel& model,
                                        const JsonValue& json, Problems& problems) {
    std::vector<Card> cards;
    size_t place = 0;
    for (JsonValue item : json.Member("Appliances")) {
        const AuthoredAppliance& authored = kitchen.Appliances[place++];
        const KitchenDishwareModel* appliance = model.Dishware.Find(authored.Name);
        if (!appliance) continue; // that has been told
        Card& card = CardOf(authored, *appliance, cards);
        problems.Try([&] { CheckAppliance(authored, *appliance, card, kitchen, item); });
        card.Appliances.push_back(appliance);
        for (const DishwareCommandModel& command : appliance->Commands)
            if (BecomesBetter(command)) card.Upgrade.UpgradedCommands.push_back({authored.Name, command.CommandType});
    }
    if (cards.size() > MostCards)
        problems.Try([&] {
            json.Fail(fmt::format("the upgrade shop has {} cards, but only {} places: let appliances share a Card",
                                  cards.size(), MostCards));
        });
    KitchenUpgradeShopModel shop{kitchen.Kitchen, {}};
    for (Card& card : cards) {
        card.Upgrade.ShelfType = static_cast<UpgradeShelfType>(shop.Upgrades.size() * Shelves / cards.size());
        shop.Upgrades.push_back(std::move(card.Upgrade));
    }
    return shop;
}

void CheckNamesOfUpgrades(const UpgradeShopConfig& shops, const std::filesystem::path& assets, Problems& problems) {
    std::string file = (assets / "texts/en.json").string(); // the other languages are compared with it
    JsonDocument texts = JsonDocument::OfFile(file);
    std::set<std::string> names;
    for (const KitchenUpgradeShopModel& shop : shops.UpgradeShopModels)
        for (const UpgradeDishwareModel& upgrade : shop.Upgrades) {
            std::string name = upgrade.UpgradeName;
            if (!names.insert(name).second)
                problems.Add(fmt::format("two cards of the upgrade shops have the name {}", name));
            name.front() = static_cast<char>(std::tolower(name.front()));
            std::string key = fmt::format("Dishware/dishware.{}.{}", static_cast<int>(shop.Kitchen), name);
            if (!texts.Root().Find(key))
                problems.Add(fmt::format("{}: \"{}\" is missing, the name of a card of the upgrade shop", file, key));
        }
}
