#pragma once

#include <string>
#include <vector>

#include "engine/base/Errors.h"
#include "engine/base/OrderedMap.h"

namespace Corvanto::Core {

// The stored forms of a map: two parallel lists, with their names and what happens when they don't fit.
// A key without a value is an error; two empty lists, or one, are an empty map.
struct KeyValueLists {
  static constexpr const char* keysName = "keys";
  static constexpr const char* valuesName = "values";
  static constexpr bool laterEntryWins = false;  // of two with the same key; otherwise an error
  // False: nothing is taken over.
  static bool Check(std::size_t keys, std::size_t values) {
    if (keys == 0 || values == 0) {
      return false;
    }
    if (values < keys) {
      throw Engine::OutOfRangeError("index");
    }
    return true;
  }
};

// The lists must be equally long.
struct EqualKeyValueLists : KeyValueLists {
  static bool Check(std::size_t keys, std::size_t values) {
    if (keys != values) {
      throw Engine::Error("There are " + std::to_string(keys) + " keys and " + std::to_string(values) +
                          " values after deserialization. Make sure that both key and value types are "
                          "serializable.");
    }
    return true;
  }
};

// A map that records keep as two lists. Its JSON form stands in SerializableDictionaryJson.h.
template <class TKey, class TValue, class Form = KeyValueLists>
class SerializableDictionary : public Engine::OrderedMap<TKey, TValue> {
 public:
  using StoredForm = Form;
  using Engine::OrderedMap<TKey, TValue>::OrderedMap;

  std::vector<TKey> keys;
  std::vector<TValue> values;

  void OnBeforeSerialize() {
    keys.clear();
    values.clear();
    for (const auto& [key, value] : *this) {
      keys.push_back(key);
      values.push_back(value);
    }
  }
  void OnAfterDeserialize() {
    this->clear();
    if (!Form::Check(keys.size(), values.size())) {
      return;
    }
    for (std::size_t i = 0; i < keys.size(); ++i) {
      if (Form::laterEntryWins) {
        (*this)[keys[i]] = values[i];
      } else if (!this->emplace(keys[i], values[i]).second) {
        throw Engine::ArgumentError("An item with the same key has already been added.");
      }
    }
  }
};

}  // namespace Corvanto::Core
