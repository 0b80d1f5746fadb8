/*
 * Binds a prompt button to its option and gives it a text.
 */
#include "presentation/modals/ConfirmationButton.h"

#include "engine/values/Text.h"

namespace Modals {

void ConfirmationButton::Bind(const std::string& id, Engine::Callback<> onClick) {
  ID = id;
  Object().SetName("btn " + ID);
  ReferenceComponent()->onClick.Add(std::move(onClick));
}

void ConfirmationButton::UpdateText(const std::string& textOverride) {
  if (textOverride.empty()) {
    // The option Yes gives the key "qz_button_yes"; the invariant culture keeps the key the same
    // under every device language.
    txt->SetLocalizationKey("qz_button_" + Engine::Text::ToLower(ID, Engine::Culture::Invariant()));
  } else {
    txt->SetLocalizationKey(textOverride, textOverride);
  }
}

}  // namespace Modals
