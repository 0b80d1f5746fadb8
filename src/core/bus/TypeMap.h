#pragma once

#include <typeinfo>
#include <utility>
#include <vector>

namespace QuillonCore {

// Values by type, in the order of their first adding. Few types are in use, so a search through addresses
// is faster than hashing; within one program a type has one address.
template <class Value>
class TypeMap {
 public:
  using Entry = std::pair<const std::type_info*, Value>;

  const Value* Find(const std::type_info& type) const {
    for (const Entry& entry : _entries) {
      if (entry.first == &type) {
        return &entry.second;
      }
    }
    return nullptr;
  }
  Value* Find(const std::type_info& type) { return const_cast<Value*>(std::as_const(*this).Find(type)); }

  Value& operator[](const std::type_info& type) {
    Value* value = Find(type);
    return value ? *value : _entries.emplace_back(&type, Value()).second;
  }
  void Remove(const std::type_info& type) {
    std::erase_if(_entries, [&](const Entry& entry) { return entry.first == &type; });
  }
  void Clear() { _entries.clear(); }

  auto begin() const { return _entries.begin(); }
  auto end() const { return _entries.end(); }

 private:
  std::vector<Entry> _entries;
};

}  // namespace QuillonCore
