/*
 * Asks for consent through the consent platform's form and tells listeners the outcome. A request
 * first updates the consent information, then loads the form if one is required, and ends in
 * MarkAnswered, whatever happened on the way. A timeout guards each step, so that a silent plug-in
 * can't hold the player up. The platform keeps the answer itself; DataKey only records that the
 * request was made.
 */
#include "ads/consent/UmpConsentProvider.h"

#include "ads/consent/ConsentBridge.h"
#include "ads/consent/TargetedAdsConsentProviders.h"
#include "engine/base/Application.h"
#include "engine/flow/Waits.h"
#include "framework/Debug.h"
#include "framework/TestDevice.h"
#include "framework/popups/NativePopups.h"
#include "framework/storage/DataCache.h"
#include "platform/popups/AlertPanel.h"
#include "presentation/localization/LocalizationController.h"

namespace Ads {

using Quillon::Debug;

namespace {

// The plug-in answers only when its form is closed. While one is up, the player is reading.
bool IsFormUp() {
  // Lost focus counts as a form, so the time spent in another app isn't held against the plug-in
  // either.
  return Platform::AlertPanel::IsAnyOnScreen() || !Engine::Application::Current().HasFocus();
}

}  // namespace

bool UmpConsentProvider::IsConsentGiven() const {
  return ConsentBridge::Instance().CanRequestAds();
}

bool UmpConsentProvider::IsDataInitialized() const {
  // Says that the form was asked for, not that the player agreed.
  return Quillon::DataCache::HasData(DataKey);
}

ConsentStatus UmpConsentProvider::GetConsentStatus() const {
  switch (ConsentBridge::Instance().GetConsentStatus()) {
    case IConsentBridge::ConsentStatus::NotRequired:
      return ConsentStatus::NotRequired;
    case IConsentBridge::ConsentStatus::RequiredButNotObtained:
      return ConsentStatus::Required;
    case IConsentBridge::ConsentStatus::Obtained:
      return ConsentStatus::Obtained;
    default:
      return ConsentStatus::Unknown;
  }
}

void UmpConsentProvider::Initialize(bool isTermsFirstLaunch, bool& isProviderFirstLaunch) {
  isProviderFirstLaunch = false;
  ConsentBridge::Instance().SetTestDevice(Quillon::TestDevice::Instance().IsEnabled());
  // A player whose earlier answer already allows advertisements can go on without waiting for the
  // new request.
  _isConsentAnswered = IsConsentGiven();
  // On a first launch nothing is requested yet: the terms come first, and their button calls
  // GiveConsent.
  if (IsDataInitialized() || !isTermsFirstLaunch) RequestAndShowForm();
}

void UmpConsentProvider::GiveConsent() {
  IsDataInitialized() ? SaveAndMarkConsentGiven() : RequestAndShowForm();
}

void UmpConsentProvider::RequestAndShowForm() {
  // Saved before the answer is there, so if the game is closed meanwhile, the next Initialize asks
  // again.
  Quillon::DataCache::SaveInt(DataKey, 1);
  // The wait starts before the request, so that even an immediate answer has something to cancel.
  AwaitStep();
  ConsentBridge::Instance().RequestConsentInfoUpdate({this, &UmpConsentProvider::ShowFormIfRequired},
                                                     {this, &UmpConsentProvider::OnRequestFailure});
}

void UmpConsentProvider::ShowFormIfRequired() {
  AwaitStep();
  try {
    ConsentBridge::Instance().LoadAndShowConsentFormIfRequired(
        {this, &UmpConsentProvider::SaveAndMarkConsentGiven}, {this, &UmpConsentProvider::OnFormFailure});
  } catch (const std::exception&) {
    Debug::LogHandledException(
        {std::current_exception(), this, "Load and Show consent form native call failed."});
    // After a failed call no answer will come, so the player is let through now rather than after
    // the timeout.
    MarkAnswered();
  }
}

void UmpConsentProvider::OnRequestFailure(const std::string& error) {
  Debug::LogWarning("UmpConsentProvider Failed to request consent info: " + error);
  MarkAnswered();
}

void UmpConsentProvider::OnFormFailure(const std::string& error) {
  Debug::LogWarning("UmpConsentProvider Failed to show consent form: " + error);
  SaveAndMarkConsentGiven();
}

// Despite its name it stores no yes: whether consent is given still comes from CanRequestAds.
void UmpConsentProvider::SaveAndMarkConsentGiven() {
  Debug::Log("[UMP] Marking consent given.");
  Quillon::DataCache::SaveInt(DataKey, 1);
  MarkAnswered();
}

void UmpConsentProvider::MarkAnswered() {
  // Cancelled first, or the timeout could mark the answer a second time. The flag is set before
  // TellAnswer so that listeners already see the question as answered.
  _tokenSource.Cancel();
  _isConsentAnswered = true;
  TellAnswer();
}

void UmpConsentProvider::TellAnswer() {
  const bool given = IsConsentGiven();
  // Outside Europe the game's own switch goes on with it. Without one it begins with a no.
  if (GetConsentStatus() == ConsentStatus::Obtained)
    Quillon::DataCache::SaveInt(ATargetedAdsConsentProvider::Key, given);
  // Raised for each outcome, also when it is the same as before.
  given ? OnConsentGiven() : OnConsentWithdrawn();
}

void UmpConsentProvider::ShowConsentForm(Engine::Callback<> onFormDismissed, ConsentFailure onFailure) {
  // This wait is separate from _tokenSource, so a form opened from the settings doesn't disturb
  // the steps of the start-up request.
  auto wait = LaunchTimeoutTask([onFailure] { OnFormRequestTimeout(onFailure); });
  const auto dismissed = [this, wait, onFormDismissed]() mutable {
    wait.Cancel();
    // The caller's callback runs before the listeners hear of the answer.
    onFormDismissed();
    TellAnswer();
  };
  const auto failed = [wait, onFailure](const std::string& error) mutable {
    wait.Cancel();
    if (!onFailure) return;
    Quillon::NativePopups::Notify("Could not show consent form: " + error);
    onFailure(error);
  };
  ConsentBridge::Instance().ShowPrivacyOptionsForm({this, dismissed}, {this, failed});
}

// Each step gets the full time: the wait of the previous step is cancelled and a new one begins.
void UmpConsentProvider::AwaitStep() {
  _tokenSource.Cancel();
  _tokenSource = LaunchTimeoutTask({this, &UmpConsentProvider::OnConsentRequestTimeout});
}

Engine::CancellationSource UmpConsentProvider::LaunchTimeoutTask(Engine::Callback<> onSilence) {
  const Engine::CancellationSource wait;
  AwaitAnswer(wait.Token(), std::move(onSilence)).Detach();
  return wait;
}

// The parameters are taken by value because the coroutine outlives the call that starts it.
Engine::Task<void> UmpConsentProvider::AwaitAnswer(Engine::CancellationToken answered,
                                                   Engine::Callback<> onSilence) {
  // Timeout is in milliseconds and counts only while no form is up. If it were 10000 and a form
  // came up after 2 seconds, the count would stop, and a new 10 seconds would begin when the form
  // closed. The loop ends when that time passes without a form or an answer.
  while (co_await Engine::Within(Timeout / 1000.0,
                                 [answered] { return answered.IsCancelled() || IsFormUp(); })) {
    co_await Engine::Until([answered] { return answered.IsCancelled() || !IsFormUp(); });
    if (answered.IsCancelled()) co_return;
  }
  onSilence();
}

void UmpConsentProvider::OnConsentRequestTimeout() {
  Debug::Log("[UMP] Consent request timeout.");
  MarkAnswered();
}

void UmpConsentProvider::OnFormRequestTimeout(const ConsentFailure& onFailure) {
  using Texts = Brisoka::Localization::Core::LocalizationController;
  Quillon::NativePopups::Notify(Texts::Get("misc_error"),
                                Texts::Get("qn_settings_consent_open_consent_form_error_message"),
                                Texts::Get("misc_ok"), nullptr);
  // Passed on after the notice, so the caller can undo its own waiting state, such as the loading
  // screen.
  onFailure("The consent form doesn't answer.");
}

}  // namespace Ads
