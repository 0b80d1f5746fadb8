#pragma once

#include <initializer_list>
#include <vector>

namespace Engine {

struct Keyframe {
  float time = 0, value = 0;
  float inTangent = 0, outTangent = 0;  // slopes; infinite: the value jumps at the later key
};

// A designer's curve through keyframes (Hermite). Before the first and after the last key it stays level.
class Curve {
 public:
  Curve() = default;
  Curve(std::initializer_list<Keyframe> keys) : Curve(std::vector<Keyframe>(keys)) {}
  explicit Curve(std::vector<Keyframe> keys);
  // Through the points without corners; the tangents in `points` are replaced.
  static Curve Smooth(std::vector<Keyframe> points);

  float At(float time) const;
  float Length() const { return _keys.empty() ? 0 : _keys.back().time; }
  const std::vector<Keyframe>& Keys() const { return _keys; }

 private:
  std::vector<Keyframe> _keys;  // by time
};

}  // namespace Engine
