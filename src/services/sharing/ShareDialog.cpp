/*
 * Opens Android's share sheet by way of two bridge classes. ShareDialog keeps one plug-in object
 * and gives it the activity and a text, while SharingAndroidHelper calls its class by name with
 * all the sheet's parts.
 */
#include "services/sharing/ShareDialog.h"

#include "engine/base/Run.h"
#include "framework/native/NativeAndroid.h"
#include "platform/bridge/Bridge.h"

namespace Quillon::Modules::Sharing {

using Platform::Bridge;

namespace {

// The plug-in object is created at the first call and reused by both operations.
void StartIntent(const char* operation, const std::string& message) {
  static Engine::RunLocal<Platform::BridgeValue::Object> plugin;
  if (!*plugin) *plugin = Bridge::Current().Create("com.brisoka.android.nativeplugins.NativeShare");
  Bridge::Current().Call(*plugin, operation, {NativeAndroid::CurrentActivity(), message});
}

}  // namespace

void ShareDialog::ShareApp(const std::string& prependedMessage) {
  StartIntent("startPlayStoreIntent", prependedMessage);
}

void ShareDialog::ShareMessage(const std::string& message) {
  StartIntent("startCustomIntent", message);
}

void SharingAndroidHelper::OpenChooser(const std::string& title, const std::string& message,
                                       const std::string& subject, const std::string& imageBytes,
                                       const std::vector<std::string>& priorityArray) {
  // Turned into bridge values so that the whole list travels as one argument, the fifth, in the
  // order of preference.
  const Platform::BridgeValues apps(priorityArray.begin(), priorityArray.end());
  Bridge::Current().Call("com.quillon.SharingAndroidHelper", "OpenChooser",
                         {title, message, subject, imageBytes, apps});
}

}  // namespace Quillon::Modules::Sharing
