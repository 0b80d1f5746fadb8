/*
 * Holds a number, vector or colour as up to four doubles, so that tweens calculate without knowing
 * the type. Constructors take the value in, As gives it back in the wanted type, and Like brings
 * two values into one shape before Plus and Towards work part by part.
 */
#pragma once

#include <array>
#include <cmath>
#include <concepts>
#include <type_traits>

#include "engine/base/Math.h"

namespace Engine {

template <class T>
concept Number = std::is_arithmetic_v<T>;

// What a tween changes, whatever its type: up to four numbers.
struct TweenValue {
  std::array<double, 4> numbers{};
  // How many of the numbers are in use; the constructors leave the others at 0.
  int count = 1;

  TweenValue() = default;
  template <Number T>
  TweenValue(T x) : numbers{static_cast<double>(x)} {}
  TweenValue(double x, double y) : numbers{x, y}, count(2) {}
  TweenValue(double x, double y, double z) : numbers{x, y, z}, count(3) {}
  TweenValue(double x, double y, double z, double w) : numbers{x, y, z, w}, count(4) {}
  TweenValue(Vector2 v) : TweenValue(v.x, v.y) {}
  TweenValue(Vector3 v) : TweenValue(v.x, v.y, v.z) {}
  TweenValue(Color c) : TweenValue(c.r, c.g, c.b, c.a) {}

  template <class T>
  T As() const {
    if constexpr (std::integral<T>) {
      // Rounded, not cut off: 2.6 becomes 3, and halves go away from zero.
      return static_cast<T>(std::llround(numbers[0]));
    } else if constexpr (std::floating_point<T>) {
      return static_cast<T>(numbers[0]);
    } else if constexpr (std::is_same_v<T, Vector2>) {
      return {Part(0), Part(1)};
    } else if constexpr (std::is_same_v<T, Vector3>) {
      return {Part(0), Part(1), Part(2)};
    } else {
      static_assert(std::is_same_v<T, Color>, "A tween changes numbers, vectors and colours.");
      return {Part(0), Part(1), Part(2), Part(3)};
    }
  }

  // In the shape of `other`: one number serves all parts, missing parts come from `other`.
  TweenValue Like(const TweenValue& other) const {
    TweenValue result = other;
    for (int i = 0; i < other.count; ++i) {
      // As (7, 8, 9), the number 2 becomes (2, 2, 2) and (1, 2) becomes (1, 2, 9); surplus parts
      // are dropped.
      result.numbers[i] = count == 1 ? numbers[0] : i < count ? numbers[i] : other.numbers[i];
    }
    return result;
  }
  TweenValue Plus(const TweenValue& other, double times = 1) const {
    TweenValue result = *this;
    for (int i = 0; i < count; ++i) {
      // With times -1 it subtracts.
      result.numbers[i] += other.numbers[i] * times;
    }
    return result;
  }
  TweenValue Towards(const TweenValue& end, double share) const {
    TweenValue result = *this;
    for (int i = 0; i < count; ++i) {
      // A share beyond 1 overshoots: from 2 to 10, 0.25 gives 4 and 1.25 gives 12.
      result.numbers[i] += (end.numbers[i] - numbers[i]) * share;
    }
    return result;
  }

 private:
  float Part(int index) const { return static_cast<float>(numbers[index]); }
};

}  // namespace Engine
