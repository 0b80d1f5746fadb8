#pragma once

#include <optional>

#include "engine/flow/Task.h"
#include "engine/values/Decimal.h"
#include "platform/EventParameter.h"

namespace Analytics {

// The way to the social network's app events. Each call waits until its start has ended.
class IFacebookManager {
 public:
  virtual ~IFacebookManager() = default;
  virtual bool IsReady() const = 0;  // also after a start that failed
  virtual void Initialize() = 0;

  Engine::Task<void> LogAppEventAsync(std::string eventName, Platform::EventParameters parameters = {}) {
    return LogAppEventAsync(std::move(eventName), std::nullopt, std::move(parameters));
  }
  virtual Engine::Task<void> LogAppEventAsync(std::string eventName, std::optional<float> valueToSum,
                                              Platform::EventParameters parameters) = 0;
  virtual Engine::Task<void> LogPurchaseAsync(Engine::Decimal amount, std::string currency,
                                              Platform::EventParameters parameters) = 0;
};

}  // namespace Analytics
