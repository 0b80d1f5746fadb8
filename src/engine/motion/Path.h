#pragma once

#include <vector>

#include "engine/base/Math.h"

namespace Engine {

// A smooth line through points (Catmull-Rom) that is walked at an even speed.
class Path {
 public:
  explicit Path(std::vector<Vector3> points);
  Vector3 At(double share) const;
  float Length() const { return _lengths.empty() ? 0 : _lengths.back(); }

 private:
  static constexpr int StepsPerPiece = 16;
  Vector3 Raw(float position) const;  // in pieces

  std::vector<Vector3> _points;
  std::vector<float> _lengths;  // from the start up to each step
};

}  // namespace Engine
