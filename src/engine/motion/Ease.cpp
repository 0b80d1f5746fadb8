/*
 * Turns a share of the time into a share of the way, by a curve or a named ease. Easing::At splits
 * the enum value into a family and a form; out and in-out are the family's "in" formula, mirrored
 * or joined from two halves.
 */
#include "engine/motion/Ease.h"

#include <cmath>
#include <numbers>

namespace Engine {
namespace {

constexpr double Pi = std::numbers::pi;

// Four parabolas that meet at 1: at t = 1 / 2.75 the first gives 1, and the second 0.25 + 0.75.
double Bounce(double t) {  // out
  constexpr double strength = 7.5625, width = 2.75;
  if (t < 1 / width) {
    return strength * t * t;
  }
  if (t < 2 / width) {
    t -= 1.5 / width;
    return strength * t * t + 0.75;
  }
  if (t < 2.5 / width) {
    t -= 2.25 / width;
    return strength * t * t + 0.9375;
  }
  t -= 2.625 / width;
  return strength * t * t + 0.984375;
}

double Elastic(double t, double period) {  // in
  return -std::exp2(10 * (t - 1)) * std::sin((t - 1 - period / 4) * 2 * Pi / period);
}

// The "in" form of each family; out and in-out are made from it.
double In(Ease family, double t, double overshoot, bool both) {
  switch (family) {
    case Ease::InSine:
      return 1 - std::cos(t * Pi / 2);
    case Ease::InQuad:
      return t * t;
    case Ease::InCubic:
      return t * t * t;
    case Ease::InQuart:
      return t * t * t * t;
    case Ease::InQuint:
      return t * t * t * t * t;
    case Ease::InExpo:
      return std::exp2(10 * (t - 1));
    case Ease::InCirc:
      return 1 - std::sqrt(1 - t * t);
    case Ease::InBack: {
      double swing = both ? overshoot * 1.525 : overshoot;
      return t * t * ((swing + 1) * t - swing);
    }
    case Ease::InElastic:
      return Elastic(t, both ? 0.45 : 0.3);
    case Ease::InBounce:
      return 1 - Bounce(1 - t);
    default:
      return t;
  }
}

}  // namespace

double Easing::At(double share) const {
  // The curve's values are returned as they are, without pinning the ends to 0 and 1.
  if (_curve) {
    return _curve->At(static_cast<float>(share * _curve->Length()));
  }
  // Some formulas miss the ends, so these are pinned: InExpo would give 2^-10 at 0.
  if (_ease == Ease::Linear || share <= 0 || share >= 1) {
    return share <= 0 ? 0 : share >= 1 ? 1 : share;
  }
  if (_ease == Ease::OutQuad) {  // the default, and so the commonest
    return share * (2 - share);
  }
  // Relies on Linear being 0 and on each family standing as in, out, in-out. OutCubic is 8: index
  // 7 leads to family 7, InCubic, and 7 % 3 = 1 picks the mirrored form.
  int index = static_cast<int>(_ease) - 1;
  Ease family = static_cast<Ease>(index / 3 * 3 + 1);
  switch (index % 3) {
    case 0:
      return In(family, share, _overshoot, false);
    case 1:
      return 1 - In(family, 1 - share, _overshoot, false);
    default:
      return share < 0.5 ? In(family, share * 2, _overshoot, true) / 2
                         : 1 - In(family, 2 - share * 2, _overshoot, true) / 2;
  }
}

}  // namespace Engine
