// Tables of stored rows: one for each class of rows, named like the class, with one column for each described field.
//
//     Table<LevelProgressModel> levels(database);
//     levels.Create();                                                   // when it is missing
//     row.Id = levels.Insert(row);
//     auto best = levels.Where(Column("Kitchen") == kitchen && Column("Stars") > 1).OrderBy("Level").First();
//
// Each query gives new objects. Without an order, rows come by ascending Id.
#pragma once
#include "engine/data/database.h"

#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

class RecordFields;
template <class Record>
const RecordFields& FieldsOf();

/// What rows must fulfil: comparisons of columns with values, joined by && and ||.
struct Condition {
    std::string Text;
    std::vector<DatabaseValue> Values;
    std::vector<std::string> Columns;
};
Condition operator&&(Condition a, const Condition& b);
Condition operator||(Condition a, const Condition& b);

class Column {
public:
    explicit Column(const char* name) : _name(name) {}
    /// Only the bits that are set in `mask`: (Column("Types") & ConfigType::Shop) != 0
    Column operator&(const DatabaseValue& mask) const;

    // None is equal to none.
    Condition operator==(const DatabaseValue& value) const { return Compare("IS", value); }
    Condition operator!=(const DatabaseValue& value) const { return Compare("IS NOT", value); }
    Condition operator<(const DatabaseValue& value) const { return Compare("<", value); }
    Condition operator>(const DatabaseValue& value) const { return Compare(">", value); }
    Condition operator<=(const DatabaseValue& value) const { return Compare("<=", value); }
    Condition operator>=(const DatabaseValue& value) const { return Compare(">=", value); }

private:
    Condition Compare(const char* how, const DatabaseValue& value) const;

    const char* _name;
    std::optional<DatabaseValue> _mask;
};

/// A table of rows of any class: what Table and Query do behind their types.
class RowTable {
public:
    struct Selection {
        Condition Where;
        std::string Order;
        int Limit = -1;
    };

    RowTable(Database& database, const RecordFields& fields);

    std::vector<std::string> Columns() const;
    void Create();
    int Insert(DatabaseModel& model, const void* row);
    int InsertOrReplace(DatabaseModel& model, const void* row);
    int Delete(int id);
    int DeleteAll();

    void Add(Selection& selection, const Condition& condition) const;
    void AddOrder(Selection& selection, const char* column, bool isDescending) const;
    int Count(const Selection& selection) const;
    /// `newRow` makes the object that is filled next.
    void Read(const Selection& selection, const std::function<void*()>& newRow) const;

private:
    struct Content {
        std::vector<std::string> Columns; // all but the Id
        std::vector<DatabaseValue> Values;
    };
    Content ContentOf(const void* row) const;
    int Save(DatabaseModel& model, const std::string& statement, const Content& content);
    void Require(std::string_view column) const;

    Database* _database;
    const RecordFields* _fields;
};

template <class Row>
class Query {
public:
    explicit Query(const RowTable& table) : _table(table) {}

    /// Several conditions must all hold.
    Query& Where(const Condition& condition) {
        _table.Add(_selection, condition);
        return *this;
    }
    /// Rows that are equal in the first order follow the next one.
    Query& OrderBy(const char* column) {
        _table.AddOrder(_selection, column, false);
        return *this;
    }
    Query& OrderByDescending(const char* column) {
        _table.AddOrder(_selection, column, true);
        return *this;
    }
    /// At most so many rows.
    Query& Take(int limit) {
        _selection.Limit = limit;
        return *this;
    }

    int Count() const { return _table.Count(_selection); }
    /// Null when there is none.
    std::unique_ptr<Row> First() const {
        std::vector<std::unique_ptr<Row>> rows = Query(*this).Take(1).All();
        return rows.empty() ? nullptr : std::move(rows.front());
    }
    std::vector<std::unique_ptr<Row>> All() const {
        std::vector<std::unique_ptr<Row>> rows;
        _table.Read(_selection, [&]() -> void* { return rows.emplace_back(std::make_unique<Row>()).get(); });
        for (auto& row : rows) row->IsModified = false;
        return rows;
    }

private:
    RowTable _table;
    RowTable::Selection _selection;
};

template <class Row>
class Table {
public:
    explicit Table(Database& database) : _table(database, FieldsOf<Row>()) {}

    /// Names of the stored table's columns; empty when there is no table.
    std::vector<std::string> Columns() const { return _table.Columns(); }
    /// Makes the table and its unique indexes when they are missing. An existing table is never altered.
    void Create() { _table.Create(); }

    /// Stores a new row, and gives it its Id, which is returned.
    int Insert(Row& row) { return _table.Insert(row, &row); }
    /// Stores the row under its Id, also under 0, in place of that row and of those that are equal in a unique column.
    /// Gives the number of stored rows.
    int InsertOrReplace(Row& row) { return _table.InsertOrReplace(row, &row); }
    // These give the number of deleted rows.
    int Delete(const Row& row) { return _table.Delete(row.Id); }
    int DeleteAll() { return _table.DeleteAll(); }

    Query<Row> Rows() const { return Query<Row>(_table); }
    Query<Row> Where(const Condition& condition) const { return Rows().Where(condition); }

private:
    RowTable _table;
};
