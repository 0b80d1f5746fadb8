#pragma once

#include "engine/values/DateTime.h"

namespace Store {

// How many videos may still earn coins: ten in two hours, counted from the first. Kept across restarts. All
// times are UTC.
class CoinVideoAllowance {
 public:
  static constexpr int AmountPerPeriod = 10;
  static constexpr int PeriodDurationInMinutes = 120;
  static constexpr const char* SaveKey = "need_more_coins_panel";

  void Load();
  bool IsUsedUp(Engine::DateTime now) const { return IsInPeriod(now) && _watched >= AmountPerPeriod; }
  void BeginPeriodIfNone(Engine::DateTime now);
  void CountVideo();

 private:
  bool IsInPeriod(Engine::DateTime now) const;
  void Save() const;

  Engine::DateTime _periodStart = Engine::DateTime::MinValue();
  int _watched = 0;
};

}  // namespace Store
