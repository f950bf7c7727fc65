/*
 * Checks the designers' documents for timed offers, the piggy bank and the gift calendar against
 * their own rules and against the products of the store. The map from product id to kind is read
 * first, since later checks look purchases up in it. A document is read into the game's own model,
 * and its JSON is kept beside it so that a mistake can be told at its place. A failed check
 * throws, and the nearest Try notes it in the shared Problems and goes on with the next definition
 * or document.
 */
#include "tools/content/offers.h"

#include "engine/data/json.h"
#include "game/economy/shop_model.h"
#include "game/offers/gifts_calendar/gifts_calendar.h"
#include "game/offers/personal/offer_config.h"
#include "game/offers/piggy_bank/piggy_bank_config.h"
#include "tools/content/problems.h"

#include <set>

namespace {

using Products = std::map<std::string, GemsShopItemType>;

// A product whose kind FromName does not know is left out, so an offer that names it is later told
// as missing from the store. Of two products with one id the first stays, because emplace does not
// overwrite.
Products ReadProducts(const std::filesystem::path& assets) {
    Products products;
    JsonDocument shop = JsonDocument::OfFile(assets / "config/gems-shop.json");
    for (JsonValue product : shop.Root().Member("Products"))
        if (auto type = FromName<GemsShopItemType>(product.Member("ShopItemType").AsText()))
            products.emplace(product.Member("Id").AsText(), *type);
    return products;
}

/// Each definition of a repository, with its place in the file.
template <class T>
void CheckEach(const JsonValue& catalogue, const char* name, const DefinitionRepository<T>& repository,
               Problems& problems, const std::function<void(const T& one, const JsonValue& place)>& check) {
    JsonValue values = catalogue.Member(name).Member("Values");
    if (values.Count() == 0) problems.Try([&] { values.Fail("there are none"); });
    auto one = repository.Values.begin();
    // The model's values and the JSON ones go in step, so the reader must keep their order and
    // number. The iterator moves on before the check runs: when the second of three throws, the
    // third still meets its own JSON.
    for (JsonValue place : values) problems.Try([&] { check(*one++, place); });
}

void CheckCatalogue(const JsonValue& json, const Products& products, Problems& problems) {
    CompositeOfferConfigModel catalogue;
    JsonReader(JsonDialect::Authored).ReadInto(json, catalogue);
    const auto& groups = catalogue.OfferGroupDefRepository;
    const auto& cohorts = catalogue.OfferCohortDefRepository;

    std::set<std::pair<std::string, int>> orders;
    std::set<std::string> sold;
    CheckEach<OfferItemDef>(
        json, "OfferItemDefRepository", catalogue.OfferItemDefRepository, problems,
        [&](const OfferItemDef& item, const JsonValue& place) {
            if (!groups.Find(item.GroupId)) place.Member("GroupId").Fail("there is no such group");
            if (!cohorts.Find(item.CohortId)) place.Member("CohortId").Fail("there is no such cohort");
            if (item.DurationMinute <= 0) place.Member("DurationMinute").Fail("it would never be on sale");
            // Orders must differ inside one cohort: 1 in cohort A and 1 in cohort B pass, a second
            // 1 in A fails.
            if (!orders.emplace(item.CohortId, item.Order).second)
                place.Member("Order").Fail("its cohort has another one of this order");
            if (!item.BringsSomething()) place.Member("_rewards").Fail("whoever pays for it must get something");
            auto product = products.find(item.PurchaseId);
            if (product == products.end() || product->second != GemsShopItemType::Offer)
                place.Member("PurchaseId").Fail("the store has no such offer");
            if (!sold.insert(item.PurchaseId).second)
                place.Member("PurchaseId").Fail("another one has this product: nobody could tell what was paid for");
        });

    bool hasFirst = false;
    std::set<int> lapsed;
    CheckEach<OfferGroupDef>(json, "OfferGroupDefRepository", groups, problems,
                             [&](const OfferGroupDef& group, const JsonValue& place) {
                                 // exchange returns the old value and is reached only for a level
                                 // above 0: the first such group gets false and passes, the second
                                 // gets true and fails. It stands before the other checks, so a
                                 // group with a later mistake still counts as the first one.
                                 if (group.Level > 0 && std::exchange(hasFirst, true))
                                     place.Member("Level").Fail("there is another group with which offers begin");
                                 if (group.PossibleNextGroupIds.empty())
                                     place.Member("PossibleNextGroupIds").Fail("nothing follows it");
                                 for (JsonValue next : place.Member("PossibleNextGroupIds"))
                                     if (!groups.Find(std::string(next.AsText()))) next.Fail("there is no such group");
                                 if (group.NotPayingDay > 0 && !lapsed.insert(group.NotPayingOrder).second)
                                     place.Member("NotPayingOrder").Fail("another group has this order");
                                 if (group.DelayDays <= 0)
                                     place.Member("DelayDays").Fail("offers need days between them");
                                 if (group.PeriodPaymentDays <= 0)
                                     place.Member("PeriodPaymentDays").Fail("it would count no payment");
                             });
    if (!hasFirst) json.Member("OfferGroupDefRepository").Fail("no group has the level with which offers begin");

    CheckEach<OfferCohortDef>(json, "OfferCohortDefRepository", cohorts, problems,
                              [](const OfferCohortDef& cohort, const JsonValue& place) {
                                  // An upper end of 0 or less is not compared: from 10 to 0
                                  // passes, from 10 to 5 fails, from 5 to 5 passes.
                                  auto isEmpty = [](float from, float to) { return from > to && to > 0; };
                                  if (isEmpty(cohort.AverageCheckFrom, cohort.AverageCheckTo) ||
                                      isEmpty(cohort.MaxPurchaseFrom, cohort.MaxPurchaseTo))
                                      place.Fail("nobody pays so much and so little");
                              });
}

} // namespace

void CheckOffers(const std::filesystem::path& assets, Problems& problems) {
    Products products;
    // When the store cannot be read the map stays empty, and the purchases below are told as
    // missing as well.
    problems.Try([&] { products = ReadProducts(assets); });
    auto check = [&](const char* document, const std::function<void(const JsonValue&)>& isSound) {
        problems.Try([&] { isSound(JsonDocument::OfFile(assets / "documents" / document).Root()); });
    };
    JsonReader reader(JsonDialect::Authored);
    check("Offers.json", [&](const JsonValue& json) { CheckCatalogue(json, products, problems); });
    check("PiggyBank.json", [&](const JsonValue& json) {
        PiggyBankConfigModel bank;
        reader.ReadInto(json, bank);
        if (!bank.IsSound()) json.Fail("no bank can be run by these numbers");
        auto product = products.find(bank.PurchaseId);
        if (product == products.end() || product->second != GemsShopItemType::PiggyBank)
            json.Member("PurchaseId").Fail("the store has no such bank");
    });
    check("GiftCalendar.json", [&](const JsonValue& json) {
        GiftsCalendarConfigModel calendar;
        reader.ReadInto(json, calendar);
        if (!calendar.IsSound()) json.Fail("no calendar can be run by these numbers");
        // More prices than days pass, fewer do not: 3 days with 2 prices fail.
        if (calendar.ConvertsCount.size() < static_cast<size_t>(calendar.MaxRefillDays))
            json.Member("ConvertsCount").Fail("each day that can be bought back needs a price");
    });
}
