/*
 * Turns positional arguments into AlertPanel dialogs and sends the pressed button back to the
 * listener as an operation's name. The Show functions return at once with null; the answer comes
 * later, from the panel's callback.
 */
#include "platform/popups/LocalAlerts.h"

#include "engine/base/Application.h"
#include "platform/Say.h"
#include "platform/popups/AlertPanel.h"

namespace Platform {

namespace {

std::optional<std::string> TextAt(const BridgeValues& arguments, std::size_t index) {
  const BridgeValue& value = arguments.at(index);
  // Null and empty differ: a null text leaves its button out, an empty one gives a button without
  // words.
  return value.IsNull() ? std::nullopt : std::optional(value.As<std::string>());
}

const char* OperationOf(AlertPanel::Button button) {
  switch (button) {
    case AlertPanel::Button::Positive:
      return "onPositiveResponse";
    case AlertPanel::Button::Negative:
      return "onNegativeResponse";
    case AlertPanel::Button::Neutral:
    // A dismissed alert is told as neutral, even when it has no neutral button.
    case AlertPanel::Button::Dismissed:
      break;
  }
  return "onNeutralResponse";
}

}  // namespace

BridgeValue LocalAlerts::ShowAlert(const BridgeValues& arguments) {
  // The back key answers neutral only when there is a negative text; otherwise it stands for the
  // panel's positive button.
  auto listener = arguments.at(1).As<BridgeValue::Listener>();
  AlertPanel::Show({.title = TextAt(arguments, 2).value_or(""),
                    .message = TextAt(arguments, 3).value_or(""),
                    .positive = TextAt(arguments, 4),
                    .negative = TextAt(arguments, 5),
                    .neutral = TextAt(arguments, 6),
                    .hint = {},
                    .dismissible = TextAt(arguments, 5).has_value()},
                   [listener](AlertPanel::Button button, const std::string&) {
                     listener->onCall(OperationOf(button), {});
                   });
  return nullptr;
}

BridgeValue LocalAlerts::ShowInput(const BridgeValues& arguments) {
  // An absent hint becomes an empty one, because the panel adds its field only where a hint is
  // set. The back key isn't an answer of its own here: with a negative text it means negative.
  auto listener = arguments.at(1).As<BridgeValue::Listener>();
  AlertPanel::Show({.title = TextAt(arguments, 2).value_or(""),
                    .message = TextAt(arguments, 3).value_or(""),
                    .positive = TextAt(arguments, 5),
                    .negative = TextAt(arguments, 6),
                    .neutral = {},
                    .hint = TextAt(arguments, 4).value_or("")},
                   [listener](AlertPanel::Button button, const std::string& input) {
                     const bool positive = button == AlertPanel::Button::Positive;
                     listener->onCall(OperationOf(button), positive ? BridgeValues{input} : BridgeValues{});
                   });
  return nullptr;
}

BridgeValue LocalAlerts::ShowStore(const std::string& bundleId) {
  const bool isThisGame = bundleId == Engine::Application::Current().identifier;
  const char* message =
      isThisGame ? Say("On a phone, the store would open now. Here there is nothing more to do.",
                       "Auf einem Handy würde sich jetzt der Store öffnen. Hier ist nichts weiter zu tun.")
                 : Say("This game is only an example and doesn't exist.",
                       "Dieses Spiel ist nur ein Beispiel und existiert nicht.");
  // No callback is given, so pressing OK just closes it.
  AlertPanel::Show({.title = "Store", .message = message, .positive = "OK"}, nullptr);
  return nullptr;
}

BridgeValue LocalAlerts::Close(const BridgeValues&) {
  // Takes the newest dialog, whoever showed it, and its listener hears nothing.
  if (AlertPanel* panel = AlertPanel::Newest()) panel->Close();
  return nullptr;
}

}  // namespace Platform
