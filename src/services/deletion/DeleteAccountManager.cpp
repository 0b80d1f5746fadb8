/*
 * Gives access to one shared manager that shows the deletion popup, creating it from its template
 * when there is none yet. If the template can't be found, an error is logged and nothing is shown.
 */
#include "services/deletion/DeleteAccountManager.h"

#include "engine/base/Run.h"
#include "engine/objects/Templates.h"
#include "framework/Debug.h"
#include "services/deletion/DeleteAccountPopup.h"

namespace Quillon::Modules::DeleteAccount {

DeleteAccountManager& DeleteAccountManager::Instance() {
  static Engine::RunLocal<DeleteAccountManager> instance;
  return *instance;
}

void DeleteAccountManager::ShowPopup() {
  // Later calls show the same popup again for as long as the reference holds.
  if (!_deleteAccountPopup) {
    const auto prefab = Engine::Templates::Find(PrefabPath);
    if (!prefab)
      return Debug::LogError(std::string("DeleteAccountManager: there is no template ") + PrefabPath);
    _deleteAccountPopup = Engine::Instantiate<DeleteAccountPopup>(prefab);
  }
  _deleteAccountPopup->Show();
}

}  // namespace Quillon::Modules::DeleteAccount
