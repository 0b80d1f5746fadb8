#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

#include "ads/AdTypes.h"
#include "engine/values/Decimal.h"

namespace Ads::PaidEvents {

enum class PaidEventAggregatorType { FacebookIap = 1, Inter25 = 2, InterLtv = 3 };
BOOST_DESCRIBE_ENUM(PaidEventAggregatorType, FacebookIap, Inter25, InterLtv)

// Thresholds are in US dollars.
struct RemoteConfigData {
  static constexpr const char* KeyName = "ad_revenue_params";

  Engine::Decimal FirebaseThreshold = Engine::Decimal::Parse("0.1");
  std::optional<Engine::Decimal> FbAggregatorThreshold;
  bool ShouldSendFbIapToOtherProviders = false;
  std::optional<Engine::Decimal> Inter25Threshold;
  int Inter25MaxHours = 24;  // of older versions
  int Inter25TriggerCount = 25;
  bool Inter25ToFacebook = false;
  int InterLtvTriggerCount = 10;
  std::vector<PaidEventAggregatorType> EnabledAggregators;
};
BOOST_DESCRIBE_STRUCT(RemoteConfigData, (),
                      (FirebaseThreshold, FbAggregatorThreshold, ShouldSendFbIapToOtherProviders,
                       Inter25Threshold, Inter25MaxHours, Inter25TriggerCount, Inter25ToFacebook,
                       InterLtvTriggerCount, EnabledAggregators))

// Sums revenue over many advertisements and launches, and reports it when there is enough. Whatever the
// currency was, it counts millionths of a US dollar. Main thread only.
class IPaidEventsAggregator {
 public:
  virtual ~IPaidEventsAggregator() = default;

  virtual void AggregateEvent(std::int64_t valueMicros, QZAdType adType,
                              const std::string& adapterClassName) = 0;
  virtual void UpdateConfiguration(const RemoteConfigData& data) = 0;
  virtual void ClearData() = 0;
  virtual std::string PrintData() const = 0;
};

}  // namespace Ads::PaidEvents
