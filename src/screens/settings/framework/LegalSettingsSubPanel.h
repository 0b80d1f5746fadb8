#pragma once

#include "engine/ui/Toggle.h"
#include "screens/settings/SettingsSubPanel.h"

namespace QN_Custom {

// Terms, privacy, the consent to targeted advertisements, and the way to delete the account.
class LegalSettingsSubPanel final : public Screens::SettingsSubPanel {
 public:
  Engine::Ref<Engine::Toggle> toggle;  // only shows the consent: `hiddenButton` takes the taps
  Engine::Ref<Engine::SceneObject> targetedAdsVisual, consentButtonVisual;
  Engine::Ref<Engine::Button> hiddenButton, privacy, terms, consentFormShowButton, deleteAccountButton;

 private:
  void Setup() override;
  void SetupConsent();
};

}  // namespace QN_Custom
