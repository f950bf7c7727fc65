// Which personal offers there are, and to whom they may be shown: the configuration document Offers.
#pragma once
#include "engine/base/records.h"
#include "game/frame/basics/versioned_config.h"
#include "game/names/shop_product.h"

#include <algorithm>
#include <string>
#include <vector>

/// Players who pay alike.
struct OfferCohortDef {
    std::string Id;
    float AverageCheckFrom = 0, AverageCheckTo = 0;
    float MaxPurchaseFrom = 0, MaxPurchaseTo = 0;

    void Describe(auto& field) {
        field("AverageCheckFrom", AverageCheckFrom, Required);
        field("AverageCheckTo", AverageCheckTo, Required);
        field("MaxPurchaseFrom", MaxPurchaseFrom, Required);
        field("MaxPurchaseTo", MaxPurchaseTo, Required);
        field("Id", Id, Required);
    }
};

/// Offers that follow one another.
struct OfferGroupDef {
    std::string Id;
    int Level = 0;
    int NotPayingDay = 0;
    int NotPayingOrder = 0;
    int DelayDays = 0;
    std::vector<std::string> PossibleNextGroupIds;
    int PeriodPaymentDays = 0;

    void Describe(auto& field) {
        field("Level", Level, Required);
        field("NotPayingDay", NotPayingDay, Required);
        field("NotPayingOrder", NotPayingOrder, Required);
        field("DelayDays", DelayDays, Required);
        field("PossibleNextGroupIds", PossibleNextGroupIds, Required);
        field("PeriodPaymentDays", PeriodPaymentDays, Required);
        field("Id", Id, Required);
    }
};

struct OfferItemDef {
    std::string Id;
    std::vector<ShopProduct> Rewards;
    std::string PurchaseId; // in the store
    std::string CohortId;
    std::string GroupId;
    int DurationMinute = 0;
    int ProfitPercent = 0;
    int Order = 0;

    /// Else nobody may pay for it.
    bool BringsSomething() const {
        return !Rewards.empty() && std::ranges::all_of(Rewards, [](const ShopProduct& one) {
            return one.Count > 0 && one.Type != ShopProductType::None;
        });
    }
    void Describe(auto& field) {
        field("_rewards", Rewards, Required);
        field("PurchaseId", PurchaseId, Required);
        field("CohortId", CohortId, Required);
        field("GroupId", GroupId, Required);
        field("DurationMinute", DurationMinute, Required);
        field("ProfitPercent", ProfitPercent, Required);
        field("Order", Order, Required);
        field("Id", Id, Required);
    }
};

/// Definitions, each with an Id of its own.
template <class T>
struct DefinitionRepository {
    std::vector<T> Values;

    /// Null when there is none.
    const T* Find(const std::string& id) const {
        auto found = std::find_if(Values.begin(), Values.end(), [&](const T& one) { return one.Id == id; });
        return found == Values.end() ? nullptr : &*found;
    }
    void Describe(auto& field) { field("Values", Values, Required); }
};
using OfferCohortDefRepository = DefinitionRepository<OfferCohortDef>;
using OfferGroupDefRepository = DefinitionRepository<OfferGroupDef>;
using OfferItemDefRepository = DefinitionRepository<OfferItemDef>;

/// A null anywhere in the document fails the read, and so does an Id that stands twice in one repository.
struct CompositeOfferConfigModel : VersionedConfig {
    ::OfferCohortDefRepository OfferCohortDefRepository;
    ::OfferGroupDefRepository OfferGroupDefRepository;
    ::OfferItemDefRepository OfferItemDefRepository;

    void Describe(auto& field) {
        field("Version", Version, Required);
        field("OfferCohortDefRepository", OfferCohortDefRepository, Required);
        field("OfferGroupDefRepository", OfferGroupDefRepository, Required);
        field("OfferItemDefRepository", OfferItemDefRepository, Required);
    }
};
