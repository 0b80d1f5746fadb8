/*
 * Creates the log console from its template once the device counts as a test device, and keeps a
 * reference to the popup inside it. OnceATestDevice runs the setup at most once for each
 * Initialize, so a status that switches back and forth makes no second console.
 */
#include "debug/console/DebugConsoleManager.h"

#include "debug/OnceATestDevice.h"
#include "debug/console/InGameDebugPopupCustom.h"
#include "engine/base/Run.h"
#include "engine/objects/Templates.h"

namespace Quillon {

void DebugConsoleManager::Initialize() {
  DebugMenu::OnceATestDevice(SetupRequirements);
}

void DebugConsoleManager::SetupRequirements() {
  LogPopup() =
      Engine::Instantiate(Engine::Templates::Get(TemplateName)).GetInChildren<InGameDebugPopupCustom>();
}

Engine::Ref<InGameDebugPopupCustom>& DebugConsoleManager::LogPopup() {
  static Engine::RunLocal<Engine::Ref<InGameDebugPopupCustom>> popup;
  return *popup;
}

}  // namespace Quillon
