#pragma once

#include "engine/storage/Record.h"
#include "liveops/BaseChallengeProperties.h"
#include "metagame/config/IRemoteConfigurable.h"
#include "metagame/config/ScriptableValues.h"

namespace LiveOps {

// The designer record of a weekly sale.
struct SaleProperties : DateChallengeProperties, Metagame::IRemoteConfigurable {
  Engine::Record<Metagame::ScriptableBoolValue> rcValue;
  Engine::Record<DateChallengeProperties> DummyRCProperties;  // counts in its place while `rcValue` is on

  bool shouldBeDummied() const { return rcValue->boolValue; }
};
BOOST_DESCRIBE_STRUCT(SaleProperties, (DateChallengeProperties), (rcValue, DummyRCProperties))

}  // namespace LiveOps
