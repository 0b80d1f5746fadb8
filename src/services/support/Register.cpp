/*
 * Makes the support configuration known to the engine's records and registers the templates of the
 * support screens.
 */
#include "services/support/Register.h"

#include "engine/storage/Records.h"
#include "services/support/ZendeskConfig.h"
#include "services/support/look/SupportLook.h"

namespace Quillon::Support {

void Register() {
  Engine::Records::Register<ZendeskConfig>();
  Look::RegisterTemplates();
}

}  // namespace Quillon::Support
