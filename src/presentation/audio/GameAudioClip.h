#pragma once

#include <string>

#include "engine/base/Describe.h"

namespace Presentation {

// A sound of the game and how loud it is. Without a file it is silent.
struct GameAudioClip {
  std::string audioToPlay;  // a file below assets/sounds/
  float Volume = 1;         // 0 to 1

  explicit operator bool() const { return !audioToPlay.empty(); }
};
BOOST_DESCRIBE_STRUCT(GameAudioClip, (), (audioToPlay, Volume))

}  // namespace Presentation
