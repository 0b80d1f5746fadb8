#pragma once

#include "platform/StandIn.h"
#include "platform/ads/AmazonBidding.h"

namespace Platform {

// Has no bid unless it is told not to fail.
class LocalBidding final : public AmazonBidding, public StandIn {
 public:
  static LocalBidding& Instance();
  LocalBidding();  // through Instance

  void Initialize(const std::string& appId) override { Note("Initialize " + appId); }
  void EnableLogging(bool on) override { Note(on ? "Logging on" : "Logging off"); }
  void EnableTesting(bool on) override { Note(on ? "Testing on" : "Testing off"); }
  Engine::Task<std::string> Bid(BidRequest request) override;
};

}  // namespace Platform
