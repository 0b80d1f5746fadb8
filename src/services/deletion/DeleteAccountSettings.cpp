/*
 * Looks the settings record up on each call and returns a reference to it, not a copy.
 */
#include "services/deletion/DeleteAccountSettings.h"

#include "engine/storage/Records.h"

namespace Quillon::Modules::DeleteAccount {

const DeleteAccountSettings& DeleteAccountSettings::Get() {
  return *Engine::Records::Get<DeleteAccountSettings>();
}

}  // namespace Quillon::Modules::DeleteAccount
