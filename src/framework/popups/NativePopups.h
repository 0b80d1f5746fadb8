/*
 * Gives the game static calls for system dialogs and forwards them to the one INativePopups object
 * behind Implementation. The shorter forms fill in defaults here, before the call reaches the
 * implementation. No dialog state is kept in this class, and results come back only through the
 * actions passed in.
 */
#pragma once

#include "framework/popups/INativePopups.h"

namespace Quillon {

// Notices, questions and text inputs in the system's own dialogs. The game goes on meanwhile; the action of
// the pressed button runs on the main thread.
class NativePopups {
 public:
  using Action = INativePopups::Action;
  using TextAction = INativePopups::TextAction;

  static void Notify(const std::string& message) { Notify("", message, "OK", nullptr); }
  static void Notify(const std::string& title, const std::string& message, const std::string& buttonText,
                     const Action& onButtonClicked) {
    Implementation().Notify(title, message, buttonText, onButtonClicked);
  }
  // Leaving out onLeft passes an empty action, which the Android implementation replaces with
  // onNegativeButtonClicked.
  static void Question(const std::string& title, const std::string& message,
                       const std::string& positiveButtonText, const Action& onPositiveButtonClicked,
                       const std::string& negativeButtonText, const Action& onNegativeButtonClicked,
                       const Action& onLeft = nullptr) {
    Implementation().Question(title, message, positiveButtonText, onPositiveButtonClicked, negativeButtonText,
                              onNegativeButtonClicked, onLeft);
  }
  static void Input(const std::string& title, const std::string& message, const std::string& hint,
                    const std::string& positiveButtonText, const TextAction& onPositiveButtonClicked,
                    const std::string& negativeButtonText, const Action& onNegativeButtonClicked) {
    Implementation().Input(title, message, hint, positiveButtonText, onPositiveButtonClicked,
                           negativeButtonText, onNegativeButtonClicked);
  }

  // The reference belongs to state held inside the function, so callers must not delete it.
  static INativePopups& Implementation();
};

}  // namespace Quillon
