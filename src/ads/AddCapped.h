#pragma once

#include <concepts>
#include <limits>
#include <type_traits>

namespace Ads {

// Stops at the end of the type's range: a stored sum may be damaged, and a network may report anything.
template <std::signed_integral T>
[[nodiscard]] constexpr T AddCapped(T sum, std::type_identity_t<T> amount) {
  constexpr T Most = std::numeric_limits<T>::max(), Least = std::numeric_limits<T>::min();
  if (amount > 0 && sum > Most - amount) return Most;
  if (amount < 0 && sum < Least - amount) return Least;
  return sum + amount;
}

}  // namespace Ads
