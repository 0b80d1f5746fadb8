/*
 * Looks up the texts of a question or notice and hands them to the native popups, turning the two
 * buttons of a question into true and false.
 */
#include "presentation/modals/NativeModalsWrapper.h"

#include "engine/base/Errors.h"
#include "framework/popups/NativePopups.h"
#include "presentation/localization/LocalizationController.h"

namespace Modals {

namespace {

std::string Text(const std::string& key) {
  return Brisoka::Localization::Core::LocalizationController::Get(key);
}

}  // namespace

void NativeModalsWrapper::Question(const QuestionFields& questionFields,
                                   Engine::Callback<bool> onUserChoiceMade) {
  // Checked before the dialog opens, so the error reaches the caller and not the moment of the
  // answer.
  if (!onUserChoiceMade) {
    throw Engine::ArgumentNullError("onUserChoiceMade");
  }
  // The callback is captured by copy, as the buttons may be pressed after this call.
  Quillon::NativePopups::Question(
      Text(questionFields.title), Text(questionFields.body), Text(questionFields.buttonPositive),
      [=] { onUserChoiceMade(true); }, Text(questionFields.buttonNegative), [=] { onUserChoiceMade(false); });
}

void NativeModalsWrapper::Alert(const AlertFields& alertFields, Engine::Callback<> onUserClosed) {
  Quillon::NativePopups::Notify(Text(alertFields.title), Text(alertFields.body), Text(alertFields.buttonText),
                                onUserClosed);
}

}  // namespace Modals
