#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <variant>
#include <vector>

#include "engine/flow/Task.h"
#include "engine/values/DateTime.h"

namespace Platform {

// The engine vendor's analytics. It queues what it is told and uploads it when it sees fit.
class VendorAnalyticsService {
 public:
  struct Parameter {
    std::string name;
    std::variant<std::string, std::int64_t, bool, Engine::DateTime> value;
  };
  struct AcquisitionSource {
    std::string provider, channel, campaignId, creativeId, campaignName;
    std::optional<float> cost;
    std::string costCurrency, network, campaignType;
  };

  static VendorAnalyticsService& Current();
  virtual ~VendorAnalyticsService() = default;

  virtual Engine::Task<void> Initialize(std::string environment) = 0;
  virtual void StartDataCollection() = 0;
  virtual void RecordEvent(const std::string& name, const std::vector<Parameter>& parameters) = 0;
  virtual void RecordEvent(const AcquisitionSource& source) = 0;
  virtual void Flush() = 0;
};

}  // namespace Platform
