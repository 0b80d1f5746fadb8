#include "services/sharing/SharePlatformFactory.h"

#include "framework/Debug.h"
#include "framework/native/Native.h"
#include "services/sharing/AndroidSharePlatform.h"
#include "services/sharing/IosSharePlatform.h"

namespace Quillon::Modules::Sharing {

namespace {

// Share reports success at once, so ShareManager ends there and doesn't go on to the next app or
// the sheet.
class DummySharePlatform : public ISharePlatform {
  void Share(SharingApp, const std::string&, const Engine::Image&, Engine::Callback<bool> onShared) override {
    onShared(true);
  }
  void ShowChooser(const std::string&, const std::string&, const std::string&, const Engine::Image&,
                   const std::vector<std::string>&) override {
    Debug::Log("Show chooser");
  }
};

// Inherits that Share, but logs the subject and texts the sheet would get, so they can be read in
// the editor.
class EditorSharePlatform final : public DummySharePlatform {
  void ShowChooser(const std::string& title, const std::string& message, const std::string& subject,
                   const Engine::Image&, const std::vector<std::string>&) override {
    Debug::Log("Sharing:\n" + title + "\n" + subject + "\n" + message);
    Debug::Log("Show app chooser");
  }
};

}  // namespace

std::unique_ptr<ISharePlatform> SharePlatformFactory::Create() {
  if (Native::IsEditor()) return std::make_unique<EditorSharePlatform>();
  if (Native::IsAndroid()) return std::make_unique<AndroidSharePlatform>();
  if (Native::IsIos()) return std::make_unique<IosSharePlatform>();
  return std::make_unique<DummySharePlatform>();
}

}  // namespace Quillon::Modules::Sharing
