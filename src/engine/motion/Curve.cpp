/*
 * Keeps keyframes in order of time and joins each neighbouring pair by a cubic that meets both
 * values and both slopes. Smooth works out the slopes itself before At reads them.
 */
#include "engine/motion/Curve.h"

#include <algorithm>
#include <cmath>

namespace Engine {

Curve::Curve(std::vector<Keyframe> keys) : _keys(std::move(keys)) {
  std::stable_sort(_keys.begin(), _keys.end(),
                   [](const Keyframe& a, const Keyframe& b) { return a.time < b.time; });
}

Curve Curve::Smooth(std::vector<Keyframe> points) {
  Curve curve(std::move(points));
  auto& keys = curve._keys;
  for (std::size_t i = 0; i < keys.size(); ++i) {
    // An end key stands in for its missing neighbour: points (0, 0), (1, 2), (2, 2) get the slopes
    // 2, 1 and 0.
    const Keyframe& before = keys[i == 0 ? 0 : i - 1];
    const Keyframe& after = keys[std::min(i + 1, keys.size() - 1)];
    float span = after.time - before.time;
    keys[i].inTangent = keys[i].outTangent = span > 0 ? (after.value - before.value) / span : 0;
  }
  return curve;
}

float Curve::At(float time) const {
  if (_keys.empty()) {
    return 0;
  }
  auto next = std::upper_bound(_keys.begin(), _keys.end(), time,
                               [](float moment, const Keyframe& key) { return moment < key.time; });
  if (next == _keys.begin()) {
    return next->value;
  }
  if (next == _keys.end()) {
    return _keys.back().value;
  }
  const Keyframe &a = *std::prev(next), &b = *next;
  // In the cubic an infinite slope would give infinity or NaN, so a's value is held until b's
  // time.
  if (std::isinf(a.outTangent) || std::isinf(b.inTangent)) {
    return a.value;
  }
  float span = b.time - a.time;
  float t = (time - a.time) / span, t2 = t * t, t3 = t2 * t;
  // Slopes are per unit of time while t runs from 0 to 1, hence the factor `span`.
  return (2 * t3 - 3 * t2 + 1) * a.value + (t3 - 2 * t2 + t) * span * a.outTangent +
         (3 * t2 - 2 * t3) * b.value + (t3 - t2) * span * b.inTangent;
}

}  // namespace Engine
