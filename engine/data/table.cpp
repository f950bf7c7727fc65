/*
 * Translates between described records and SQLite: fields become columns, records become bound
 * values, and result rows are written back into records field by field. Column and the operators
 * && and || build a Condition, whose values must stand in the order of the question marks in its
 * text. Add and AddOrder check column names against the record's fields and gather everything in a
 * Selection, which Count and Read turn into a SELECT. Inserts and replacements take their columns
 * from ContentOf and run through Save, which also updates the model's state. On a sealed database,
 * inserting, replacing and deleting do nothing and return 0.
 */
#include "engine/data/table.h"

#include "engine/base/dates.h"
#include "engine/base/log.h"
#include "engine/base/records.h"
#include "engine/base/type_names.h"

namespace {

/// In a query. SQLite takes a name in quotes for a text when the table, maybe of another release, has no such column.
std::string ColumnOnly(std::string_view name) { return fmt::format("[{}]", name); }

/// What the column itself holds: an optional field is one that may be none.
const ValueType& ColumnType(const Field& field) {
    return field.Type->Kind == ValueKind::Optional ? field.Type->Element() : *field.Type;
}

const char* SqlTypeOf(const Field& field) {
    const ValueType& type = ColumnType(field);
    switch (type.Kind) {
    case ValueKind::Bool:
    case ValueKind::Enumeration: return "integer";
    case ValueKind::Whole: return type.Size == sizeof(int64_t) ? "bigint" : "integer";
    case ValueKind::Fraction: return "float";
    case ValueKind::Text: return "varchar";
    case ValueKind::Date: return "datetime";
    default: break;
    }
    // Create meets this while it still collects the columns, before its transaction, so a record
    // with such a field gets no table at all.
    throw std::logic_error(fmt::format("the field {} cannot be a column: {}", field.Name, TypeName(*type.Type)));
}

DatabaseValue ValueOf(const ValueType& type, const void* value) {
    switch (type.Kind) {
    case ValueKind::Bool: return *static_cast<const bool*>(value);
    case ValueKind::Text: return *static_cast<const std::string*>(value);
    case ValueKind::Date: return *static_cast<const DateTime*>(value);
    case ValueKind::Fraction:
        return type.Size == sizeof(float) ? *static_cast<const float*>(value) : *static_cast<const double*>(value);
    case ValueKind::Optional: {
        // The const is cast away only because Inside takes a mutable pointer. A null result means
        // none and is stored as NULL.
        const void* inside = type.Inside(const_cast<void*>(value)); // only looks
        return inside ? ValueOf(type.Element(), inside) : DatabaseValue();
    }
    default: return ReadNumber(type, value);
    }
}

/// False when the value does not fit; the row then keeps what its constructor gave it, and an optional one is none.
bool SetValue(const ValueType& type, void* value, const DatabaseValue& stored) {
    switch (type.Kind) {
    case ValueKind::Text: *static_cast<std::string*>(value) = stored.AsText(); return true;
    case ValueKind::Date: *static_cast<DateTime*>(value) = stored.AsDate(); return true;
    case ValueKind::Optional:
        // Cleared first, so that a stored NULL leaves none whatever the constructor put there.
        // Otherwise Make supplies the element to fill, and it is cleared again when the value does
        // not fit.
        type.Clear(value);
        if (stored.IsNone() || SetValue(type.Element(), type.Make(value), stored)) return true;
        type.Clear(value);
        return false;
    default: break;
    }
    // Texts and dates are refused for numeric fields, while NULL counts as 0, or false for a bool.
    if (!stored.IsNone() && !stored.IsWhole() && !stored.IsFraction()) return false;
    double fraction = stored.IsNone() ? 0 : stored.AsFraction();
    if (type.Kind == ValueKind::Fraction) {
        if (type.Size == sizeof(float))
            *static_cast<float*>(value) = static_cast<float>(fraction);
        else
            *static_cast<double*>(value) = fraction;
        return true;
    }
    // Converting a double beyond the range of int64_t, about 9.2e18, is undefined, so larger
    // fractions are refused before the cast. Smaller ones lose their decimals: 3.7 becomes 3.
    if (!stored.IsWhole() && std::abs(fraction) > 1e18) return false;
    // Whole numbers do not take the way through double, which is exact only up to 2^53.
    int64_t number = stored.IsWhole() ? stored.AsWhole() : static_cast<int64_t>(fraction);
    if (type.Kind != ValueKind::Bool) return WriteNumber(type, value, number);
    *static_cast<bool*>(value) = number != 0;
    return true;
}

} // namespace

// ---- Conditions

static Condition Joined(Condition a, const char* word, const Condition& b) {
    // The parentheses keep the grouping of the C++ expression: (a || b) && c becomes ((a OR b) AND
    // c), although AND binds tighter in SQL.
    a.Text = fmt::format("({} {} {})", a.Text, word, b.Text);
    // Values are bound by position, so those of a must come before those of b, just as their texts
    // do.
    a.Values.insert(a.Values.end(), b.Values.begin(), b.Values.end());
    a.Columns.insert(a.Columns.end(), b.Columns.begin(), b.Columns.end());
    return a;
}
Condition operator&&(Condition a, const Condition& b) { return Joined(std::move(a), "AND", b); }
Condition operator||(Condition a, const Condition& b) { return Joined(std::move(a), "OR", b); }

Column Column::operator&(const DatabaseValue& mask) const {
    Column masked(_name);
    masked._mask = mask;
    return masked;
}

Condition Column::Compare(const char* how, const DatabaseValue& value) const {
    // The mask's question mark stands first, and so does its value: (Column("Types") & 4) != 0
    // gives "([Types] & ?) IS NOT ?" with the values 4 and 0.
    if (_mask) return {fmt::format("({} & ?) {} ?", ColumnOnly(_name), how), {*_mask, value}, {_name}};
    return {fmt::format("{} {} ?", ColumnOnly(_name), how), {value}, {_name}};
}

// ---- The table

RowTable::RowTable(Database& database, const RecordFields& fields) : _database(&database), _fields(&fields) {}

std::vector<std::string> RowTable::Columns() const {
    std::vector<std::string> names;
    // The table's name is a bound value here, not an identifier, and therefore goes in without
    // quotes.
    DatabaseReader columns = _database->Select("SELECT name FROM pragma_table_info(?)", {_fields->Name()});
    while (columns.Next()) names.push_back(columns.Value(0).AsText());
    return names;
}

void RowTable::Create() {
    std::string columns;
    for (const Field& field : *_fields) {
        if (field.Marks & NotStored) continue;
        if (!columns.empty()) columns += ", ";
        if (std::string_view(field.Name) == "Id")
            columns += "\"Id\" integer primary key autoincrement not null";
        else
            columns += Quoted(field.Name) + " " + SqlTypeOf(field);
    }
    const std::string& table = _fields->Name();
    _database->InTransaction([&] {
        _database->Execute(fmt::format("CREATE TABLE IF NOT EXISTS {} ({})", Quoted(table), columns));
        for (const Field& field : *_fields)
            if (field.Marks & Unique)
                _database->Execute(fmt::format("CREATE UNIQUE INDEX IF NOT EXISTS {} ON {} ({})",
                                               Quoted(table + "_" + field.Name), Quoted(table), Quoted(field.Name)));
    });
}

// Columns and Values run in parallel, and the names are already quoted for pasting into a
// statement. The Id is left out because Insert lets SQLite choose it and InsertOrReplace adds it
// itself.
RowTable::Content RowTable::ContentOf(const void* row) const {
    Content content;
    for (const Field& field : *_fields) {
        if ((field.Marks & NotStored) || std::string_view(field.Name) == "Id") continue;
        content.Columns.push_back(Quoted(field.Name));
        content.Values.push_back(ValueOf(*field.Type, field.In(row)));
    }
    return content;
}

int RowTable::Save(DatabaseModel& model, const std::string& statement, const Content& content) {
    int count = _database->Execute(statement, content.Values);
    // With no row changed the model stays modified and is not remembered. InsertOrReplace relies
    // on this 0 to go on from its UPDATE to an INSERT.
    if (!count) return 0;
    _database->Remember(model);
    model.IsModified = false;
    return count;
}

static std::string InsertStatement(const char* how, const std::string& table, const std::vector<std::string>& columns) {
    // SQLite accepts no empty column list, so a record with nothing but an Id needs this form.
    if (columns.empty()) return fmt::format("{} INTO {} DEFAULT VALUES", how, table);
    std::string marks = "?";
    for (size_t i = 1; i < columns.size(); i++) marks += ", ?";
    return fmt::format("{} INTO {} ({}) VALUES ({})", how, table, fmt::join(columns, ", "), marks);
}

int RowTable::Insert(DatabaseModel& model, const void* row) {
    if (_database->IsSealed()) return 0;
    Content content = ContentOf(row);
    Save(model, InsertStatement("INSERT", Quoted(_fields->Name()), content.Columns), content);
    // Any Id the model had before is ignored and overwritten. LastId must be read before another
    // insert runs.
    return model.Id = static_cast<int>(_database->LastId());
}

int RowTable::InsertOrReplace(DatabaseModel& model, const void* row) {
    if (_database->IsSealed()) return 0;
    std::string table = Quoted(_fields->Name());
    Content content = ContentOf(row);
    // The Id goes last, where it serves both statements: it fills the WHERE of the UPDATE, and
    // then the "Id" column that is appended for the INSERT.
    content.Values.emplace_back(model.Id);
    // An existing row keeps what stands in the columns of other releases.
    if (!content.Columns.empty()) {
        // The separator carries the marks: columns "A" and "B" give "A" = ?, "B" = ?, the last
        // mark coming from the format. OR REPLACE removes other rows that clash in a unique
        // column.
        std::string changes = fmt::format("{} = ?", fmt::join(content.Columns, " = ?, "));
        if (int count =
                Save(model, fmt::format("UPDATE OR REPLACE {} SET {} WHERE \"Id\" = ?", table, changes), content))
            return count;
    }
    content.Columns.emplace_back("\"Id\"");
    return Save(model, InsertStatement("INSERT OR REPLACE", table, content.Columns), content);
}

int RowTable::Delete(int id) {
    if (_database->IsSealed()) return 0;
    return _database->Execute(fmt::format("DELETE FROM {} WHERE \"Id\" = ?", Quoted(_fields->Name())), {id});
}

int RowTable::DeleteAll() {
    if (_database->IsSealed()) return 0;
    // The autoincrement counter survives this, so new rows do not start again at 1.
    return _database->Execute("DELETE FROM " + Quoted(_fields->Name()));
}

// ---- Queries

void RowTable::Require(std::string_view column) const {
    const Field* field = _fields->Find(column);
    if (!field || (field->Marks & NotStored))
        throw std::logic_error(fmt::format("{} has no column \"{}\"", _fields->Name(), column));
}

void RowTable::Add(Selection& selection, const Condition& condition) const {
    // All names are checked before the selection changes, so a wrong one throws and leaves it as
    // it was.
    for (const std::string& column : condition.Columns) Require(column);
    selection.Where = selection.Where.Text.empty() ? condition : std::move(selection.Where) && condition;
}

void RowTable::AddOrder(Selection& selection, const char* column, bool isDescending) const {
    Require(column);
    // The trailing comma is meant for Read, which puts "Id" behind it: "[Level] DESC, " becomes
    // ORDER BY [Level] DESC, "Id".
    selection.Order += ColumnOnly(column) + (isDescending ? " DESC, " : ", ");
}

static std::string WhereText(const Condition& condition) {
    return condition.Text.empty() ? std::string() : " WHERE " + condition.Text;
}

int RowTable::Count(const Selection& selection) const {
    // The limit belongs to the inner query, since count(*) itself yields a single row: ten matches
    // with Take(3) count as 3. The default of -1 means no limit to SQLite.
    std::string statement = fmt::format("SELECT count(*) FROM (SELECT 1 FROM {}{} LIMIT {})", Quoted(_fields->Name()),
                                        WhereText(selection.Where), selection.Limit);
    DatabaseReader rows = _database->Select(statement, selection.Where.Values);
    rows.Next();
    return static_cast<int>(rows.Value(0).AsWhole());
}

void RowTable::Read(const Selection& selection, const std::function<void*()>& newRow) const {
    // The Id comes last in the order, so rows that are equal in the others still have a fixed
    // sequence.
    std::string statement = fmt::format("SELECT * FROM {}{} ORDER BY {}\"Id\" LIMIT {}", Quoted(_fields->Name()),
                                        WhereText(selection.Where), selection.Order, selection.Limit);
    DatabaseReader rows = _database->Select(statement, selection.Where.Values);
    std::vector<const Field*> fields; // of the table's columns; null for one that the class lacks
    fields.reserve(rows.ColumnCount());
    // Fields are matched by name, once per query, because the stored table may order its columns
    // differently. A field without a column keeps its constructor's value.
    for (size_t i = 0; i < rows.ColumnCount(); i++) fields.push_back(_fields->Find(rows.ColumnName(i)));
    while (rows.Next()) {
        void* row = newRow();
        for (size_t i = 0; i < fields.size(); i++) {
            const Field* field = fields[i];
            if (!field || (field->Marks & NotStored)) continue;
            DatabaseValue stored = rows.Value(i);
            // One value that does not fit costs a warning, not the row: the remaining columns are
            // still read. Writing goes straight to the field's memory, past the assignment of
            // Tracked.
            if (!SetValue(*field->Type, field->In(row), stored))
                Log::Warning(fmt::format("{}.{} cannot hold \"{}\" of the database", _fields->Name(), field->Name,
                                         stored.AsText()));
        }
    }
}
