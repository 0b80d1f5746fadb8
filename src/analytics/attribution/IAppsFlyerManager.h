#pragma once

#include "engine/flow/Task.h"
#include "platform/attribution/AdRevenueData.h"

namespace Analytics {

// The way to the attribution service. What breaks its rules for names and values is reported and left out.
class IAppsFlyerManager {
 public:
  virtual ~IAppsFlyerManager() = default;
  virtual void SendEvent(const std::string& eventName, Platform::TextMap parameters) = 0;
  virtual void SetCustomerUserId(const std::string& id) = 0;
  virtual void LogAdRevenue(const Platform::AdRevenueData& adRevenueData,
                            Platform::TextMap additionalParameters) = 0;
  virtual Engine::Task<void> InitAsync() = 0;  // follows the remote record from now on
};

}  // namespace Analytics
