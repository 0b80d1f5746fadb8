#pragma once

#include "engine/base/Describe.h"

namespace Presentation {

// Where the button of a challenge goes on the home screen.
enum class ChallengeHomeButtonPlacement { Left = 0, Right = 1, Weekly = 2, AbovePlayButton = 3 };
BOOST_DESCRIBE_ENUM(ChallengeHomeButtonPlacement, Left, Right, Weekly, AbovePlayButton)

// And on the results screen.
enum class ChallengeResultsButtonPlacement {
  Left = 0,
  Right = 1,
  Weekly = 2,
  Chest = 3,
  AbovePlayButton = 4
};
BOOST_DESCRIBE_ENUM(ChallengeResultsButtonPlacement, Left, Right, Weekly, Chest, AbovePlayButton)

}  // namespace Presentation
