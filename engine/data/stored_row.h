// What every row of the database has, and columns that know when they were changed.
//
//     struct CurrencyWalletModel : DatabaseModel {
//         ::CurrencyType CurrencyType = ::CurrencyType::None;      // a key: setting it saves nothing
//         Tracked<int> Amount{this};                               // a new amount marks the row as modified
//         void Describe(auto& field) {
//             DatabaseModel::Describe(field);
//             field("CurrencyType", CurrencyType, Unique);
//             field("Amount", Amount);
//         }
//     };
#pragma once
#include "engine/base/life.h"

#include <utility>

struct DatabaseModel : Living {
    int Id = 0;             // 0: never stored
    bool IsModified = true; // differs from what is stored

    DatabaseModel() = default;
    void Describe(auto& field) { field("Id", Id); }
};

/// A column's value. It belongs to its row, so rows with such columns cannot be copied.
template <class T>
class Tracked {
public:
    explicit Tracked(DatabaseModel* row, T value = T()) : _value(std::move(value)), _row(row) {}
    Tracked(const Tracked&) = delete;

    const T& Get() const { return _value; }
    operator const T&() const { return _value; }
    const T* operator->() const { return &_value; }
    bool operator==(const T& value) const { return _value == value; }
    bool operator==(const Tracked& other) const { return _value == other._value; }

    /// Marks the row as modified when the value is another one.
    Tracked& operator=(T value) {
        if (!(_value == value)) {
            _value = std::move(value);
            _row->IsModified = true;
        }
        return *this;
    }
    Tracked& operator=(const Tracked& other) { return *this = T(other._value); }
    Tracked& operator+=(const T& value) { return *this = T(_value + value); }
    Tracked& operator-=(const T& value) { return *this = T(_value - value); }

private:
    T _value; // first: readers and writers of records see a plain T
    DatabaseModel* _row;
};

template <class T>
struct StoredAs;
template <class T>
struct StoredAs<Tracked<T>> {
    using Type = T;
};
