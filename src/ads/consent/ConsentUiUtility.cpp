/*
 * Turns a change of the settings switch into a call on the advertisement provider, with a question
 * in between when consent is to be withdrawn.
 */
#include "ads/consent/ConsentUiUtility.h"

#include "ads/consent/ConsentManager.h"
#include "framework/popups/NativePopups.h"
#include "presentation/localization/LocalizationController.h"

namespace Ads {

// onConsentKept runs only if the player keeps consent or leaves the question, so the caller can
// turn its switch back on.
void ConsentUiUtility::PromptForConsentChange(bool newValue, Engine::Callback<> onConsentKept) {
  if (newValue) {
    ConsentManager::Instance().Ads().GiveConsent();
    return;
  }
  using Texts = Brisoka::Localization::Core::LocalizationController;
  Quillon::NativePopups::Question(
      Texts::Get("qn_gdpr_consent_settings_popup_title"),
      Texts::Get("qn_gdpr_consent_settings_popup_message"), Texts::Get("qn_gdpr_consent_settings_popup_keep"),
      onConsentKept, Texts::Get("qn_gdpr_consent_settings_popup_revoke"),
      [] { ConsentManager::Instance().Ads().WithdrawConsent(); },
      // Never empty: the back key would then withdraw consent.
      [onConsentKept] { onConsentKept(); });
}

}  // namespace Ads
