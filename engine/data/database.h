// The player's save: one SQLite file with one connection, which everybody shares. Stored rows are read and written
// through table.h; plain SQL serves migrations and importers.
//
//     database.InTransaction([&] {                   // saved together or, when an exception leaves it, not at all
//         wallet.Save();
//         progress.Save();
//     });
//     DatabaseReader rows = database.Select("SELECT Amount FROM Wallet WHERE CurrencyType = ?", {CurrencyType::Gems});
//     while (rows.Next()) total += rows.Value("Amount").AsWhole();
//
// A power cut never damages the file; what was saved in its last seconds may be missing unless Flush was called.
#pragma once
#include "engine/data/stored_row.h"

#include <cstdint>
#include <functional>
#include <memory>
#include <stdexcept>
#include <string>
#include <string_view>
#include <type_traits>
#include <variant>
#include <vector>

class DateTime;
namespace SQLite {
class Database;
class Statement;
} // namespace SQLite

/// Tells the statement and what is wrong with it.
class DatabaseError : public std::runtime_error {
public:
    using std::runtime_error::runtime_error;
};

/// The disk is full, failing or locked: the statement may work another time.
class DiskError : public DatabaseError {
public:
    using DatabaseError::DatabaseError;
};

/// A name of a table or a column, as it stands in a statement.
std::string Quoted(std::string_view name);

/// What stands in one column of one row, or is bound to a question mark of a statement.
class DatabaseValue {
public:
    DatabaseValue() = default; // none
    template <class Number>
        requires std::is_integral_v<Number> || std::is_enum_v<Number>
    DatabaseValue(Number number) : _value(static_cast<int64_t>(number)) {}
    DatabaseValue(double number) : _value(number) {}
    DatabaseValue(std::string text) : _value(std::move(text)) {}
    DatabaseValue(const char* text) : _value(std::string(text)) {}
    DatabaseValue(const DateTime& date);

    bool IsNone() const { return std::holds_alternative<std::monostate>(_value); }
    bool IsWhole() const { return std::holds_alternative<int64_t>(_value); }
    bool IsFraction() const { return std::holds_alternative<double>(_value); }
    // Each fails when the value is of another kind; a whole number may be read as a fraction.
    int64_t AsWhole() const;
    double AsFraction() const;
    /// Any value as text; empty for none.
    std::string AsText() const;
    /// "none" for what is no date.
    DateTime AsDate() const;

    bool operator==(const DatabaseValue&) const = default;

private:
    friend class Database;
    std::variant<std::monostate, int64_t, double, std::string> _value;
};

/// The rows that a statement gives, one after the other.
class DatabaseReader {
public:
    /// Goes to the first row, then to the next one; false after the last.
    bool Next();

    size_t ColumnCount() const;
    std::string ColumnName(size_t position) const;
    DatabaseValue Value(size_t position) const;
    /// Fails when there is no such column.
    DatabaseValue Value(const std::string& column) const;

private:
    friend class Database;
    explicit DatabaseReader(std::shared_ptr<SQLite::Statement> statement) : _statement(std::move(statement)) {}
    std::shared_ptr<SQLite::Statement> _statement;
};

class Database {
public:
    /// Opens the file, or makes it.
    explicit Database(const std::string& path);
    Database(const Database&) = delete;
    Database& operator=(const Database&) = delete;
    ~Database();

    /// Transactions may stand in each other: an inner one that fails undoes its own changes only. Rows that were saved
    /// in one that is undone count as modified again.
    void InTransaction(const std::function<void()>& changes);
    /// The same for a step of the game, which goes on in any case: the changes always run, an error is logged, and what
    /// could not be saved now is saved later.
    void SaveTogether(std::string_view what, const std::function<void()>& changes) noexcept;

    /// Runs one statement; gives the number of rows that it changed.
    int Execute(const std::string& statement, const std::vector<DatabaseValue>& values = {});
    /// The Id of the latest new row.
    int64_t LastId() const;
    DatabaseReader Select(const std::string& statement, const std::vector<DatabaseValue>& values = {});
    /// Runs all statements of a text, and gives the first value of every row that they answer with. When one fails, a
    /// transaction that the text has begun is undone.
    std::vector<std::string> ExecuteAll(const std::string& statements);

    /// Waits until everything that was saved is on the disk. The application calls it when it is paused and while a
    /// scene loads; then hardly any save has to wait itself. Fails when somebody still reads an old state of the file.
    void Flush();
    /// Tries again to save what could not be saved before. False when that is still impossible.
    bool CatchUp() noexcept;
    /// From now on no row is saved any more: the progress was wiped, and the program is about to end.
    void Seal();
    bool IsSealed() const { return _isSealed; }

    /// Since it was opened. While nobody has anything to save or to look up, a frame adds none.
    int64_t StatementCount() const { return _statementCount; }

    /// For tables: notes a row before it is saved, in case the transaction is undone.
    void Remember(DatabaseModel& row);
    /// For stores, before they save a row: when it is not saved in the end, each later transaction, Flush and CatchUp
    /// call `save`, for as long as the row lives.
    void NoteUnsaved(DatabaseModel& row, std::function<void()> save);

private:
    struct SavedRow {
        Ref<DatabaseModel> Row;
        int Id;
    };
    struct UnsavedRow {
        Ref<DatabaseModel> Row;
        std::function<void()> Save;
    };
    void SaveRest();
    void RequireTransaction(const std::string& statement) const;
    void UndoRows(size_t count);

    std::unique_ptr<SQLite::Database> _file;
    int _openTransactions = 0;
    std::vector<SavedRow> _savedRows; // in the open transactions
    std::vector<UnsavedRow> _unsavedRows;
    bool _isSealed = false;
    int64_t _statementCount = 0;
};
