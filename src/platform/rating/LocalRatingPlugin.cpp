/*
 * Registers three reactions on the bridge, two of which show a dialog with stars. The rating
 * dialog reports each star choice and then the button; the review flow reports just that it ended.
 * The remembered reference lets a later call close the rating dialog.
 */
#include "platform/rating/LocalRatingPlugin.h"

#include "engine/base/Application.h"
#include "engine/base/Run.h"
#include "platform/bridge/LocalBridge.h"
#include "platform/popups/AlertPanel.h"

namespace Platform {

namespace {

Engine::RunLocal<Engine::Ref<AlertPanel>> ratingDialog;

void TellOfRatingButton(const BridgeListener& listener, AlertPanel::Button button, int stars) {
  switch (button) {
    case AlertPanel::Button::Positive:
      // The number of stars goes only with this answer and is 0 when none was touched.
      return listener.onCall("onPositiveClicked", {stars});
    case AlertPanel::Button::Negative:
      return listener.onCall("onNegativeClicked", {});
    case AlertPanel::Button::Neutral:
      return listener.onCall("onNeutralClicked", {});
    case AlertPanel::Button::Dismissed:
      return listener.onCall("onCancelClicked", {});
  }
}

// Activity, title, message, positive, negative, neutral text, listener.
BridgeValue ShowRatingDialog(const BridgeValues& arguments) {
  // It yields a string, not an optional, so all three buttons are there, and the back key arrives
  // as Dismissed.
  const auto text = [&](std::size_t index) { return arguments.at(index).As<std::string>(); };
  const auto listener = arguments.at(6).As<BridgeValue::Listener>();
  // Shared by two callbacks that outlive this function: one writes the choice, the other reads it
  // at the end. Touching 4, then 5, then the positive button tells 4, 5 and at last 5 again.
  const auto chosen = std::make_shared<int>(0);
  *ratingDialog = AlertPanel::Show({.title = text(1),
                                    .message = text(2),
                                    .positive = text(3),
                                    .negative = text(4),
                                    .neutral = text(5),
                                    .stars = true,
                                    .dismissible = true},
                                   [listener, chosen](AlertPanel::Button button, const std::string&) {
                                     TellOfRatingButton(*listener, button, *chosen);
                                   });
  (*ratingDialog)->onStarsChosen.Add([listener, chosen](int stars) {
    *chosen = stars;
    listener->onCall("onRatingChanged", {stars});
  });
  return nullptr;
}

// Activity, listener. The store never tells what the player did.
BridgeValue LaunchReviewFlow(const BridgeValues& arguments) {
  const auto listener = arguments.at(1).As<BridgeValue::Listener>();
  // The chosen stars are dropped: both the button and the back key end in the same operation.
  AlertPanel::Show(
      {.title = "Store",
       .message = "How do you like " + Engine::Application::Current().productName + "?",
       .positive = "OK",
       .stars = true},
      [listener](AlertPanel::Button, const std::string&) { listener->onCall("onRatingFinished", {}); });
  return nullptr;
}

}  // namespace

void LocalRatingPlugin::AnswerOn(LocalBridge& bridge) {
  constexpr const char* plugin = "com.brisoka.android.nativeplugins.NativeRating";
  bridge.SetReaction(plugin, "showRatingDialog", ShowRatingDialog);
  bridge.SetReaction(plugin, "launchReviewFlow", LaunchReviewFlow);
  bridge.SetReaction(plugin, "closeRatingDialog", [](const BridgeValues&) {
    // Close gives no answer, so none of the button operations is sent.
    if (*ratingDialog) (*ratingDialog)->Close();
    return nullptr;
  });
}

}  // namespace Platform
