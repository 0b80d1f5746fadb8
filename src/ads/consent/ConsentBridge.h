#pragma once

#include "ads/consent/IConsentProvider.h"

namespace Ads {

// The platform's consent plug-in. Callbacks come on the main thread; a second request of one kind replaces
// those of the first.
class IConsentBridge {
 public:
  // As the plug-in counts; other numbers are passed on.
  enum class ConsentStatus { Unknown = 0, NotRequired = 1, RequiredButNotObtained = 2, Obtained = 3 };
  BOOST_DESCRIBE_NESTED_ENUM(ConsentStatus, Unknown, NotRequired, RequiredButNotObtained, Obtained)

  virtual ~IConsentBridge() = default;
  virtual void RequestConsentInfoUpdate(Engine::Callback<> onSuccess, ConsentFailure onFailure) = 0;
  virtual void ShowPrivacyOptionsForm(Engine::Callback<> onSuccess, ConsentFailure onFailure) = 0;
  virtual void LoadAndShowConsentFormIfRequired(Engine::Callback<> onSuccess, ConsentFailure onFailure) = 0;
  virtual bool ArePrivacyOptionsRequired() = 0;
  // Whether the player has agreed to personalised advertisements, or need not be asked. Tracking and crash
  // reports follow it as well. A platform may give this name to another question, whether it serves any
  // advertisements, and answer true after a refusal: the plug-in must not pass that on.
  virtual bool CanRequestAds() = 0;
  virtual void Reset() = 0;
  virtual void SetTestDevice(bool isTestDevice) = 0;
  virtual bool IsTestDeviceEnabled() = 0;
  virtual ConsentStatus GetConsentStatus() = 0;
};

class ConsentBridge {
 public:
  static IConsentBridge& Instance();
};

}  // namespace Ads
