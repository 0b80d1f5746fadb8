#pragma once

#include "ads/consent/IConsentProvider.h"
#include "engine/flow/Cancellation.h"
#include "engine/flow/Task.h"
#include "engine/objects/Ref.h"

namespace Ads {

// Consent in Europe, which the consent platform collects with its own form. OnConsentGiven means that its
// flow has ended, however: the game never waits for it longer than the player does.
class UmpConsentProvider final : public IWithdrawableConsentProvider, public Engine::Mortal {
 public:
  static constexpr int Timeout = 7000;  // milliseconds
  static constexpr const char* DataKey = "google_consent_data";

  bool IsConsentGiven() const override;
  bool IsDataInitialized() const override;
  bool IsConsentAnswered() const override { return _isConsentAnswered; }
  ::Ads::ConsentType ConsentType() const override { return ConsentType::Ump; }
  ConsentStatus GetConsentStatus() const override;

  void Initialize(bool isTermsFirstLaunch, bool& isProviderFirstLaunch) override;
  void GiveConsent() override;
  void WithdrawConsent() override {}  // only in the form
  void ShowConsentForm(Engine::Callback<> onFormDismissed, ConsentFailure onFailure) override;

 private:
  void RequestAndShowForm();
  void OnSuccess();
  void OnRequestFailure(const std::string& error);
  void OnFormFailure(const std::string& error);
  void SaveAndMarkConsentGiven();
  void MarkAnswered();
  void LaunchTimeoutTask(Engine::Callback<> callback);
  static Engine::Task<void> TimeOut(Engine::Ref<UmpConsentProvider> provider, Engine::Callback<> callback);
  void OnConsentRequestTimeout();
  static void OnFormRequestTimeout();

  Engine::CancellationSource _tokenSource;  // every pending time-out follows the latest one
  bool _isConsentAnswered = false;
};

}  // namespace Ads
