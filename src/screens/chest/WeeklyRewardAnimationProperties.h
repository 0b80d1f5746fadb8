#pragma once

#include "engine/motion/Ease.h"
#include "presentation/common/AConfigurationScriptable.h"

namespace Screens {

// A designer record: the motions of the weekly challenge's rewards. Durations in seconds.
struct WeeklyRewardAnimationProperties : Presentation::AConfigurationScriptable {
  // --- the banner's tokens and bar ---
  float moveUpFromPlayButtonDuration = 1, moveToTargetDuration = 0.5f;
  Engine::Easing moveToTargetXCurve, moveToTargetYCurve;
  float fillBarDuration = 0.75f;

  // --- the canvas ---
  Engine::Easing xCurve, yCurve;        // from the banner to the middle
  Engine::Easing xCurveOut, yCurveOut;  // and back
  float fadeInAnimationDuration = 0.5f, moveAnimationDuration = 0.5f;
};
BOOST_DESCRIBE_STRUCT(WeeklyRewardAnimationProperties, (Presentation::AConfigurationScriptable),
                      (moveUpFromPlayButtonDuration, moveToTargetDuration, moveToTargetXCurve,
                       moveToTargetYCurve, fillBarDuration, xCurve, yCurve, xCurveOut, yCurveOut,
                       fadeInAnimationDuration, moveAnimationDuration))

}  // namespace Screens
