/*
 * Small value types for geometry and colour that the engine passes by copy. The binary operators
 * return new values, and only the compound assignments change their left side. Rect hands out its
 * corners, centre and size as Vector2, and Matrix is built from four Vector3, so its transforms
 * are plain sums of scaled vectors. Division isn't checked: a zero divisor follows the float rules
 * and gives infinity or NaN.
 */
#pragma once

#include <algorithm>
#include <cmath>
#include <cstdint>

namespace Engine {

struct Vector2 {
  float x = 0, y = 0;

  constexpr Vector2 operator+(Vector2 o) const { return {x + o.x, y + o.y}; }
  constexpr Vector2 operator-(Vector2 o) const { return {x - o.x, y - o.y}; }
  constexpr Vector2 operator-() const { return {-x, -y}; }
  constexpr Vector2 operator*(float f) const { return {x * f, y * f}; }
  constexpr Vector2 operator*(Vector2 o) const { return {x * o.x, y * o.y}; }
  constexpr Vector2 operator/(float f) const { return {x / f, y / f}; }
  constexpr Vector2 operator/(Vector2 o) const { return {x / o.x, y / o.y}; }
  constexpr Vector2& operator+=(Vector2 o) { return *this = *this + o; }
  constexpr Vector2& operator-=(Vector2 o) { return *this = *this - o; }
  constexpr Vector2& operator*=(float f) { return *this = *this * f; }
  // Compares exactly, without tolerance, so two results that differ by rounding alone are unequal.
  constexpr bool operator==(const Vector2&) const = default;
  // hypot keeps the squares from overflowing or vanishing on the way, as they could in plain
  // float.
  float Length() const { return std::hypot(x, y); }
  constexpr float Dot(Vector2 o) const { return x * o.x + y * o.y; }
};

// y up, smaller z nearer to the camera.
struct Vector3 {
  float x = 0, y = 0, z = 0;

  constexpr Vector3() = default;
  constexpr Vector3(float x, float y, float z = 0) : x(x), y(y), z(z) {}
  // A Vector2 turns into a Vector3 without a cast, at depth 0 unless told otherwise. The way back
  // is explicit because it loses z.
  constexpr Vector3(Vector2 v, float z = 0) : x(v.x), y(v.y), z(z) {}
  constexpr explicit operator Vector2() const { return {x, y}; }
  constexpr Vector2 XY() const { return {x, y}; }

  constexpr Vector3 operator+(Vector3 o) const { return {x + o.x, y + o.y, z + o.z}; }
  constexpr Vector3 operator-(Vector3 o) const { return {x - o.x, y - o.y, z - o.z}; }
  constexpr Vector3 operator-() const { return {-x, -y, -z}; }
  constexpr Vector3 operator*(float f) const { return {x * f, y * f, z * f}; }
  constexpr Vector3 operator*(Vector3 o) const { return {x * o.x, y * o.y, z * o.z}; }
  constexpr Vector3 operator/(float f) const { return {x / f, y / f, z / f}; }
  constexpr Vector3& operator+=(Vector3 o) { return *this = *this + o; }
  constexpr Vector3& operator-=(Vector3 o) { return *this = *this - o; }
  constexpr Vector3& operator*=(float f) { return *this = *this * f; }
  constexpr bool operator==(const Vector3&) const = default;
  float Length() const { return std::sqrt(x * x + y * y + z * z); }
  constexpr float Dot(Vector3 o) const { return x * o.x + y * o.y + z * o.z; }

  static constexpr Vector3 One() { return {1, 1, 1}; }
};

// Each channel from 0 to 1.
struct Color {
  float r = 1, g = 1, b = 1, a = 1;

  // Takes 0xRRGGBB: 0xFF8000 gives r 1, g 128 / 255 (about 0.5) and b 0. Bits above the lowest 24
  // are ignored, so the alpha comes from the argument alone.
  static constexpr Color Hex(std::uint32_t rgb, float alpha = 1) {
    return {((rgb >> 16) & 255) / 255.f, ((rgb >> 8) & 255) / 255.f, (rgb & 255) / 255.f, alpha};
  }
  constexpr Color WithAlpha(float alpha) const { return {r, g, b, alpha}; }
  // Works as a tint channel by channel; the default white leaves the other colour as it is.
  constexpr Color operator*(Color o) const { return {r * o.r, g * o.g, b * o.b, a * o.a}; }
  constexpr bool operator==(const Color&) const = default;
};

// Lower left corner and size.
struct Rect {
  float x = 0, y = 0, width = 0, height = 0;

  constexpr Vector2 Center() const { return {x + width / 2, y + height / 2}; }
  constexpr Vector2 Min() const { return {x, y}; }
  constexpr Vector2 Max() const { return {x + width, y + height}; }
  constexpr Vector2 Size() const { return {width, height}; }
  // The left and lower edges belong to it, the right and upper ones don't, so a point on the
  // border of two neighbours is in one of them only. From x 0 with width 10, 0 is inside and 10 is
  // not.
  constexpr bool Contains(Vector2 p) const {
    return p.x >= x && p.y >= y && p.x < x + width && p.y < y + height;
  }
  // Sharing an edge is not enough: for 0 to 10 and 10 to 20 the test 10 < 10 fails.
  constexpr bool Overlaps(const Rect& o) const {
    return x < o.x + o.width && o.x < x + width && y < o.y + o.height && o.y < y + height;
  }
  // What both have in common; without size where they don't meet.
  constexpr Rect CutTo(const Rect& o) const {
    const Vector2 low{std::max(x, o.x), std::max(y, o.y)};
    const Vector2 high{std::min(Max().x, o.Max().x), std::min(Max().y, o.Max().y)};
    // 0 to 10 cut to 6 to 15 starts at 6 with width 4. Against 12 to 15 the width would be 10 - 12
    // = -2, which the max turns into 0.
    return {low.x, low.y, std::max(0.f, high.x - low.x), std::max(0.f, high.y - low.y)};
  }
  constexpr bool operator==(const Rect&) const = default;
};

constexpr float Clamp01(float value) {
  return std::clamp(value, 0.f, 1.f);
}

template <class T>
constexpr T Lerp(const T& from, const T& to, float share) {
  // The share isn't limited: 1.5 goes half the distance beyond `to`. Callers that need to stay
  // between the ends clamp it first.
  return from + (to - from) * share;
}
// Color has no sum or difference for the template to use, so each channel is blended by itself,
// alpha too.
constexpr Color Lerp(const Color& from, const Color& to, float share) {
  return {Lerp(from.r, to.r, share), Lerp(from.g, to.g, share), Lerp(from.b, to.b, share),
          Lerp(from.a, to.a, share)};
}

// A place in space: three axes and an origin (an affine matrix).
struct Matrix {
  // The defaults are the identity: it leaves points and directions unchanged.
  Vector3 right{1, 0, 0}, up{0, 1, 0}, forward{0, 0, 1}, origin;

  // Angles in degrees, turned about z, then x, then y; the scale comes first.
  static Matrix Place(Vector3 position, Vector3 angles, Vector3 scale);
  Matrix Inverse() const;

  constexpr bool operator==(const Matrix&) const = default;
  constexpr Vector3 Point(Vector3 p) const { return Direction(p) + origin; }
  // Leaves out the origin, so moving the matrix doesn't alter a direction. With right {2, 0, 0}
  // and origin {5, 0, 0}, {3, 0, 0} becomes {6, 0, 0} as a direction and {11, 0, 0} as a point.
  constexpr Vector3 Direction(Vector3 d) const { return right * d.x + up * d.y + forward * d.z; }
  // The right operand acts first: (a * b).Point(p) equals a.Point(b.Point(p)), apart from
  // rounding. Its axes pass through as directions and only its origin as a point, or the outer
  // origin would be added to the axes as well.
  constexpr Matrix operator*(const Matrix& inner) const {
    return {Direction(inner.right), Direction(inner.up), Direction(inner.forward), Point(inner.origin)};
  }
};

}  // namespace Engine
