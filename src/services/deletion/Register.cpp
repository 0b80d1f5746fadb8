/*
 * Makes account deletion known to the engine: the settings record, the popup's builder under the
 * manager's prefab path, and the farewell's builder under its scene name. Nothing is built here;
 * the builders are only handed over.
 */
#include "services/deletion/Register.h"

#include "engine/objects/Scenes.h"
#include "engine/objects/Templates.h"
#include "engine/storage/Records.h"
#include "services/deletion/DeleteAccountManager.h"
#include "services/deletion/DeleteAccountSettings.h"
#include "services/deletion/QuitAppHelper.h"
#include "services/deletion/look/DeletionLook.h"

namespace Quillon::Modules::DeleteAccount {

void Register() {
  Engine::Records::Register<DeleteAccountSettings>();
  Engine::Templates::Register(DeleteAccountManager::PrefabPath, Look::BuildPopup);
  Engine::Scenes::Register(QuitAppHelper::SceneName, [](auto make) { Look::BuildFarewell(make("QuitApp")); });
}

}  // namespace Quillon::Modules::DeleteAccount
