// The tables of the save, as the rest of the game sees them. Each class of rows has one table of the same name, one
// facade over the shared database, and one provider with the questions that its feature asks:
//
//     class UserCurrencyDataTableProvider final : public ProgressDataTableProvider<CurrencyWalletModel> {
//     public:
//         using ProgressDataTableProvider::ProgressDataTableProvider;
//         Rows<CurrencyWalletModel> GetCurrencies() { return Table().All(); }
//     };
//
// Each question reads the database and gives new objects, so two callers never share a row. A row with the Id 0 has
// never been stored. SaveRow, at the end of this file, inserts such a row and updates any other one that was modified.
#pragma once
#include "engine/data/table.h"
#include "game/frame/log/logger.h"

#include <algorithm>
#include <iterator>
#include <memory>
#include <span>
#include <vector>

template <class T>
using Rows = std::vector<std::unique_ptr<T>>;

/// What can be done with the rows of any table.
template <class T>
class IDatabaseTableProvider {
public:
    virtual ~IDatabaseTableProvider() = default;
    /// The new Id, which the row gets too. After an error, which is logged, 0: the row is still not stored.
    virtual int Insert(T& row) = 0;
    /// Writes the row in place of the one with its Id and of those that are equal in a unique column.
    virtual int Update(T& row) = 0;
    // These give the number of deleted rows.
    virtual int Delete(const T& row) = 0;
    /// Only the first one that fulfils the condition.
    virtual int Delete(const Condition& condition) = 0;
    /// For changes that must be saved together or not at all.
    virtual Database& Connection() = 0;
};

template <class T>
class IDatabaseFacade : public virtual IDatabaseTableProvider<T> {
public:
    virtual Query<T> Table() = 0;
    virtual int DeleteAll() = 0;
    /// Names of the columns; empty when there is no such table.
    virtual std::vector<std::string> GetTableInfo() = 0;
    virtual void CreateTable() = 0;
};

template <class T>
class DatabaseFacade final : public IDatabaseFacade<T> {
public:
    explicit DatabaseFacade(Database& connection) : _connection(connection), _table(connection) {}

    int Insert(T& row) override {
        try {
            return _table.Insert(row);
        } catch (const std::exception&) {
            Logger::LogException(std::current_exception(), "Fail on insert!");
            return 0;
        }
    }
    int Update(T& row) override { return _table.InsertOrReplace(row); }
    int Delete(const T& row) override { return _table.Delete(row); }
    int Delete(const Condition& condition) override {
        std::unique_ptr<T> row = _table.Where(condition).First();
        return row ? _table.Delete(*row) : 0;
    }
    Database& Connection() override { return _connection; }
    Query<T> Table() override { return _table.Rows(); }
    int DeleteAll() override { return _table.DeleteAll(); }
    std::vector<std::string> GetTableInfo() override { return _table.Columns(); }
    void CreateTable() override { _table.Create(); }

private:
    Database& _connection;
    ::Table<T> _table;
};

/// Makes its table when it is missing.
template <class T>
class BaseDataTableProvider : public virtual IDatabaseTableProvider<T> {
public:
    explicit BaseDataTableProvider(IDatabaseFacade<T>& databaseFacade) : DatabaseFacade(databaseFacade) {
        if (DatabaseFacade.GetTableInfo().empty()) DatabaseFacade.CreateTable();
    }
    int Insert(T& row) override { return DatabaseFacade.Insert(row); }
    int Update(T& row) override { return DatabaseFacade.Update(row); }
    int Delete(const T& row) override { return DatabaseFacade.Delete(row); }
    int Delete(const Condition& condition) override { return DatabaseFacade.Delete(condition); }
    Database& Connection() override { return DatabaseFacade.Connection(); }

protected:
    Query<T> Table() { return DatabaseFacade.Table(); }
    Query<T> Where(const Condition& condition) { return Table().Where(condition); }

    IDatabaseFacade<T>& DatabaseFacade;
};

/// A table that is emptied when the player starts anew (progress_wipe.h).
class IUserProgressDataTableCleaner {
public:
    virtual ~IUserProgressDataTableCleaner() = default;
    virtual int DeleteAll() = 0;
};

template <class T>
class ProgressDataTableProvider : public BaseDataTableProvider<T>, public IUserProgressDataTableCleaner {
public:
    using BaseDataTableProvider<T>::BaseDataTableProvider;
    int DeleteAll() override { return this->DatabaseFacade.DeleteAll(); }
};

/// A table with one row at most, which SaveOnlyRow stores.
template <class T>
class OnlyRowTable final : public ProgressDataTableProvider<T> {
public:
    using ProgressDataTableProvider<T>::ProgressDataTableProvider;
    /// Null when there is none yet.
    std::unique_ptr<T> GetRow() { return this->Table().First(); }
};

/// Makes new rows, which are not stored yet.
template <class T>
class IModelFactory {
public:
    virtual ~IModelFactory() = default;
    virtual std::unique_ptr<T> CreateDefault() = 0;
};

template <class T>
class BaseUserDataModelFactory : public IModelFactory<T> {
public:
    std::unique_ptr<T> CreateDefault() override { return std::make_unique<T>(); }
};

// For stores that keep rows in memory. An error is logged; what was not saved stays modified, and is saved together
// with whatever is saved next, or when the game ends.

/// Stores all of them that are new or were modified, or none.
template <class T>
void SaveRows(IDatabaseTableProvider<T>& table, std::span<T* const> rows) {
    Database& connection = table.Connection();
    if (connection.IsSealed()) return;
    auto save = [&table](T* row) {
        int stored = row->Id == 0 ? table.Insert(*row) : table.Update(*row);
        if (!stored) throw DatabaseError("a row could not be stored");
    };
    try {
        connection.InTransaction([&] {
            std::vector<T*> changed;
            std::ranges::copy_if(rows, std::back_inserter(changed),
                                 [](const T* row) { return row->Id == 0 || row->IsModified; });
            for (T* row : changed) connection.NoteUnsaved(*row, [save, row] { save(row); }); // the first may fail
            for (T* row : changed) save(row);
        });
    } catch (const std::exception&) {
        Logger::LogException(std::current_exception(), "Cannot save BaseUserData");
    }
}
template <class T>
void SaveRows(IDatabaseTableProvider<T>& table, const Rows<T>& rows) {
    std::vector<T*> all;
    for (const auto& row : rows) all.push_back(row.get());
    SaveRows(table, std::span<T* const>(all));
}
template <class T>
void SaveRow(IDatabaseTableProvider<T>& table, T& row) {
    T* one = &row;
    SaveRows(table, std::span<T* const>(&one, 1));
}
/// The only one of its table, which keeps its Id, also 0.
template <class T>
void SaveOnlyRow(IDatabaseTableProvider<T>& table, T& row) {
    Database& connection = table.Connection();
    if (connection.IsSealed() || !row.IsModified) return;
    auto save = [&table, &row] {
        if (!table.Update(row)) throw DatabaseError("a row could not be stored");
    };
    connection.NoteUnsaved(row, save);
    try {
        save();
    } catch (const std::exception&) {
        Logger::LogException(std::current_exception(), "Cannot save BaseUserData");
    }
}
