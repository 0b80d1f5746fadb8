/*
 * Ties sharing into the app's start, with separate steps for the debug page, the native sharers
 * and the share manager.
 */
#include "services/sharing/Register.h"

#include "debug/menu/DebugPages.h"
#include "framework/AppDeclinationManager.h"
#include "framework/RemoteConfig.h"
#include "services/sharing/NativeSharing.h"
#include "services/sharing/ShareManager.h"
#include "services/sharing/SharingDebugMenu.h"

namespace Services {

using namespace Quillon::Modules::Sharing;

void RegisterSharing() {
  QuillonCore::DebugSystem::DebugPages::Add<SharingDebugMenu>();
}

void StartNativeSharing() {
  NativeSharing::SetInstance(NativeSharingFactory::CreateImplementation());
}

// When sharing is disabled the manager is not initialized here, so it has no platform to share
// through.
void StartSharing() {
  if (Quillon::AppDeclinationManager::AppDeclination()->SharingEnabled)
    ShareManager::Instance().Initialize(Quillon::RemoteConfig::Instance());
}

}  // namespace Services
