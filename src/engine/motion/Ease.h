#pragma once

#include <boost/describe/enum.hpp>
#include <memory>

#include "engine/motion/Curve.h"

namespace Engine {

enum class Ease {
  Linear,
  InSine,
  OutSine,
  InOutSine,
  InQuad,
  OutQuad,
  InOutQuad,
  InCubic,
  OutCubic,
  InOutCubic,
  InQuart,
  OutQuart,
  InOutQuart,
  InQuint,
  OutQuint,
  InOutQuint,
  InExpo,
  OutExpo,
  InOutExpo,
  InCirc,
  OutCirc,
  InOutCirc,
  InBack,
  OutBack,
  InOutBack,
  InElastic,
  OutElastic,
  InOutElastic,
  InBounce,
  OutBounce,
  InOutBounce,
};
BOOST_DESCRIBE_ENUM(Ease, Linear, InSine, OutSine, InOutSine, InQuad, OutQuad, InOutQuad, InCubic, OutCubic,
                    InOutCubic, InQuart, OutQuart, InOutQuart, InQuint, OutQuint, InOutQuint, InExpo, OutExpo,
                    InOutExpo, InCirc, OutCirc, InOutCirc, InBack, OutBack, InOutBack, InElastic, OutElastic,
                    InOutElastic, InBounce, OutBounce, InOutBounce)

// How a motion spreads over its time: a named ease or a designer's curve.
class Easing {
 public:
  // `overshoot` is how far the Back eases swing over.
  Easing(Ease ease = Ease::OutQuad, float overshoot = 1.70158f) : _ease(ease), _overshoot(overshoot) {}
  Easing(Curve curve) : _curve(std::make_shared<const Curve>(std::move(curve))) {}

  // The share of the way at a share of the time. Back and Elastic leave the range from 0 to 1.
  double At(double share) const;
  const Curve* OwnCurve() const { return _curve.get(); }
  Ease Named() const { return _ease; }  // without a curve of its own

 private:
  Ease _ease = Ease::Linear;
  float _overshoot = 0;
  std::shared_ptr<const Curve> _curve;
};

}  // namespace Engine
