/*
 * Looks up the support configuration in the engine's records and returns it by reference.
 */
#include "services/support/ZendeskConfig.h"

#include "engine/storage/Records.h"

namespace Quillon::Support {

const ZendeskConfig& ZendeskConfig::Get() {
  return *Engine::Records::Get<ZendeskConfig>();
}

}  // namespace Quillon::Support
