#pragma once

#include <cstdint>
#include <memory>

#include "store/vip/AVipPromoShowRules.h"
#include "store/vip/LwkVipLevelAndFrequencyConfig.h"

namespace Metagame {
class AppTime;
}

namespace Store {

struct LwkVipLevelFrequencyData {
  int lastShowAttemptLevel = 0;
  std::int64_t lastTimeShown = 0;  // ticks of the app's clock; 0: never
};
BOOST_DESCRIBE_STRUCT(LwkVipLevelFrequencyData, (), (lastShowAttemptLevel, lastTimeShown))

// Offers VIP at every so many levels, when some days have passed since the last time.
class LwkVipLevelFrequencyPromoShowRules final : public AVipPromoShowRules {
 public:
  // Until then it refuses.
  void Setup(std::shared_ptr<const LwkVipLevelAndFrequencyConfig> config, Metagame::AppTime& appTime);

  void Save() override;
  void SetCurrentLevelAsShownAttemptAndSave(int currentLevel);
  void SetLastTimeShown();

 private:
  void Load() override;
  bool CanShowWeeklyVipPromotionCustomRules() override;

  LwkVipLevelFrequencyData _data;
  std::shared_ptr<const LwkVipLevelAndFrequencyConfig> _config;
  Engine::Ref<Metagame::AppTime> _appTime;
};
BOOST_DESCRIBE_STRUCT(LwkVipLevelFrequencyPromoShowRules, (), ())

}  // namespace Store
