#pragma once

#include "ads/consent/IConsentProvider.h"
#include "engine/flow/Cancellation.h"
#include "engine/flow/Task.h"
#include "engine/objects/Ref.h"

namespace Ads {

// Consent in Europe, which the consent platform collects with its own form. Each time that its flow has
// ended, and each time that the player has closed the form in the settings, one of the two events tells the
// answer; none counts as a refusal. The game never waits longer than the player does.
class UmpConsentProvider final : public IWithdrawableConsentProvider, public Engine::Mortal {
 public:
  static constexpr int Timeout = 7000;  // milliseconds, for each step that the platform has to answer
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
  void ShowFormIfRequired();
  void OnRequestFailure(const std::string& error);
  void OnFormFailure(const std::string& error);
  void SaveAndMarkConsentGiven();
  void MarkAnswered();
  void TellAnswer();
  void AwaitStep();
  // Cancelled by the answer; without one `onSilence` runs.
  static Engine::CancellationSource LaunchTimeoutTask(Engine::Callback<> onSilence);
  static Engine::Task<void> AwaitAnswer(Engine::CancellationToken answered, Engine::Callback<> onSilence);
  void OnConsentRequestTimeout();
  static void OnFormRequestTimeout(const ConsentFailure& onFailure);

  Engine::CancellationSource _tokenSource;  // of the step that the start waits for
  bool _isConsentAnswered = false;
};

}  // namespace Ads
