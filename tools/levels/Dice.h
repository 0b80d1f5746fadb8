/*
 * Turns a fixed seed into throws, and since each helper goes through the call operator, the order
 * of calls decides what comes out: one throw more shifts those after it.
 */
#pragma once

#include <cstdint>
#include <random>
#include <utility>
#include <vector>

namespace LevelTools {

// The same throws on every machine.
class Dice {
 public:
  explicit Dice(std::uint64_t seed) : _random(seed) {}

  // 0 to count - 1.
  int operator()(int count) { return static_cast<int>(_random() % static_cast<std::uint64_t>(count)); }
  int Between(int least, int most) { return least + (*this)(most - least + 1); }
  bool Chance(int percent) { return (*this)(100) < percent; }
  template <class T>
  const T& Pick(const std::vector<T>& from) {
    // An empty list would mean a division by zero in the throw.
    return from[static_cast<std::size_t>((*this)(static_cast<int>(from.size())))];
  }
  template <class T>
  void Shuffle(std::vector<T>& items) {
    for (std::size_t i = items.size(); i > 1; --i) {
      std::swap(items[i - 1], items[static_cast<std::size_t>((*this)(static_cast<int>(i)))]);
    }
  }

 private:
  std::mt19937_64 _random;
};

}  // namespace LevelTools
