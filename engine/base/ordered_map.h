// A map that keeps the order in which its entries were added, as files and readers of the game rely on it. Made for
// small tables: looking up walks the entries.
#pragma once
#include <algorithm>
#include <initializer_list>
#include <stdexcept>
#include <utility>
#include <vector>

template <class Key, class Value>
class OrderedMap {
public:
    using key_type = Key;
    using mapped_type = Value;
    using value_type = std::pair<Key, Value>;

    OrderedMap() = default;
    OrderedMap(std::initializer_list<value_type> entries) {
        for (const value_type& entry : entries) (*this)[entry.first] = entry.second;
    }

    /// The value of the key; a new one stands last. References end with the next new key, so copy the value in
    /// map["new"] = map["old"] first.
    Value& operator[](const Key& key) {
        if (Value* found = Find(key)) return *found;
        return _entries.emplace_back(key, Value{}).second;
    }
    Value* Find(const Key& key) {
        auto found = Position(key);
        return found == _entries.end() ? nullptr : &found->second;
    }
    const Value* Find(const Key& key) const { return const_cast<OrderedMap*>(this)->Find(key); }
    const Value& At(const Key& key) const {
        if (const Value* found = Find(key)) return *found;
        throw std::out_of_range("a map has no entry for the key asked for");
    }
    bool Contains(const Key& key) const { return Find(key); }
    bool Remove(const Key& key) {
        auto found = Position(key);
        if (found == _entries.end()) return false;
        _entries.erase(found);
        return true;
    }
    void Clear() { _entries.clear(); }

    size_t Count() const { return _entries.size(); }
    bool IsEmpty() const { return _entries.empty(); }
    auto begin() { return _entries.begin(); }
    auto end() { return _entries.end(); }
    auto begin() const { return _entries.begin(); }
    auto end() const { return _entries.end(); }
    bool operator==(const OrderedMap&) const = default;

private:
    auto Position(const Key& key) {
        return std::find_if(_entries.begin(), _entries.end(), [&](const value_type& one) { return one.first == key; });
    }
    std::vector<value_type> _entries;
};
