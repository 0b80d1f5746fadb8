/*
 * Simulates the start of the service and keeps the logged events in a list. Initialize returns at
 * once, while Start waits for the answer, sets `initialized` and then runs the callback.
 */
#include "platform/facebook/LocalFacebookService.h"

#include "engine/base/Run.h"
#include "platform/KeepLatest.h"

namespace Platform {

FacebookService& FacebookService::Current() {
  return LocalFacebookService::Instance();
}

LocalFacebookService& LocalFacebookService::Instance() {
  static Engine::RunLocal<LocalFacebookService> instance;
  return *instance;
}

void LocalFacebookService::Initialize(const Settings&, Engine::Callback<> onComplete) {
  Start(std::move(onComplete)).Detach();
}

Engine::Task<void> LocalFacebookService::Start(Engine::Callback<> onComplete) {
  try {
    co_await Answer("Initialize");
    initialized = true;
  } catch (const Engine::IoError&) {
    // A failed repeat also clears an earlier success.
    initialized = false;
  }
  // Stands after the catch, so both outcomes reach the callback, with `initialized` already set.
  co_await Tell("Initialized", onComplete);
}

void LocalFacebookService::LogAppEvent(const std::string& name, std::optional<float> valueToSum,
                                       const EventParameters& parameters) {
  // Comes first, so nothing is recorded if it throws.
  Take("LogAppEvent");
  KeepLatest(events, {name, parameters});
  // The sum goes into the stored copy, behind the caller's own parameters; without a value none is
  // added.
  if (valueToSum) events.back().parameters.push_back({"_valueToSum", *valueToSum});
}

void LocalFacebookService::LogPurchase(Engine::Decimal amount, const std::string& currency,
                                       const EventParameters& parameters) {
  Take("LogPurchase");
  KeepLatest(events, {"fb_mobile_purchase", parameters});
  events.back().parameters.push_back({"_valueToSum", amount.ToDouble()});
  events.back().parameters.push_back({"fb_currency", currency});
}

}  // namespace Platform
