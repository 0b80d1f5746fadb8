/*
 * Forwards rating requests to an Android plug-in through the bridge. Each public method calls
 * CallPlugin with an operation name and arguments by position, so names and order must match what
 * the plug-in expects. Listeners are wrapped by ProxyOf, which turns the plug-in's named calls
 * back into the matching callbacks.
 */
#include "services/rating/AndroidAppRating.h"

#include "engine/base/Run.h"
#include "framework/native/NativeAndroid.h"
#include "platform/bridge/Bridge.h"

namespace Quillon::Modules::Rating {

using Platform::Bridge;
using Platform::BridgeListener;
using Platform::BridgeValue;
using Platform::BridgeValues;

namespace {

// The plug-in object is made at the first call and then reused, so that closeRatingDialog goes to
// the same object that was asked to show the dialog.
void CallPlugin(const char* operation, const BridgeValues& arguments) {
  static Engine::RunLocal<BridgeValue::Object> plugin;
  if (!*plugin) *plugin = Bridge::Current().Create(AndroidAppRating::ClassName);
  Bridge::Current().Call(*plugin, operation, arguments);
}

// The lambda copies the listener, because calls arrive after the caller's own object may be gone.
// An operation is matched by its name, and an unknown name does nothing. For example,
// onRatingChanged with 4 as its first argument runs OnRatingChanged(4).
BridgeValue::Listener ProxyOf(const RatingDialogListener& listener) {
  const auto onCall = [listener](const std::string& operation, const BridgeValues& arguments) {
    if (operation == "onRatingChanged") listener.OnRatingChanged(arguments.at(0).As<std::int32_t>());
    if (operation == "onPositiveClicked") listener.OnPositiveClicked(arguments.at(0).As<std::int32_t>());
    if (operation == "onNegativeClicked") listener.OnNegativeClicked();
    if (operation == "onNeutralClicked") listener.OnNeutralClicked();
    if (operation == "onCancelClicked") listener.OnCancelClicked();
  };
  return std::make_shared<const BridgeListener>(
      BridgeListener{"com.brisoka.android.nativeplugins.IRatingDialogListener", onCall});
}

// Works like the proxy above; only onRatingError carries an argument, the error code.
BridgeValue::Listener ProxyOf(const ReviewFlowListener& listener) {
  const auto onCall = [listener](const std::string& operation, const BridgeValues& arguments) {
    if (operation == "onRatingFinished") listener.OnRatingFinished();
    if (operation == "onRatingError") listener.OnRatingError(arguments.at(0).As<std::int32_t>());
    if (operation == "onNoAppStoreInstalled") listener.OnNoAppStoreInstalled();
  };
  return std::make_shared<const BridgeListener>(
      BridgeListener{"com.brisoka.android.nativeplugins.IReviewFlowListener", onCall});
}

}  // namespace

// Returns no answer: the player's choice comes back through the listener. The activity goes first
// and the listener last.
void AndroidAppRating::ShowRatingDialog(const std::string& title, const std::string& message,
                                        const std::string& positiveButtonText,
                                        const std::string& negativeButtonText,
                                        const std::string& neutralButtonText,
                                        const RatingDialogListener& listener) {
  CallPlugin("showRatingDialog", {NativeAndroid::CurrentActivity(), title, message, positiveButtonText,
                                  negativeButtonText, neutralButtonText, ProxyOf(listener)});
}

void AndroidAppRating::ShowReviewFlow(const ReviewFlowListener& listener) {
  CallPlugin("launchReviewFlow", {NativeAndroid::CurrentActivity(), ProxyOf(listener)});
}

void AndroidAppRating::CloseRatingDialog() {
  CallPlugin("closeRatingDialog", {});
}

}  // namespace Quillon::Modules::Rating
