/*
 * Fills the settings' top bar with a title and the actions of its two buttons. Setting an action
 * replaces the former one and the bar keeps no record of it, so a page that comes back to the
 * front has to set its own again.
 */
#include "screens/settings/SettingsTopBar.h"

#include "presentation/audio/LwkAudioManager.h"

namespace Screens {

void SettingsTopBar::TakeControl(const std::string& title, Action onBtnSecondaryClicked,
                                 const std::string& btnSecondaryTitle, Action onBackButtonClicked) {
  SetTitle(title);
  SetBtnBack(std::move(onBackButtonClicked));
  SetSecondaryButton(btnSecondaryTitle, std::move(onBtnSecondaryClicked));
}

void SettingsTopBar::SetTitle(const std::string& titleKey) {
  if (!titleKey.empty()) txtTitle->SetLocalizationKey(titleKey);
}

void SettingsTopBar::SetSecondaryButton(const std::string& titleKey, Action onClick) {
  SetButtonListener(*btnSecondary, std::move(onClick));
  // An empty title leaves the old text; whether the button shows depends on the action alone.
  if (!titleKey.empty()) txtSecondaryButton->SetLocalizationKey(titleKey);
}

void SettingsTopBar::SetButtonListener(Engine::Button& btn, Action onClick) {
  btn.Object().SetActive(bool(onClick));
  // Without the clearing, a tap would also run the actions of pages shown earlier.
  btn.onClick.Clear();
  btn.onClick.Add([onClick] {
    if (const auto audio = Presentation::LwkAudioManager::Get()) audio->CloseButtonPressed();
    onClick();
  });
}

}  // namespace Screens
