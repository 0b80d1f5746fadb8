/*
 * Fills the debug page with buttons that share through the manager or straight through its
 * platform, past the record and the installed check.
 */
#include "services/sharing/SharingDebugMenu.h"

#include "framework/RemoteConfig.h"
#include "services/sharing/ShareManager.h"

namespace Quillon::Modules::Sharing {

void SharingDebugMenu::OnStart() {
  // Static, so the button lambdas can use it without a capture after OnStart has returned.
  static constexpr const char* text = "Test text to share";
  const auto through = [](SharingApp app) {
    return [app] { ShareManager::Instance().SharePlatform().Share(app, text, {}, {}); };
  };
  // The buttons below that ask for SharePlatform throw until the manager is initialized.
  AddButton("Init", [] { ShareManager::Instance().Initialize(RemoteConfig::Instance()); });
  AddButton("Share", [] { ShareManager::Instance().Share(); });
  AddButton("Share WhatsApp", through(SharingApp::whatsapp));
  AddButton("Share Facebook", through(SharingApp::facebook));
  AddButton("Share chooser",
            [] { ShareManager::Instance().SharePlatform().ShowChooser("Test title", text, {}, {}, {}); });
}

}  // namespace Quillon::Modules::Sharing
