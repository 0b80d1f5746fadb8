#pragma once

#include <algorithm>

namespace LoomwickCommon::Extensions {

class ArrayExtensions {
 public:
  template <class List>
  static bool HasNullValues(const List& list) {
    return std::any_of(std::begin(list), std::end(list), [](const auto& item) { return item == nullptr; });
  }

  // Moves what stands from `shifts` on to `destinationIndex`; the last `shifts` elements become empty.
  template <class List>
  static void ShiftLeft(List& list, int shifts, int destinationIndex) {
    std::move(std::begin(list) + shifts, std::end(list), std::begin(list) + destinationIndex);
    std::fill(std::end(list) - shifts, std::end(list), typename List::value_type{});
  }
};

}  // namespace LoomwickCommon::Extensions
