// Which purchases the player has been given. A store may hand out one of them several times.
//
// Whoever begins anew keeps them: the store could still know a purchase that he has used up.
#pragma once
#include "engine/base/records.h"
#include "game/storage/data_table.h"

struct GrantedPurchaseDataModel : DatabaseModel {
    std::string TransactionId;

    void Describe(auto& field) {
        field("TransactionId", TransactionId, Unique);
        DatabaseModel::Describe(field);
    }
};

class GrantedPurchases final {
public:
    explicit GrantedPurchases(IDatabaseFacade<GrantedPurchaseDataModel>& table)
        : _table(table), _purchases(table.Table().All()) {}

    bool Contains(std::string_view transactionId) const { return Find(transactionId); }
    /// Belongs into one transaction with what is given.
    void Add(const std::string& transactionId);
    /// Whether it will still be known after the next start.
    bool IsSaved(std::string_view transactionId) const;

private:
    const GrantedPurchaseDataModel* Find(std::string_view transactionId) const;

    IDatabaseFacade<GrantedPurchaseDataModel>& _table;
    Rows<GrantedPurchaseDataModel> _purchases;
};
