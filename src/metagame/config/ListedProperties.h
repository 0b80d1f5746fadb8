#pragma once

#include <string>

#include "engine/base/Describe.h"
#include "engine/objects/ObjectTemplate.h"
#include "metagame/config/MonetizationStrategy.h"

namespace Metagame {

// What the configuration knows of the records in its lists of events and chests. A record type that derives
// from one names it when it is registered: Records::Register<WheelProperties, ListedChallenge>().

struct ListedChallenge {
  virtual ~ListedChallenge() = default;
  ChallengeStrategyType challengeStrategyType = ChallengeStrategyType::Common;
  Engine::ObjectTemplate challengeController;  // carries an IChallenge
};
BOOST_DESCRIBE_STRUCT(ListedChallenge, (), (challengeStrategyType, challengeController))

struct ListedChest {
  virtual ~ListedChest() = default;
  std::string recordName;
  Engine::ObjectTemplate challengeController;  // carries an IChestChallenge
};
BOOST_DESCRIBE_STRUCT(ListedChest, (), (challengeController))

}  // namespace Metagame
