#pragma once

#include <string>

#include "engine/base/Describe.h"
#include "metagame/config/MonetizationStrategy.h"

namespace Metagame {

// What the configuration knows of the records in its lists of events and chests. A record type that derives
// from one names it when it is registered: Records::Register<WheelProperties, ListedChallenge>().

struct ListedChallenge {
  virtual ~ListedChallenge() = default;
  ChallengeStrategyType challengeStrategyType = ChallengeStrategyType::Common;
};
BOOST_DESCRIBE_STRUCT(ListedChallenge, (), (challengeStrategyType))

struct ListedChest {
  virtual ~ListedChest() = default;
  std::string recordName;
};
BOOST_DESCRIBE_STRUCT(ListedChest, (), ())

}  // namespace Metagame
