#pragma once

#include "engine/base/Life.h"

namespace Play {

// Remote configuration of the offer that a blocked board makes.
class BlockedUserRewardedVideoPopups : public Engine::Mortal {
 public:
  static constexpr const char* RcKey = "ruv_blocked_rv_popups";

  BlockedUserRewardedVideoPopups() = default;
  // Reads the present configuration, and again after every fetch.
  explicit BlockedUserRewardedVideoPopups(bool subscribeToRc);

  bool metallicGates = false;

 private:
  void OnConfigFetched();
};

}  // namespace Play
