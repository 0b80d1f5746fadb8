#pragma once

#include "ads/consent/IConsentProvider.h"

namespace Ads {

// The player's two answers: to the terms, and to personalised advertisements.
class IConsentManager {
 public:
  virtual ~IConsentManager() = default;

  Engine::CallbackList<> OnTermsAccepted;

  virtual bool IsOptInUser() const = 0;  // a European one; not the same as in ConsentUtilities
  virtual bool AreTermsAccepted() const = 0;
  virtual bool CanProceedToGameplay() const = 0;  // the question about advertisements is answered
  virtual IConsentProvider& Terms() = 0;
  virtual IWithdrawableConsentProvider& Ads() = 0;  // InvalidOperationError before Initialize

  virtual void Initialize(Engine::Callback<> showLoadingScreen, Engine::Callback<> hideLoadingScreen) = 0;
  virtual void AcceptTermsAndTargetedAds() = 0;
  virtual void AcceptTermsOnly() = 0;
  virtual void SubscribeForAnalytics() = 0;
  // Only where Ads().ConsentType() is Ump: the others have no form and never call back.
  virtual void ShowConsentForm(Engine::Callback<> onFormDismissed, ConsentFailure onFailure) = 0;
};

}  // namespace Ads
