/*
 * Declares the shared Facebook manager, which callers reach through its interface. AfterSceneLoad
 * starts it, and logging calls made earlier wait for _ready.
 */
#pragma once

#include "analytics/facebook/IFacebookManager.h"

namespace Analytics {

struct FacebookInitFailureException : Engine::Error {
  using Error::Error;
};

// Starts the social network's library and keeps its tracking in step with the consent to advertisements.
class FacebookManager final : public IFacebookManager {
 public:
  static IFacebookManager& Instance();
  static void AfterSceneLoad() { Instance().Initialize(); }  // start-up step

  bool IsReady() const override { return _ready; }
  void Initialize() override;

  using IFacebookManager::LogAppEventAsync;
  // The using line above keeps the base's shorter overload visible, which this override would
  // otherwise hide.
  Engine::Task<void> LogAppEventAsync(std::string eventName, std::optional<float> valueToSum,
                                      Platform::EventParameters parameters) override;
  Engine::Task<void> LogPurchaseAsync(Engine::Decimal amount, std::string currency,
                                      Platform::EventParameters parameters) override;

 private:
  void OnStarted();
  void FinalizeInitialization();
  static void UpdateConsentStatus();
  static bool CanLog(const std::string& what);
  static Platform::EventParameters FillMandatoryParameters(Platform::EventParameters parameters);

  // Turns true when the start has ended, in failure too, and is not reset.
  bool _ready = false;
};

}  // namespace Analytics
