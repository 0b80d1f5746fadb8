#pragma once

#include <iterator>
#include <utility>

#include "core/utilities/Globals.h"
#include "engine/base/Errors.h"

namespace QuillonCore::Utilities::Extensions {

class CollectionExtensions {
 public:
  template <class Sequence>
  static bool IsNullOrEmpty(const Sequence& sequence) {
    return std::begin(sequence) == std::end(sequence);
  }

  // OutOfRangeError when the list is empty.
  template <class List>
  static auto& Random(List& list) {
    if (std::empty(list)) {
      throw Engine::OutOfRangeError("index");
    }
    return *std::next(std::begin(list), Globals::Random::Range(0, static_cast<int>(std::size(list))));
  }
  template <class List>
  static auto& RandomElement(List& list) {
    return Random(list);
  }

  // One draw for each place from the last down to the second.
  template <class List>
  static void Shuffle(List& list) {
    for (int n = static_cast<int>(std::size(list)); n > 1; --n) {
      const int k = Globals::Random::Range(0, n);
      using std::swap;
      swap(list[k], list[n - 1]);
    }
  }

  // The same keys, each value passed through `convert`: ConvertValues<OrderedMap<std::string, int>>(texts,
  // ToInt).
  template <class Result, class Map, class Converter>
  static Result ConvertValues(const Map& map, Converter convert) {
    Result result;
    for (const auto& [key, value] : map) {
      result.emplace(key, convert(value));
    }
    return result;
  }

  // Both maps in a new one; where both have a key, `combine(first, second)` decides.
  template <class Map, class Combiner>
  static Map Combine(const Map& first, const Map& second, Combiner combine) {
    Map result = first;
    for (const auto& [key, value] : second) {
      auto found = result.find(key);
      if (found == result.end()) {
        result.emplace(key, value);
      } else {
        found->second = combine(std::as_const(found->second), value);
      }
    }
    return result;
  }

  // Writes every entry of the second map into the first.
  template <class Map, class Other>
  static void MergeFrom(Map& map, const Other& other) {
    for (const auto& [key, value] : other) {
      map[key] = value;
    }
  }
};

}  // namespace QuillonCore::Utilities::Extensions
