#include "game/names/booster_names.h"

#include <algorithm>

using enum BoosterUse;
using Booster = KitchenBoosterType;
using Product = ShopProductType;
using Contract = TradeContractType;
using Event = AnalyticsEventType;

// Analytics compares the aliases with those of earlier releases: they stay as they are, misspelt ones too.
// clang-format off
static constexpr BoosterNames boosters[] = {
    {Booster::NoSpoil,       Start,    Product::NonstickCoatingBooster, Contract::GemsToNonstickCoatingBooster, Event::NonstickCoating, "NeatCooking"},
    {Booster::NiceMusic,     Start,    Product::NiceMusicBooster,       Contract::GemsToNiceMusicBooster,       Event::NiceMusic,       "NiceMusic"},
    {Booster::DoubleMoney,   Start,    Product::DoublePriceBooster,     Contract::GemsToDoublePriceBooster,     Event::DoublePrice,     "MasterCheef", "MasterChief"},
    {Booster::ImmediateCook, Start,    Product::ImmediateCookBooster,   Contract::GemsToImmediateCook,          Event::ImmediateCook,   "InstantCooking"},
    {Booster::ExtraTime,     Continue, Product::ExtraTimeBooster,       Contract::GemsToExtraTime,              Event::Add30Seconds,    "+30 seconds"},
    {Booster::ExtraClients,  Continue, Product::ExtraClientsBooster,    Contract::GemsToExtraVisitors,          Event::Add3Visitors,    "+3 visitors"},
    {Booster::SecondChance,  Continue, Product::SecondChanceBooster,    Contract::GemsToSecondChance,           Event::SecondChance,    "second_chance"},
    {Booster::SuperDoughnut, InLevel,  Product::SuperDoughnutBooster,   Contract::GemsToInGameBooster,          Event::SuperDoughnut,   "SuperDoughnut"},
    {Booster::Freezing,      InLevel,  Product::FreezingBooster,        Contract::GemsToFreezing,               Event::Freezing,        "Freezing"},
};
// clang-format on

template <class Name>
static const BoosterNames* FindBy(Name BoosterNames::* column, Name name) {
    const BoosterNames* found = std::ranges::find(boosters, name, column);
    return found == std::end(boosters) ? nullptr : found;
}

std::span<const BoosterNames> BoosterNames::All() { return boosters; }
const BoosterNames* BoosterNames::Find(KitchenBoosterType type) { return FindBy(&BoosterNames::Type, type); }
const BoosterNames* BoosterNames::Find(ShopProductType product) { return FindBy(&BoosterNames::Product, product); }
const BoosterNames* BoosterNames::Find(TradeContractType contract) { return FindBy(&BoosterNames::Contract, contract); }
const BoosterNames* BoosterNames::Find(AnalyticsEventType event) { return FindBy(&BoosterNames::Event, event); }

const BoosterNames& BoosterNames::ToContinue(RestrictionType cause) {
    switch (cause) {
    case RestrictionType::Time: return *Find(Booster::ExtraTime);
    case RestrictionType::Visitor: return *Find(Booster::ExtraClients);
    default: return *Find(Booster::SecondChance);
    }
}
