/*
 * Carries a request for a confirmation prompt from any caller to a window: the request goes out on
 * a static event, and an enabled controller answers by creating a prompt. Texts are looked up on
 * both sides of the event.
 */
#include "presentation/modals/ModalsController.h"

#include "presentation/localization/LocalizationController.h"
#include "presentation/modals/QzConfirmationPrompt.h"

namespace Modals {

using Brisoka::Localization::Core::LocalizationController;

// Built at the first call, so callers and the controller may come in either order.
ModalsController::ConfirmationPromptHandler& ModalsController::RaiseConfirmationPromptHandler() {
  static Engine::RunLocal<ConfirmationPromptHandler> event;
  return *event;
}

void ModalsController::RequestConfirmationPromptHandler(const std::string& titleKey,
                                                        const std::string& textKey, const Engine::Image& img,
                                                        const std::vector<ConfirmationOption>& confOptions,
                                                        const ResponseCallback& responseCallback,
                                                        ConfirmationOption defaultOption) {
  // The arguments go to the listeners by reference, for the length of this call.
  RaiseConfirmationPromptHandler()(LocalizationController::Get(titleKey),
                                   LocalizationController::Get(textKey), img, confOptions, responseCallback,
                                   defaultOption);
}

void ModalsController::OnEnable() {
  // Paired with Remove in OnDisable, so a disabled controller shows nothing.
  RaiseConfirmationPromptHandler().AddOnce(this, &ModalsController::ShowPrompt);
}
void ModalsController::OnDisable() {
  RaiseConfirmationPromptHandler().Remove(this, &ModalsController::ShowPrompt);
}

// Who raises the event directly may give keys too; a final text comes back as it is.
void ModalsController::ShowPrompt(const std::string& title, const std::string& text, const Engine::Image& img,
                                  const std::vector<ConfirmationOption>& confOptions,
                                  const ResponseCallback& responseCallback,
                                  ConfirmationOption defaultOption) {
  // Each request creates a prompt of its own under modalsParent. The text is passed as its own
  // fallback, so one already looked up by RequestConfirmationPromptHandler gets through the second
  // lookup.
  Engine::Instantiate<QzConfirmationPrompt>(confirmationPromptPrefab, &modalsParent->Object())
      .Prompt(LocalizationController::Get(title, title), LocalizationController::Get(text, text), img,
              confOptions, responseCallback, defaultOption);
}

}  // namespace Modals
