/*
 * Defines how the game starts the social network's service and sends events and purchases to it.
 * Initialize comes first and reports its end through a callback, after which IsInitialized tells
 * whether it worked.
 */
#pragma once

#include <optional>

#include "engine/base/Callback.h"
#include "engine/values/Decimal.h"
#include "platform/EventParameter.h"

namespace Platform {

// The social network's app events.
class FacebookService {
 public:
  // The flags and the locale have defaults, while the two identifiers start out empty and come
  // from the caller.
  struct Settings {
    std::string appId, clientToken;
    bool cookie = true, status = true, xfbml = false, frictionlessRequests = true;
    bool logging = false;
    std::string scriptLocale = "en_US";
  };

  static FacebookService& Current();
  virtual ~FacebookService() = default;

  virtual bool IsInitialized() const = 0;
  // `onComplete` also runs when it has failed: see IsInitialized.
  virtual void Initialize(const Settings& settings, Engine::Callback<> onComplete) = 0;
  virtual void ActivateApp() = 0;
  virtual void SetAutoLogAppEventsEnabled(bool enabled) = 0;
  virtual void SetAdvertiserTrackingEnabled(bool enabled) = 0;
  virtual void SetAdvertiserIdCollectionEnabled(bool enabled) = 0;
  // These two may throw.
  virtual void LogAppEvent(const std::string& name, std::optional<float> valueToSum,
                           const EventParameters& parameters) = 0;
  // The amount is a decimal, so a price reaches the implementation without binary rounding.
  virtual void LogPurchase(Engine::Decimal amount, const std::string& currency,
                           const EventParameters& parameters) = 0;
};

}  // namespace Platform
