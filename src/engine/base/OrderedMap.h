/*
 * Keeps the entries in a linked list, which gives the order and the fixed addresses, and adds a
 * hash index from key to list position once there are more than eight. The lookups, insertions and
 * erasing by key go through find, which walks the list or asks the index if there is one. The
 * index holds references to the keys inside the list's nodes, so both must change together: a new
 * entry enters the list first, and an erased one leaves the index first.
 */
#pragma once

#include <functional>
#include <initializer_list>
#include <list>
#include <memory>
#include <unordered_map>
#include <utility>

#include "engine/base/Errors.h"

namespace Engine {

// A map that keeps the order of inserting, with the interface of the standard maps. Look-up, inserting and
// erasing take constant time; references to values stay good until their entry is erased.
template <class Key, class Value, class Hash = std::hash<Key>>
class OrderedMap {
 public:
  using key_type = Key;
  using mapped_type = Value;
  using value_type = std::pair<const Key, Value>;
  using Entries = std::list<value_type>;
  using iterator = typename Entries::iterator;
  using const_iterator = typename Entries::const_iterator;
  using size_type = std::size_t;

  OrderedMap() = default;
  // Of entries with the same key the first one counts, since insert leaves an existing entry
  // alone.
  OrderedMap(std::initializer_list<value_type> entries) {
    for (const value_type& entry : entries) {
      insert(entry);
    }
  }
  // The index can't be copied along: its references and iterators point into the other map's list.
  OrderedMap(const OrderedMap& other) : _entries(other._entries) { BuildIndex(); }
  // Moving a list keeps its nodes where they are, so the index that moves along still fits.
  OrderedMap(OrderedMap&& other) noexcept
      : _entries(std::move(other._entries)), _index(std::move(other._index)) {
    other.clear();
  }
  // The argument is already a copy or a moved map, so a copy that throws leaves this one
  // untouched, and assigning a map to itself works. Swapped lists keep their iterators valid, so
  // each index still fits its list.
  OrderedMap& operator=(OrderedMap other) noexcept {
    _entries.swap(other._entries);
    _index.swap(other._index);
    return *this;
  }

  iterator begin() { return _entries.begin(); }
  iterator end() { return _entries.end(); }
  const_iterator begin() const { return _entries.begin(); }
  const_iterator end() const { return _entries.end(); }
  size_type size() const { return _entries.size(); }
  bool empty() const { return _entries.empty(); }

  const_iterator find(const Key& key) const { return const_cast<OrderedMap*>(this)->find(key); }
  iterator find(const Key& key) {
    if (_index) {
      auto found = _index->find(std::cref(key));
      return found == _index->end() ? end() : found->second;
    }
    auto it = begin();
    while (it != end() && !(it->first == key)) {
      ++it;
    }
    return it;
  }
  bool contains(const Key& key) const { return find(key) != end(); }
  size_type count(const Key& key) const { return contains(key) ? 1 : 0; }

  // The value of a key, or nullptr.
  Value* Find(const Key& key) {
    auto it = find(key);
    return it == end() ? nullptr : &it->second;
  }
  const Value* Find(const Key& key) const { return const_cast<OrderedMap*>(this)->Find(key); }

  Value& at(const Key& key) {
    Value* value = Find(key);
    if (!value) {
      // Chosen at compile time by what the key type allows, so that maps whose keys have no text
      // form can use at() too.
      if constexpr (requires { KeyNotFoundError(key); }) {
        throw KeyNotFoundError(key);
      } else if constexpr (requires { std::to_string(key); }) {
        throw KeyNotFoundError(std::to_string(key));
      } else {
        throw KeyNotFoundError("");
      }
    }
    return *value;
  }
  const Value& at(const Key& key) const { return const_cast<OrderedMap*>(this)->at(key); }
  // A missing key is added at the end with a value-initialised value, for example 0 for an int.
  // Use Find to look without adding.
  Value& operator[](const Key& key) { return try_emplace(key).first->second; }

  // Nothing changes when the key is there already.
  template <class... Args>
  std::pair<iterator, bool> try_emplace(const Key& key, Args&&... args) {
    // Returning before anything is built leaves the arguments unused, so a value passed by move
    // stays with the caller.
    if (auto it = find(key); it != end()) {
      return {it, false};
    }
    _entries.emplace_back(std::piecewise_construct, std::forward_as_tuple(key),
                          std::forward_as_tuple(std::forward<Args>(args)...));
    iterator added = std::prev(end());
    if (_index) {
      // Refers to the key in the node and not to the parameter, which may be gone after the call.
      _index->emplace(std::cref(added->first), added);
    } else {
      // The new entry is in the list by now, so the ninth one brings the index into being, with
      // all nine in it.
      BuildIndex();
    }
    return {added, true};
  }
  std::pair<iterator, bool> insert(const value_type& entry) { return try_emplace(entry.first, entry.second); }
  template <class Given>
  std::pair<iterator, bool> emplace(const Key& key, Given&& value) {
    return try_emplace(key, std::forward<Given>(value));
  }
  template <class Given>
  std::pair<iterator, bool> insert_or_assign(const Key& key, Given&& value) {
    // A new key first gets a default value, so Value needs a default constructor. An existing key
    // keeps its place in the order.
    auto result = try_emplace(key);
    result.first->second = std::forward<Given>(value);
    return result;
  }

  iterator erase(const_iterator place) {
    if (_index) {
      // Must come before the node goes, because the index still reads the key stored there.
      _index->erase(std::cref(place->first));
    }
    return _entries.erase(place);
  }
  size_type erase(const Key& key) {
    auto it = find(key);
    if (it == end()) {
      return 0;
    }
    // `key` may be the one inside this very entry, so it must not be read after this call.
    erase(const_iterator(it));
    return 1;
  }
  void clear() {
    _index.reset();
    _entries.clear();
  }

  // Equal when the same entries stand in the same order.
  bool operator==(const OrderedMap& other) const { return _entries == other._entries; }

 private:
  // Compares the keys behind the references with the same == as the walk in find, so both ways
  // agree on what is equal.
  struct SameKey {
    bool operator()(const Key& a, const Key& b) const { return a == b; }
  };
  using Index = std::unordered_map<std::reference_wrapper<const Key>, iterator, Hash, SameKey>;
  static constexpr size_type LargestWithoutIndex = 8;  // walking a few entries is faster than hashing

  void BuildIndex() {
    if (size() <= LargestWithoutIndex) {
      return;
    }
    _index = std::make_unique<Index>();
    for (auto it = begin(); it != end(); ++it) {
      _index->emplace(std::cref(it->first), it);
    }
  }

  Entries _entries;
  // Null until the map first outgrows the walk. It then stays while entries are erased, even below
  // the limit, until clear().
  std::unique_ptr<Index> _index;
};

}  // namespace Engine
