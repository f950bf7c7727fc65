#include "game/storage/granted_purchases.h"

#include "engine/base/describe.h"

#include <algorithm>

DESCRIBED(GrantedPurchaseDataModel)

const GrantedPurchaseDataModel* GrantedPurchases::Find(std::string_view transactionId) const {
    auto found = std::ranges::find(_purchases, transactionId, [](const auto& one) { return one->TransactionId; });
    return found == _purchases.end() ? nullptr : found->get();
}

void GrantedPurchases::Add(const std::string& transactionId) {
    auto& purchase = *_purchases.emplace_back(std::make_unique<GrantedPurchaseDataModel>());
    purchase.TransactionId = transactionId;
    SaveRow(_table, purchase);
}

bool GrantedPurchases::IsSaved(std::string_view transactionId) const {
    const GrantedPurchaseDataModel* purchase = Find(transactionId);
    return purchase && purchase->Id != 0 && !purchase->IsModified;
}
