/*
 * Hooks the updates into the program: one call adds their debug page, the other creates the
 * controller and hands it the remote configuration to follow.
 */
#include "services/updates/Register.h"

#include "debug/menu/DebugPages.h"
#include "framework/RemoteConfig.h"
#include "services/updates/InAppUpdateController.h"
#include "services/updates/InAppUpdateDebugPage.h"

namespace Services {

using namespace Quillon::Modules::InAppUpdates;

void RegisterUpdates() {
  QuillonCore::DebugSystem::DebugPages::Add<InAppUpdateDebugPage>();
}

void StartUpdates() {
  InAppUpdateController::CreateInstance().Initialize(Quillon::RemoteConfig::Instance());
}

}  // namespace Services
