/*
 * Holds the one set of channels that the current run shares.
 */
#include "metagame/events/HubChannels.h"

#include "engine/base/Run.h"

namespace Metagame {

HubChannels& HubChannels::Get() {
  static Engine::RunLocal<HubChannels> channels;
  return *channels;
}

}  // namespace Metagame
