/*
 * Builds a matrix from position, angles in degrees and scale, and inverts one. The three axes are
 * stored as vectors beside the origin, and both methods work on those axes first and set the
 * origin last.
 */
#include "engine/base/Math.h"

#include <numbers>

namespace Engine {

Matrix Matrix::Place(Vector3 position, Vector3 angles, Vector3 scale) {
  Matrix place{{scale.x, 0, 0}, {0, scale.y, 0}, {0, 0, scale.z}, {}};
  constexpr float Radians = std::numbers::pi_v<float> / 180;
  auto turn = [&](float degrees, float Vector3::*from, float Vector3::*to) {
    if (degrees == 0) {
      return;
    }
    const float sine = std::sin(degrees * Radians), cosine = std::cos(degrees * Radians);
    for (Vector3* axis : {&place.right, &place.up, &place.forward}) {
      const float a = axis->*from, b = axis->*to;
      axis->*from = a * cosine - b * sine;
      axis->*to = a * sine + b * cosine;
    }
  };
  // Each turn acts on the axes as the previous one left them, so z, x, y is part of the result. At
  // 90 degrees the first takes x to y.
  turn(angles.z, &Vector3::x, &Vector3::y);
  turn(angles.x, &Vector3::y, &Vector3::z);
  turn(angles.y, &Vector3::z, &Vector3::x);
  place.origin = position;
  return place;
}

Matrix Matrix::Inverse() const {
  auto cross = [](Vector3 a, Vector3 b) {
    return Vector3{a.y * b.z - a.z * b.y, a.z * b.x - a.x * b.z, a.x * b.y - a.y * b.x};
  };
  const Vector3 x = cross(up, forward), y = cross(forward, right), z = cross(right, up);
  // For a pure scale of 2, 4, 5, x is (20, 0, 0) and the determinant 40, which gives 20 / 40 =
  // 0.5.
  const float determinant = right.Dot(x);
  if (std::abs(determinant) < 1e-20f) {
    return {{0, 0, 0}, {0, 0, 0}, {0, 0, 0}, {}};  // flat: everything falls onto the origin
  }
  const float f = 1 / determinant;
  Matrix inverse{{x.x * f, y.x * f, z.x * f}, {x.y * f, y.y * f, z.y * f}, {x.z * f, y.z * f, z.z * f}, {}};
  inverse.origin = -inverse.Direction(origin);
  return inverse;
}

}  // namespace Engine
