/*
 * Wires up the legal page: links, account deletion and the two ways of changing the consent. The
 * switch mirrors the consent and doesn't set it; a tap opens a prompt, and the consent events then
 * move the switch.
 */
#include "screens/settings/framework/LegalSettingsSubPanel.h"

#include "ads/consent/ConsentManager.h"
#include "ads/consent/ConsentUiUtility.h"
#include "framework/AppDeclinationManager.h"
#include "framework/native/Native.h"
#include "services/deletion/DeleteAccountManager.h"

namespace QN_Custom {

void LegalSettingsSubPanel::Setup() {
  using Quillon::AppDeclinationManager;
  SetupConsent();
  // The link is looked up at the tap, not while the page is being set up.
  privacy->onClick.Add(
      [] { Quillon::Native::OpenUrl(AppDeclinationManager::AppDeclination()->PrivacyAndPolicyLink); });
  terms->onClick.Add(
      [] { Quillon::Native::OpenUrl(AppDeclinationManager::AppDeclination()->UserAgreementLink); });
  deleteAccountButton->onClick.Add(
      [] { Quillon::Modules::DeleteAccount::DeleteAccountManager::Instance().ShowPopup(); });
}

void LegalSettingsSubPanel::SetupConsent() {
  using Ads::ConsentManager;
  auto& consent = ConsentManager::Instance().Ads();
  // At most one of the two visuals shows; a consent type other than these hides both.
  consentButtonVisual->SetActive(consent.ConsentType() == Ads::ConsentType::Ump);
  targetedAdsVisual->SetActive(consent.ConsentType() == Ads::ConsentType::TargetedAds);
  consentFormShowButton->onClick.Add([] { ConsentManager::Instance().ShowConsentForm({}, {}); });

  toggle->SetOn(consent.IsConsentGiven());
  toggle->SetInteractable(false);
  hiddenButton->onClick.Add([] {
    // Asks for the opposite of the present state, read at the tap: consent given leads to a prompt
    // for withdrawing it.
    Ads::ConsentUiUtility::PromptForConsentChange(!ConsentManager::Instance().Ads().IsConsentGiven(), {});
  });
  // The page goes along as the listener's owner, because the lambda uses its toggle.
  consent.OnConsentGiven.Add(this, [this] { toggle->SetOn(true); });
  consent.OnConsentWithdrawn.Add(this, [this] { toggle->SetOn(false); });
}

}  // namespace QN_Custom
