/*
 * Defines what the manager needs from a stored answer: initialize it, ask whether it was given,
 * and hear of changes through the callback lists.
 */
#pragma once

#include <string>

#include "engine/base/Callback.h"
#include "engine/base/Describe.h"

namespace Ads {

enum class ConsentStatus { Unknown = 0, NotRequired = 1, Required = 2, Obtained = 3 };
BOOST_DESCRIBE_ENUM(ConsentStatus, Unknown, NotRequired, Required, Obtained)

enum class ConsentType { None = 0, Ump = 1, TargetedAds = 2 };
BOOST_DESCRIBE_ENUM(ConsentType, None, Ump, TargetedAds)

using ConsentFailure = Engine::Callback<const std::string&>;

// One answer of the player.
class IConsentProvider {
 public:
  virtual ~IConsentProvider() = default;

  Engine::CallbackList<> OnConsentGiven;

  virtual bool IsConsentGiven() const = 0;
  virtual bool IsDataInitialized() const = 0;  // something of it is stored
  // True after a no as well, whereas IsConsentGiven is true only for a yes.
  virtual bool IsConsentAnswered() const = 0;
  virtual void Initialize(bool isTermsFirstLaunch, bool& isProviderFirstLaunch) = 0;
  virtual void GiveConsent() = 0;
  virtual void ShowConsentForm(Engine::Callback<> onFormDismissed, ConsentFailure onFailure) = 0;
};

// The virtual base lets a class join this with another virtual heir of IConsentProvider and still
// have a single OnConsentGiven list.
class IWithdrawableConsentProvider : public virtual IConsentProvider {
 public:
  Engine::CallbackList<> OnConsentWithdrawn;

  // The type is qualified because the method's name hides it inside the class.
  virtual ::Ads::ConsentType ConsentType() const = 0;
  virtual void WithdrawConsent() = 0;
  virtual ConsentStatus GetConsentStatus() const = 0;
};

}  // namespace Ads
