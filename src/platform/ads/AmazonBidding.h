#pragma once

#include <string>

#include "engine/flow/Task.h"

namespace Platform {

struct BidRequest {
  enum class Kind { Banner, Interstitial, Video };
  std::string slotId;
  Kind kind = Kind::Banner;
  int width = 0, height = 0;  // dp
  std::string mediation;      // the one that the bid is handed to
};

// Amazon's bids, which are asked for ahead of a mediation's own load.
class AmazonBidding {
 public:
  static AmazonBidding& Current();
  virtual ~AmazonBidding() = default;

  virtual void Initialize(const std::string& appId) = 0;
  virtual void EnableLogging(bool on) = 0;
  virtual void EnableTesting(bool on) = 0;
  // The response, which only the mediation understands; an IoError without a bid.
  virtual Engine::Task<std::string> Bid(BidRequest request) = 0;
};

}  // namespace Platform
