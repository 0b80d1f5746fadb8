/*
 * Keeps the player's answers to the terms and to personalised advertisements, each in its own
 * provider. BeforeSceneLoad comes first: it initializes the terms provider, then the advertisement
 * provider chosen by country, and lastly offers the manager as IConsentGate. The views then call
 * one of the two Accept methods.
 */
#include "ads/consent/ConsentManager.h"

#include "ads/consent/ConsentProviderFactory.h"
#include "ads/consent/ConsentUtilities.h"
#include "ads/tracking/AttManager.h"
#include "analytics/Analytics.h"
#include "engine/base/Run.h"
#include "engine/objects/Templates.h"
#include "framework/QuillonConfig.h"
#include "framework/ServiceLocator.h"

namespace Ads {

namespace {

// The screen is made when it is first shown, so hiding it earlier does nothing. Without a config
// none is made.
void ShowConsentLoadingScreen(bool shown) {
  static Engine::RunLocal<Engine::Ref<Engine::SceneObject>> screen;
  const Quillon::QuillonConfig* config = Quillon::QuillonConfig::Instance();
  if (shown && !*screen && config) {
    *screen = Engine::Instantiate(Engine::Templates::Get(config->Prefabs.QuillonLoadingScreen));
    Engine::KeepAcrossScenes(**screen);
  }
  if (*screen) (*screen)->SetActive(shown);
}

}  // namespace

ConsentManager& ConsentManager::Instance() {
  static Engine::RunLocal<ConsentManager> instance;
  return *instance;
}

void ConsentManager::BeforeSceneLoad() {
  Instance().Initialize([] { ShowConsentLoadingScreen(true); }, [] { ShowConsentLoadingScreen(false); });
  Quillon::ServiceLocator<Quillon::IConsentGate>::SetInstance(Instance());
}

bool ConsentManager::IsOptInUser() const {
  return ConsentUtilities::IsEuropeanUser();
}

IWithdrawableConsentProvider& ConsentManager::Ads() {
  if (!_ads) throw Engine::InvalidOperationError("The consent manager has not been initialized.");
  return *_ads;
}

void ConsentManager::Initialize(Engine::Callback<> showLoadingScreen, Engine::Callback<> hideLoadingScreen) {
  _showLoadingScreenFunc = std::move(showLoadingScreen);
  _hideLoadingScreenFunc = std::move(hideLoadingScreen);
  bool isTermsFirstLaunch = false, isAdsFirstLaunch = false;
  _terms.Initialize(false, isTermsFirstLaunch);
  _terms.OnConsentGiven.Add([this] { OnTermsAccepted(); });
  _ads = ConsentProviderFactory::CreateConsentProvider();
  // The terms' result decides when the form comes. For a new player in DE it is true, so the form
  // waits for the accept button; on a later start it is false and the form is requested at once.
  _ads->Initialize(isTermsFirstLaunch, isAdsFirstLaunch);
  // UmpConsentProvider reports no first launch, so Europeans are subscribed here.
  if (!isAdsFirstLaunch) SubscribeForAnalytics();
}

void ConsentManager::AcceptTermsAndTargetedAds() {
  // Asked before GiveConsent, because this goes out only while nothing of the terms is stored.
  if (!_terms.IsDataInitialized()) Analytics::Analytics::SendConsentAnalytic(true);
  Ads().GiveConsent();
  _terms.GiveConsent();
  SubscribeForAnalytics();
}

void ConsentManager::AcceptTermsOnly() {
  if (!_terms.IsDataInitialized()) Analytics::Analytics::SendConsentAnalytic(false);
  _terms.GiveConsent();
  Ads().WithdrawConsent();
  SubscribeForAnalytics();
}

void ConsentManager::SubscribeForAnalytics() {
  // The flag is set for Europeans only. It keeps repeated calls from adding the listeners twice,
  // which would report each change twice.
  if (!IsOptInUser() || std::exchange(_reportsChanges, true)) return;
  Ads().OnConsentGiven.Add([] { Analytics::Analytics::SendConsentSettingsAnalytic(true); });
  Ads().OnConsentWithdrawn.Add([] { Analytics::Analytics::SendConsentSettingsAnalytic(false); });
}

void ConsentManager::ShowConsentForm(Engine::Callback<> onFormDismissed, ConsentFailure onFailure) {
  _showLoadingScreenFunc();
  // Both outcomes hide the loading screen first. A timeout in UmpConsentProvider arrives through
  // the failure callback, so it hides the screen too.
  Ads().ShowConsentForm(
      [hide = _hideLoadingScreenFunc, onFormDismissed] {
        hide();
        onFormDismissed();
      },
      [hide = _hideLoadingScreenFunc, onFailure](const std::string& error) {
        hide();
        onFailure(error);
      });
}

void ConsentManager::TryShowTrackingPopup() {
  AttManager::Instance().TryShowPopup();
}

}  // namespace Ads
