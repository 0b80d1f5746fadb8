/*
 * Shows and closes native dialogs through one Java object, which is created at the first call and
 * then reused. The texts travel by position, along with the current activity and the proxy of the
 * listener.
 */
#include "framework/popups/AlertDialog.h"

#include "engine/base/Run.h"
#include "framework/native/NativeAndroid.h"
#include "platform/bridge/Bridge.h"

namespace Quillon::Android {

using Platform::Bridge;
using Platform::BridgeValue;
using Platform::BridgeValues;

namespace {

void Call(const char* operation, const BridgeValues& arguments) {
  // Shared by all requests, so closeAlert goes to the same object that got showAlert or showInput.
  static Engine::RunLocal<BridgeValue::Object> nativeAlert;
  if (!*nativeAlert) *nativeAlert = Bridge::Current().Create(AlertDialog::NativeAlertClassName);
  Bridge::Current().Call(*nativeAlert, operation, arguments);
}

// Unset becomes an empty value, while an empty text is passed on as a text.
BridgeValue ToValue(const std::optional<std::string>& text) {
  return text ? BridgeValue(*text) : BridgeValue();
}

}  // namespace

void AlertDialog::ShowAlert(const AlertResponseListener& listener) const {
  Call("showAlert", {NativeAndroid::CurrentActivity(), listener.Proxy(), ToValue(_title), ToValue(_message),
                     ToValue(_positiveText), ToValue(_negativeText), ToValue(_neutralText)});
}

void AlertDialog::ShowInput(const InputAlertResponseListener& listener) const {
  // The hint comes before the button texts here, and the neutral text isn't sent.
  Call("showInput", {NativeAndroid::CurrentActivity(), listener.Proxy(), ToValue(_title), ToValue(_message),
                     ToValue(_hintText), ToValue(_positiveText), ToValue(_negativeText)});
}

void AlertDialog::Close() {
  Call("closeAlert", {});
}

}  // namespace Quillon::Android
