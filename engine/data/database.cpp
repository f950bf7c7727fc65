#include "engine/data/database.h"

#include "engine/base/boundary.h"
#include "engine/base/dates.h"
#include "engine/base/log.h"

#include <SQLiteCpp/Database.h>
#include <SQLiteCpp/Statement.h>
#include <filesystem>
#include <sqlite3.h>

namespace {

[[noreturn]] void Fail(int code, const std::string& text) {
    switch (code & 0xFF) {
    case SQLITE_FULL:
    case SQLITE_IOERR:
    case SQLITE_BUSY:
    case SQLITE_NOMEM: throw DiskError(text);
    default: throw DatabaseError(text);
    }
}

/// Errors of the library become ones that name the statement. Values are bound, so no player's data stands in it.
template <class Call>
auto Told(std::string_view statement, Call&& call) {
    try {
        return call();
    } catch (const SQLite::Exception& error) {
        Fail(error.getErrorCode(), fmt::format("{}, in: {}", error.what(), statement));
    }
}

} // namespace

std::string Quoted(std::string_view name) { return fmt::format("\"{}\"", name); }

// ---- Values

DatabaseValue::DatabaseValue(const DateTime& date) : _value(DatabaseDate(date)) {}

DateTime DatabaseValue::AsDate() const {
    const std::string* text = std::get_if<std::string>(&_value);
    return (text ? ParseDate(*text) : std::nullopt).value_or(DateTime());
}

int64_t DatabaseValue::AsWhole() const {
    if (const int64_t* number = std::get_if<int64_t>(&_value)) return *number;
    throw DatabaseError("a whole number was expected in the database, not \"" + AsText() + "\"");
}

double DatabaseValue::AsFraction() const {
    if (const double* number = std::get_if<double>(&_value)) return *number;
    return static_cast<double>(AsWhole());
}

std::string DatabaseValue::AsText() const {
    if (IsWhole()) return fmt::format("{}", std::get<int64_t>(_value));
    if (IsFraction()) return fmt::format("{}", std::get<double>(_value));
    return IsNone() ? std::string() : std::get<std::string>(_value);
}

// ---- Reading rows

bool DatabaseReader::Next() {
    return Told(_statement->getQuery(), [&] { return _statement->executeStep(); });
}

size_t DatabaseReader::ColumnCount() const { return static_cast<size_t>(_statement->getColumnCount()); }

std::string DatabaseReader::ColumnName(size_t position) const {
    return _statement->getColumnName(static_cast<int>(position));
}

DatabaseValue DatabaseReader::Value(size_t position) const {
    return Told(_statement->getQuery(), [&]() -> DatabaseValue {
        SQLite::Column column = _statement->getColumn(static_cast<int>(position));
        if (column.isNull()) return {};
        if (column.isInteger()) return column.getInt64();
        if (column.isFloat()) return column.getDouble();
        return column.getString();
    });
}

DatabaseValue DatabaseReader::Value(const std::string& column) const {
    return Value(
        Told(_statement->getQuery(), [&] { return static_cast<size_t>(_statement->getColumnIndex(column.c_str())); }));
}

// ---- The file

Database::Database(const std::string& path) {
    Told("opening " + path, [&] {
        constexpr int patienceInMilliseconds = 1000; // while a developer's tool has the file open
        _file = std::make_unique<SQLite::Database>(path, SQLite::OPEN_READWRITE | SQLite::OPEN_CREATE,
                                                   patienceInMilliseconds);
        // SQLite opens a protected file all the same, and the player would play for nothing.
        if (sqlite3_db_readonly(_file->getHandle(), "main") == 1) throw DatabaseError(path + " cannot be written");
        // New rows go to a log beside the file, which needs no waiting for the disk.
        _file->exec("PRAGMA journal_mode = WAL; PRAGMA synchronous = NORMAL;");
    });
}

Database::~Database() = default;

int Database::Execute(const std::string& statement, const std::vector<DatabaseValue>& values) {
    int changesBefore = _file->getTotalChanges();
    DatabaseReader rows = Select(statement, values);
    while (rows.Next()) {
    }
    // A statement that changes no rows would leave the number of an earlier one.
    return _file->getTotalChanges() == changesBefore ? 0 : _file->getChanges();
}

int64_t Database::LastId() const { return _file->getLastInsertRowid(); }

DatabaseReader Database::Select(const std::string& statement, const std::vector<DatabaseValue>& values) {
    RequireTransaction(statement);
    _statementCount++;
    return Told(statement, [&] {
        auto prepared = std::make_shared<SQLite::Statement>(*_file, statement);
        // SQLite itself would take a forgotten value for none.
        if (static_cast<size_t>(prepared->getBindParameterCount()) != values.size())
            throw DatabaseError(fmt::format("{} values were given, in: {}", values.size(), statement));
        int position = 0;
        for (const DatabaseValue& value : values) {
            position++;
            if (auto* whole = std::get_if<int64_t>(&value._value))
                prepared->bind(position, *whole);
            else if (auto* fraction = std::get_if<double>(&value._value))
                prepared->bind(position, *fraction);
            else if (auto* text = std::get_if<std::string>(&value._value))
                prepared->bind(position, *text);
            else
                prepared->bind(position);
        }
        return DatabaseReader(std::move(prepared));
    });
}

std::vector<std::string> Database::ExecuteAll(const std::string& statements) {
    RequireTransaction(statements);
    _statementCount++;
    std::vector<std::string> answers;
    auto addRow = [](void* all, int, char** values, char**) {
        static_cast<std::vector<std::string>*>(all)->emplace_back(values[0] ? values[0] : "");
        return 0;
    };
    char* message = nullptr;
    if (int code = sqlite3_exec(_file->getHandle(), statements.c_str(), addRow, &answers, &message)) {
        std::string reason = message ? message : "out of memory";
        sqlite3_free(message);
        // Whatever is saved from now on would wait for the end of the text's transaction, and be lost.
        if (!_openTransactions && !sqlite3_get_autocommit(_file->getHandle()))
            sqlite3_exec(_file->getHandle(), "ROLLBACK", nullptr, nullptr, nullptr);
        Fail(code, fmt::format("{}, in: {}", reason, statements));
    }
    return answers;
}

// ---- Transactions

void Database::InTransaction(const std::function<void()>& changes) {
    size_t savedBefore = _savedRows.size();
    std::string name = "Level" + std::to_string(_openTransactions);
    Execute(_openTransactions ? "SAVEPOINT " + name : "BEGIN");
    _openTransactions++;
    try {
        if (_openTransactions == 1) SaveRest();
        changes();
        Execute(_openTransactions > 1 ? "RELEASE " + name : "COMMIT");
    } catch (...) {
        _openTransactions--;
        UndoRows(savedBefore);
        if (!sqlite3_get_autocommit(_file->getHandle()))
            ExecuteAll(_openTransactions ? "ROLLBACK TO " + name + "; RELEASE " + name : "ROLLBACK");
        throw;
    }
    _openTransactions--;
    if (_openTransactions) return;
    _savedRows.clear();
    std::erase_if(_unsavedRows, [](const UnsavedRow& one) { return !one.Row || !one.Row->IsModified; });
}

void Database::SaveTogether(std::string_view what, const std::function<void()>& changes) noexcept {
    bool hasRun = false;
    auto run = [&] {
        hasRun = true;
        Guarded(what, changes); // the save follows what the game remembers, also half a step
    };
    Guarded(what, [&] { InTransaction(run); });
    if (!hasRun) run(); // in a transaction that a full disk has undone already
}

void Database::NoteUnsaved(DatabaseModel& row, std::function<void()> save) {
    row.IsModified = true; // also a new one, until it is stored
    std::erase_if(_unsavedRows, [&](const UnsavedRow& one) { return one.Row == &row; });
    _unsavedRows.push_back({&row, std::move(save)});
}

/// One that fails again keeps nobody else from being saved, unless the disk itself refuses: the others would wait for a
/// locked file as long as the first one.
void Database::SaveRest() {
    for (const UnsavedRow& one : _unsavedRows) {
        if (!one.Row || !one.Row->IsModified) continue;
        try {
            one.Save();
        } catch (const DiskError&) {
            return Log::Exception(std::current_exception(), "saving what could not be saved before");
        } catch (const DatabaseError&) {
            Log::Exception(std::current_exception(), "saving what could not be saved before");
        }
    }
}

/// After some errors, such as a full disk, SQLite undoes the whole transaction by itself. Whoever goes on in spite of
/// the error must not save the second half alone.
void Database::RequireTransaction(const std::string& statement) const {
    if (_openTransactions && sqlite3_get_autocommit(_file->getHandle()))
        throw DatabaseError("the transaction has been undone already, in: " + statement);
}

void Database::Remember(DatabaseModel& row) {
    if (_openTransactions) _savedRows.push_back({&row, row.Id});
}

void Database::UndoRows(size_t count) {
    while (_savedRows.size() > count) {
        const SavedRow& saved = _savedRows.back();
        if (DatabaseModel* row = saved.Row.Get()) {
            row->Id = saved.Id;
            row->IsModified = true;
        }
        _savedRows.pop_back();
    }
}

void Database::Flush() {
    if (!_unsavedRows.empty() && !_openTransactions) InTransaction([] {});
    DatabaseReader result = Select("PRAGMA wal_checkpoint(TRUNCATE)");
    result.Next();
    if (result.Value("checkpointed").AsWhole() < result.Value("log").AsWhole())
        throw DatabaseError("what was saved last may not be on the disk yet: somebody reads the database");
}

bool Database::CatchUp() noexcept {
    auto isAllSaved = [this] {
        return std::ranges::none_of(_unsavedRows, [](const UnsavedRow& one) { return one.Row && one.Row->IsModified; });
    };
    if (isAllSaved()) return true;
    try {
        InTransaction([] {});
        return isAllSaved();          // some errors, such as a locked file, leave the transaction open
    } catch (const std::exception&) { // has been logged when it began
        return false;
    }
}

void Database::Seal() {
    ExecuteAll("PRAGMA query_only = ON");
    _unsavedRows.clear();
    _isSealed = true;
}
