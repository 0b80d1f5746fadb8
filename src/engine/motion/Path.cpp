/*
 * Samples a smooth line in small steps and adds up their lengths, so that it can be walked by
 * distance. At looks up the wanted distance in that table and turns it into a position for Raw,
 * which computes the point.
 */
#include "engine/motion/Path.h"

namespace Engine {

Path::Path(std::vector<Vector3> points) : _points(std::move(points)) {
  int steps = (static_cast<int>(_points.size()) - 1) * StepsPerPiece;
  float length = 0;
  for (int i = 0; i <= steps; ++i) {
    if (i > 0) {
      length += (Raw(static_cast<float>(i) / StepsPerPiece) - Raw(static_cast<float>(i - 1) / StepsPerPiece))
                    .Length();
    }
    _lengths.push_back(length);
  }
}

Vector3 Path::Raw(float position) const {
  int last = static_cast<int>(_points.size()) - 1;
  // At the end of 4 points, position 3, the piece stays 2 and t becomes 1.
  int piece = std::clamp(static_cast<int>(position), 0, std::max(last - 1, 0));
  float t = position - static_cast<float>(piece), t2 = t * t, t3 = t2 * t;
  // Beyond its ends the line goes on as it came.
  auto point = [&](int i) {
    return i < 0      ? _points[0] * 2 - _points[std::min(1, last)]
           : i > last ? _points[last] * 2 - _points[std::max(last - 1, 0)]
                      : _points[i];
  };
  Vector3 a = point(piece - 1), b = point(piece), c = point(piece + 1), d = point(piece + 2);
  return (b * 2 + (c - a) * t + (a * 2 - b * 5 + c * 4 - d) * t2 + (b * 3 - a - c * 3 + d) * t3) * 0.5f;
}

Vector3 Path::At(double share) const {
  if (_points.empty()) {
    return {};
  }
  if (share <= 0 || share >= 1 || Length() <= 0) {
    return share <= 0 ? _points.front() : _points.back();
  }
  float wanted = static_cast<float>(share) * Length();
  // The entry found is greater than `wanted`, so the divisor below is above zero even where points
  // coincide. With lengths 0, 1, 3 and 2 wanted, step is 1 and the position 1.5 steps.
  auto next = std::upper_bound(_lengths.begin(), _lengths.end(), wanted);
  if (next == _lengths.end()) {
    return _points.back();
  }
  auto step = static_cast<float>(next - _lengths.begin() - 1);
  float before = *std::prev(next);
  return Raw((step + (wanted - before) / (*next - before)) / StepsPerPiece);
}

}  // namespace Engine
