#include "ads/consent/UmpConsentProvider.h"

#include "ads/consent/ConsentBridge.h"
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

bool UmpConsentProvider::IsConsentGiven() const {
  return ConsentBridge::Instance().CanRequestAds();
}

bool UmpConsentProvider::IsDataInitialized() const {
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
  _isConsentAnswered = IsConsentGiven();
  if (IsDataInitialized() || !isTermsFirstLaunch) RequestAndShowForm();
}

void UmpConsentProvider::GiveConsent() {
  IsDataInitialized() ? SaveAndMarkConsentGiven() : RequestAndShowForm();
}

void UmpConsentProvider::RequestAndShowForm() {
  Quillon::DataCache::SaveInt(DataKey, 1);
  LaunchTimeoutTask({this, &UmpConsentProvider::OnConsentRequestTimeout});
  ConsentBridge::Instance().RequestConsentInfoUpdate({this, &UmpConsentProvider::OnSuccess},
                                                     {this, &UmpConsentProvider::OnRequestFailure});
}

void UmpConsentProvider::OnSuccess() {
  _tokenSource.Cancel();
  try {
    ConsentBridge::Instance().LoadAndShowConsentFormIfRequired(
        {this, &UmpConsentProvider::SaveAndMarkConsentGiven}, {this, &UmpConsentProvider::OnFormFailure});
  } catch (const std::exception&) {
    Debug::LogHandledException(
        {std::current_exception(), this, "Load and Show consent form native call failed."});
    MarkAnswered();
  }
}

void UmpConsentProvider::OnRequestFailure(const std::string& error) {
  Debug::LogWarning("UmpConsentProvider Failed to request consent info: " + error);
  _tokenSource.Cancel();
  MarkAnswered();
}

void UmpConsentProvider::OnFormFailure(const std::string& error) {
  Debug::LogWarning("UmpConsentProvider Failed to show consent form: " + error);
  SaveAndMarkConsentGiven();
}

void UmpConsentProvider::SaveAndMarkConsentGiven() {
  Debug::Log("[UMP] Marking consent given.");
  Quillon::DataCache::SaveInt(DataKey, 1);
  MarkAnswered();
}

void UmpConsentProvider::MarkAnswered() {
  _isConsentAnswered = true;
  OnConsentGiven();
}

void UmpConsentProvider::ShowConsentForm(Engine::Callback<> onFormDismissed, ConsentFailure onFailure) {
  LaunchTimeoutTask(OnFormRequestTimeout);
  const auto dismissed = [this, onFormDismissed] {
    _tokenSource.Cancel();
    onFormDismissed();
  };
  const auto failed = [this, onFailure](const std::string& error) {
    _tokenSource.Cancel();
    if (!onFailure) return;
    Quillon::NativePopups::Notify("Could not show consent form: " + error);
    onFailure(error);
  };
  ConsentBridge::Instance().ShowPrivacyOptionsForm({this, dismissed}, {this, failed});
}

void UmpConsentProvider::LaunchTimeoutTask(Engine::Callback<> callback) {
  _tokenSource = {};
  TimeOut(*this, std::move(callback)).Detach();
}

Engine::Task<void> UmpConsentProvider::TimeOut(Engine::Ref<UmpConsentProvider> provider,
                                               Engine::Callback<> callback) {
  co_await Engine::RealSeconds(Timeout / 1000.0);
  if (provider && !provider->_tokenSource.IsCancelled()) callback();
}

void UmpConsentProvider::OnConsentRequestTimeout() {
  Debug::Log("[UMP] Consent request timeout.");
  MarkAnswered();
}

void UmpConsentProvider::OnFormRequestTimeout() {
  // The plug-in answers only when its form is closed. While one is up, the player is reading.
  if (Platform::AlertPanel::IsAnyOnScreen() || !Engine::Application::Current().HasFocus()) return;
  using Texts = Brisoka::Localization::Core::LocalizationController;
  Quillon::NativePopups::Notify(Texts::Get("misc_error"),
                                Texts::Get("qn_settings_consent_open_consent_form_error_message"),
                                Texts::Get("misc_ok"), nullptr);
}

}  // namespace Ads
