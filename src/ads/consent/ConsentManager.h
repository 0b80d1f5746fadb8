/*
 * Joins the terms provider and the advertisement provider behind IConsentManager, and answers
 * through IConsentGate whether play may begin. Initialize has to run before Ads() or
 * ShowConsentForm is used.
 */
#pragma once

#include <memory>

#include "ads/consent/IConsentManager.h"
#include "ads/consent/TermsConsentProvider.h"
#include "framework/IConsentGate.h"

namespace Ads {

class ConsentManager final : public IConsentManager, public Quillon::IConsentGate {
 public:
  static ConsentManager& Instance();
  // Start-up step: before the first scene.
  static void BeforeSceneLoad();

  bool IsOptInUser() const override;
  bool AreTermsAccepted() const override { return _terms.IsConsentGiven(); }
  // False until Initialize has made the provider. A refusal counts as an answer too.
  bool CanProceedToGameplay() const override { return _ads && _ads->IsConsentAnswered(); }
  IConsentProvider& Terms() override { return _terms; }
  IWithdrawableConsentProvider& Ads() override;

  void Initialize(Engine::Callback<> showLoadingScreen, Engine::Callback<> hideLoadingScreen) override;
  void AcceptTermsAndTargetedAds() override;
  void AcceptTermsOnly() override;
  void SubscribeForAnalytics() override;
  void ShowConsentForm(Engine::Callback<> onFormDismissed, ConsentFailure onFailure) override;
  void TryShowTrackingPopup() override;

 private:
  TermsConsentProvider _terms;
  // Null until Initialize, since its class depends on the device's country.
  std::unique_ptr<IWithdrawableConsentProvider> _ads;
  Engine::Callback<> _showLoadingScreenFunc, _hideLoadingScreenFunc;
  // Set once the change listeners are added, and not cleared again.
  bool _reportsChanges = false;
};

}  // namespace Ads
