/*
 * Fills the two country views with text and turns their buttons into answers. A click first tells
 * ConsentManager, then raises OnContinueLoading, on which ConsentPanelView hides itself and lets
 * loading go on.
 */
#include "ads/consent/CountryViews.h"

#include "ads/consent/ConsentManager.h"
#include "framework/AppDeclinationManager.h"
#include "presentation/localization/LocalizationController.h"

namespace Ads {

// {0} and {1} are filled from LegalLinks, the terms first and the privacy policy second.
const char* const OptInCountryView::DisclaimerFallback =
    "By playing our game, you confirm you accept our privacy policy and terms and conditions.\n\n"
    "<link={0}><u>Terms of Service</u></link>        <link={1}><u>Privacy Policy</u></link>\n\n"
    "This app uses targeted advertising. Click 'Accept' to confirm you're happy for us to share your data "
    "with our partners, so you get personalised ads. You're also confirming you're over 16, and that you "
    "understand some of the ads might not be relevant.\n\n"
    "You can change your mind later within the settings of the app. And you can find out more about our "
    "partners and how we use your data in our Privacy Policy.";

const char* const OptOutCountryView::DisclaimerFallback =
    "By pressing \"Play\", I confirm that I have read and accepted the\n"
    "<link={0}><u>Terms & Conditions</u></link> and <link={1}><u>Privacy Policy</u></link>";

// The order is part of the contract: swapped entries would put each link under the other's title.
static std::vector<std::string> LegalLinks() {
  const auto* app = Quillon::AppDeclinationManager::AppDeclination();
  if (!app) throw Engine::NullReferenceError("The record of this app is missing.");
  return {app->UserAgreementLink, app->PrivacyAndPolicyLink};
}

void ASingleButtonCountryView::OnCreate() {
  acceptButton->onClick.Add(this, &ASingleButtonCountryView::AcceptButtonClicked);
}

void ASingleButtonCountryView::AcceptButtonClicked() {
  // The answer is given before the event, so listeners that go on loading find it already made.
  ConsentManager::Instance().AcceptTermsAndTargetedAds();
  InvokeUserInteractionEvent();
}

void OptInCountryView::OnCreate() {
  // Without the base call the accept button would have no listener.
  ASingleButtonCountryView::OnCreate();
  nonRelevantAdsButton->onClick.Add(this, &OptInCountryView::NonRelevantAdsClicked);
}

void OptInCountryView::OnStart() {
  disclaimerText->SetLocalizationKey(DisclaimerKey, DisclaimerFallback, LegalLinks());
}

// Accepts the terms but withdraws consent to personalised advertisements, and loading still goes
// on.
void OptInCountryView::NonRelevantAdsClicked() {
  ConsentManager::Instance().AcceptTermsOnly();
  InvokeUserInteractionEvent();
}

void OptOutCountryView::OnStart() {
  // The prompt's {0} is the app's name, not a link.
  promptText->SetLocalizationKey(PromptKey, PromptFallback,
                                 {Brisoka::Localization::Core::LocalizationController::AppName()});
  disclaimerText->SetLocalizationKey(DisclaimerKey, DisclaimerFallback, LegalLinks());
}

}  // namespace Ads
