/*
 * Implements the app events on top of EventStandIn, which supplies the simulated answers and the
 * event list. The settings calls only store their flags, and neither the flags nor `initialized`
 * are consulted when an event is logged.
 */
#pragma once

#include "platform/EventStandIn.h"
#include "platform/facebook/FacebookService.h"

namespace Platform {

// The stand-in. Among its events a purchase is "fb_mobile_purchase", and a sum the parameter "_valueToSum".
class LocalFacebookService final : public FacebookService, public EventStandIn {
 public:
  static LocalFacebookService& Instance();
  LocalFacebookService() : EventStandIn("Facebook") {}

  // Public, so the state can be read or preset directly. Each starts out false, and `initialized`
  // changes only when Start finishes.
  bool initialized = false, logsAutomatically = false, tracksAdvertiser = false, collectsAdvertiserId = false;

  bool IsInitialized() const override { return initialized; }
  void Initialize(const Settings& settings, Engine::Callback<> onComplete) override;
  void ActivateApp() override { Note("ActivateApp"); }
  void SetAutoLogAppEventsEnabled(bool enabled) override { logsAutomatically = enabled; }
  void SetAdvertiserTrackingEnabled(bool enabled) override { tracksAdvertiser = enabled; }
  void SetAdvertiserIdCollectionEnabled(bool enabled) override { collectsAdvertiserId = enabled; }
  void LogAppEvent(const std::string& name, std::optional<float> valueToSum,
                   const EventParameters& parameters) override;
  void LogPurchase(Engine::Decimal amount, const std::string& currency,
                   const EventParameters& parameters) override;

 private:
  // Takes the callback by value, because it runs on after Initialize has returned.
  Engine::Task<void> Start(Engine::Callback<> onComplete);
};

}  // namespace Platform
