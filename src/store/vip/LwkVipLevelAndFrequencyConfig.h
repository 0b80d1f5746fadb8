#pragma once

#include <string>
#include <vector>

#include "store/vip/VipConfig.h"

namespace Store {

class ILwkVipConfig {
 public:
  virtual ~ILwkVipConfig() = default;
  virtual void UpdateFromVipConfig(const VipConfig& config) = 0;
  virtual void UpdateFromRemoteConfig() = 0;
};

// At which levels VIP is promoted, and what its views sell.
class LwkVipLevelAndFrequencyConfig final : public ILwkVipConfig {
 public:
  static constexpr const char* RcKey = "lwk_levelfrequency_vip_config";

  int activationLevel = 49;
  int promotionLevelFrequency = 50;  // 0: only at the activation level
  int daysThreshold = 3;

  const std::vector<std::string>& Subscriptions() const { return _subscriptions; }  // but the promoted one
  const std::string& PromotionProductId() const { return _promotionProductId; }
  bool IsCandidate(int level) const;

  void UpdateFromVipConfig(const VipConfig& config) override;
  void UpdateFromRemoteConfig() override;

 private:
  std::vector<std::string> _subscriptions;
  std::string _promotionProductId;
};
BOOST_DESCRIBE_STRUCT(LwkVipLevelAndFrequencyConfig, (),
                      (activationLevel, promotionLevelFrequency, daysThreshold))

}  // namespace Store
