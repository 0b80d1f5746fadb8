/*
 * Pairs a kind of sound with a delay for a renovation's animation; both types are described for
 * Boost, so code can walk their members and names.
 */
#pragma once

#include "engine/base/Describe.h"

namespace Presentation {

enum class RenovateSoundEnum {
  None = 0,
  Clean = 1,
  Paint = 2,
  Drill = 3,
  Hammer = 4,
  MagicPoof = 5,
  Sparkle = 6
};
BOOST_DESCRIBE_ENUM(RenovateSoundEnum, None, Clean, Paint, Drill, Hammer, MagicPoof, Sparkle)

// A sound of a renovation's animation.
struct RenovateSound {
  float delay = 0;  // seconds
  RenovateSoundEnum soundEnum = RenovateSoundEnum::None;
};
BOOST_DESCRIBE_STRUCT(RenovateSound, (), (delay, soundEnum))

}  // namespace Presentation
