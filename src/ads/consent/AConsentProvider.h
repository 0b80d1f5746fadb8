#pragma once

#include "ads/consent/IConsentProvider.h"

namespace Ads {

// An answer that the game asks for itself and keeps as 1 or 0.
class AConsentProvider : public virtual IConsentProvider {
 public:
  virtual const char* DataPrefsKey() const = 0;

  bool IsConsentGiven() const override { return _isConsentGiven; }
  bool IsDataInitialized() const override;
  bool IsConsentAnswered() const override { return _isConsentAnswered; }
  void Initialize(bool isTermsFirstLaunch, bool& isProviderFirstLaunch) override;
  void GiveConsent() override;
  void ShowConsentForm(Engine::Callback<>, ConsentFailure) override {}  // there is none

 protected:
  void Answer(bool given, const std::string& logText);
  void TakeOver(bool oldValue);  // of an older version of the game

 private:
  bool _isConsentGiven = false, _isConsentAnswered = false;
};

}  // namespace Ads
